#include "foundation/SafePath.h"

#include "foundation/Log2File.h"

#include <QDir>

QString pathBelow(const QString &folder, const QString &relativePath)
{
    const QString root = QDir::cleanPath(folder);
    const QString path = QDir::cleanPath(root + u'/' + relativePath);
    if (path.startsWith(root + u'/') && !relativePath.contains(QChar::Null))
        return path;
    Log2File::getInstance().logging("SafePath", Log2File::WARN, QStringLiteral("refused path: {0}"), relativePath);
    return {};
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
