#include "downloads/PictureList.h"

#include <QDirIterator>
#include <QFile>
#include <QHash>
#include <QRegularExpression>
#include <QStringList>

#include <algorithm>

QList<DeclaredPicture> PictureList::parse(const QString &text)
{
    QList<DeclaredPicture> pictures;
    QStringList folders;
    for (const QString &line : text.split(u'\n')) {
        const QString entry = line.trimmed();
        if (entry.isEmpty() || entry.startsWith(u'#'))
            continue;
        if (!line.at(0).isSpace()) {
            folders = expanded(entry);
            continue;
        }
        const int minimumSize = std::max(entry.section(u' ', 1, 1, QString::SectionSkipEmpty).toInt(), 1);
        for (const QString &folder : folders)
            for (const QString &name : expanded(entry.section(u' ', 0, 0)))
                pictures.append({folder, name, minimumSize});
    }
    return pictures;
}

QStringList PictureList::expanded(const QString &pattern)
{
    static const QRegularExpression braces("\\{(?!level\\})([^}]*)\\}");
    const auto match = braces.match(pattern);
    if (!match.hasMatch())
        return {pattern};
    QStringList names;
    for (const QString &alternative : alternatives(match.captured(1)))
        names += expanded(pattern.left(match.capturedStart()) + alternative + pattern.mid(match.capturedEnd()));
    return names;
}

QStringList PictureList::alternatives(const QString &group)
{
    static const QRegularExpression range(QStringLiteral("^(\\d+)\\.\\.(\\d+)$"));
    const auto match = range.match(group);
    if (!match.hasMatch())
        return group.split(u',');
    QStringList numbers;
    for (int i = match.captured(1).toInt(); i <= match.captured(2).toInt(); ++i)
        numbers.append(QString::number(i).rightJustified(match.capturedLength(1), u'0'));
    return numbers;
}

QStringList PictureList::names()
{
    const QString root = QStringLiteral(":/pictures/");
    QStringList names;
    for (QDirIterator lists(root, QDir::Files, QDirIterator::Subdirectories); lists.hasNext();)
        names.append(lists.next().mid(root.size()).section('.', 0, 0));
    names.sort();
    return names;
}

QList<DeclaredPicture> PictureList::read(const QString &name)
{
    QFile file(QStringLiteral(":/pictures/%1.pictures").arg(name));
    if (!file.open(QIODevice::ReadOnly))
        qFatal("no list of pictures named %s", qPrintable(name));
    return parse(QString::fromUtf8(file.readAll()));
}

std::optional<int> PictureList::minimumSizeOf(const QString &path)
{
    static const QHash<QString, int> sizes = [] {
        QHash<QString, int> sizes;
        for (const QString &list : names()) {
            for (const DeclaredPicture &picture : read(list)) {
                for (const char *level : {"ELE", "MID"})
                    sizes.insert(
                        QString(picture.folder).replace("{level}", level) + '/' + picture.name, picture.minimumSize);
            }
        }
        return sizes;
    }();
    const auto size = sizes.constFind(path);
    return size == sizes.constEnd() ? std::nullopt : std::optional(*size);
}
