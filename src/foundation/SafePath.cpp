#include "foundation/SafePath.h"

#include "foundation/Log2File.h"

#include <QDir>

bool isBelow(const QString &folder, const QString &path)
{
    const bool startsThere = !folder.isEmpty() && QDir::cleanPath(path).startsWith(QDir::cleanPath(folder) + u'/');
    if (startsThere && !path.contains(QChar::Null))
        return true;
    Log2File::getInstance().logging("SafePath", Log2File::WARN, QStringLiteral("refused path: {0}"), path);
    return false;
}

QString pathBelow(const QString &folder, const QString &relativePath)
{
    const QString path = folder + u'/' + relativePath;
    return isBelow(folder, path) ? QDir::cleanPath(path) : QString();
}

QString safeFileName(const QString &text)
{
    QString name = text;
    for (QChar &character : name) {
        if (character < u' ' || QStringLiteral("/\\:*?\"<>|").contains(character))
            character = u'_';
    }
    return name == QStringLiteral(".") || name == QStringLiteral("..") ? QString(name.size(), u'_') : name;
}
