#pragma once

#include <QHash>
#include <QList>
#include <QString>
#include <QStringList>

/// All recipes of the text files ending in ".art" in some folders and below. They look like the lists of pictures:
///
///     images/common
///         btn_{back,next}_*    tile 35x44 icon:{back,next}
///
/// Braces of the recipe go through their alternatives in step with those of the name; "*" is any text; the name's
/// ending may be left out. What follows a folder belongs to each of its recipes. The first that fits counts; those of
/// the folder "*" are for all folders that have none.
class RecipeBook
{
public:
    explicit RecipeBook(const QStringList &folders);

    /// The recipe for this picture, empty when there is none.
    QString find(const QString &folder, const QString &name) const;
    /// The recipes of single folders whose name fits none of these pictures, each a folder and a name.
    QStringList idle(const QList<std::pair<QString, QString>> &pictures) const;
    /// Folder and name of every picture outside the application's home, which no screen declares.
    QList<std::pair<QString, QString>> ownPictures() const;

private:
    struct Entry {
        QString name;
        QString recipe;
    };

    void read(const QString &text);
    /// One entry for each alternative in the name's braces.
    static QList<Entry> expanded(const Entry &entry);

    QHash<QString, QList<Entry>> m_entries;
};
