#include "downloads/ControlUtilApi.h"

#include <QFile>
#include <QObject>
#include <QVariant>

void ControlUtilApi::setVisibleWithSpace(QObject *group, bool visible)
{
    group->setProperty("visible", visible); // layouts leave out what is invisible
}

QString ControlUtilApi::getImagePath(const QString &folder, const QString &file, bool checkExists)
{
    const QString path = folder + u'/' + file;
    return checkExists && !QFile::exists(path) ? QString() : path;
}
