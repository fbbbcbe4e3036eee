#include "foundation/Storage.h"

#include <QStandardPaths>

namespace
{

QString folder(const Setting<QString> &setting, QStandardPaths::StandardLocation standard)
{
    const QString chosen = setting();
    return chosen.isEmpty() ? QStandardPaths::writableLocation(standard) : chosen;
}

} // namespace

QString applicationStorageFolder()
{
    return folder(applicationStorageSetting, QStandardPaths::AppLocalDataLocation);
}

QString documentsFolder()
{
    return folder(documentsSetting, QStandardPaths::DocumentsLocation);
}
