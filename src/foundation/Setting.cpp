#include "foundation/Setting.h"

#include <QSettings>
#include <QStandardPaths>

QVariant installedSetting(const char *name)
{
    static const QSettings settings(qEnvironmentVariable("LEARNINGTOOLS_SETTINGS",
                                        QStandardPaths::writableLocation(QStandardPaths::GenericConfigLocation)
                                            + QStringLiteral("/learningtools.conf")),
        QSettings::IniFormat);
    return settings.value(QString::fromLatin1(name));
}
