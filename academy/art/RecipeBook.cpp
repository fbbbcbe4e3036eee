/*
 * Reads the recipe files into lists of entries by folder and finds the recipe for a picture.
 * Braces in names are expanded while reading, so that a lookup only has to compare names and at
 * most one star. Entries under "*" serve every folder, after the folder's own. The book can also
 * tell which entries fit no picture, and which belong to folders that begin with a slash.
 */
#include "art/RecipeBook.h"

#include "art/FilesIn.h"
#include "downloads/PictureList.h"

#include <QFile>

#include <algorithm>

namespace
{

struct Braces {
    qsizetype start = -1;
    qsizetype end = -1; ///< behind the closing one
};

Braces nextBraces(const QString &text, qsizetype from = 0)
{
    const qsizetype start = text.indexOf(u'{', from);
    const qsizetype end = text.indexOf(u'}', start) + 1;
    // Without a closing brace indexOf() gives -1 and end becomes 0, which counts as no braces at
    // all.
    return start < 0 || end <= 0 ? Braces() : Braces{start, end};
}

QStringList alternativesOf(const QString &text, Braces braces)
{
    return PictureList::alternatives(text.mid(braces.start + 1, braces.end - braces.start - 2));
}

/// The recipe with this alternative in its first braces or, when the name has no other braces, in all of them.
QString choose(QString recipe, qsizetype index, bool all)
{
    for (Braces braces = nextBraces(recipe); braces.start >= 0; braces = nextBraces(recipe, braces.start)) {
        // If the recipe offers fewer alternatives than the name, value() gives an empty string and
        // the braces just vanish.
        const QString chosen = alternativesOf(recipe, braces).value(index);
        recipe.replace(braces.start, braces.end - braces.start, chosen);
        if (!all)
            break;
    }
    return recipe;
}

bool fits(const QString &pattern, const QString &name)
{
    const qsizetype star = pattern.indexOf(u'*');
    if (star < 0)
        return pattern == name || pattern == name.section(u'.', 0, -2);
    // The length is tested because beginning and end must not share letters: "ab*ba" doesn't fit
    // "aba". The end may match with or without the file's extension.
    return name.size() >= pattern.size() - 1 && name.startsWith(QStringView(pattern).left(star))
        && (name.endsWith(QStringView(pattern).mid(star + 1))
            || name.section(u'.', 0, -2).endsWith(QStringView(pattern).mid(star + 1)));
}

} // namespace

RecipeBook::RecipeBook(const QStringList &folders)
{
    for (const QString &path : filesIn(folders, "*.art")) {
        QFile file(path);
        if (file.open(QIODevice::ReadOnly))
            read(QString::fromUtf8(file.readAll()));
    }
}

void RecipeBook::read(const QString &text)
{
    QStringList folders;
    QString forAll;
    Entry pending;
    // An entry is stored only when the next one begins, since lines with "+" may still add to it;
    // hence the last call after the loop. The words for all go behind the entry's own, where
    // Recipe::parse() gives them to the last layer.
    const auto finish = [&] {
        if (!pending.name.isEmpty())
            for (const QString &folder : folders)
                m_entries[folder] += expanded({pending.name, pending.recipe + u' ' + forAll});
        pending = {};
    };

    for (const QString &line : text.split(u'\n')) {
        const QString entry = line.simplified();
        if (entry.isEmpty() || entry.startsWith(u'#'))
            continue;
        if (entry.startsWith(u'+')) {
            // A "+" that opens the recipe is dropped, as there is no layer before it; later ones
            // stay and begin a new layer.
            pending.recipe += pending.recipe.isEmpty() ? entry.mid(1) : u' ' + entry;
            continue;
        }
        finish();
        // The indentation tells an entry from a folder. It must be read from the raw line, because
        // simplified() removes it.
        if (line.at(0).isSpace()) {
            pending = {entry.section(u' ', 0, 0), entry.section(u' ', 1)};
        } else {
            folders = PictureList::expanded(entry.section(u' ', 0, 0));
            forAll = entry.section(u' ', 1);
        }
    }
    finish();
}

// Each call settles the first braces of the name and calls itself for the rest. The recipe's first
// braces take the same alternative; with the name's last braces, all that are left in the recipe
// do.
QList<RecipeBook::Entry> RecipeBook::expanded(const Entry &entry)
{
    const Braces braces = nextBraces(entry.name);
    if (braces.start < 0)
        return {entry};
    const bool last = nextBraces(entry.name, braces.end).start < 0;
    const QStringList alternatives = alternativesOf(entry.name, braces);
    QList<Entry> entries;
    for (qsizetype i = 0; i < alternatives.size(); ++i) {
        QString name = entry.name;
        name.replace(braces.start, braces.end - braces.start, alternatives.at(i));
        entries += expanded({name, choose(entry.recipe, i, last)});
    }
    return entries;
}

QString RecipeBook::find(const QString &folder, const QString &name) const
{
    // The first entry that fits wins, so the folder's own go before those for all folders, and
    // special names must stand before patterns with a star.
    const QList<Entry> entries = m_entries.value(folder) + m_entries.value("*");
    const auto found =
        std::find_if(entries.begin(), entries.end(), [&name](const Entry &entry) { return fits(entry.name, name); });
    return found == entries.end() ? QString() : found->recipe;
}

QStringList RecipeBook::idle(const QList<std::pair<QString, QString>> &pictures) const
{
    QStringList idle;
    for (const QString &folder : m_entries.keys()) {
        for (const Entry &entry : m_entries.value(folder)) {
            const bool isUsed = std::any_of(pictures.begin(), pictures.end(),
                [&](const auto &picture) { return folder == picture.first && fits(entry.name, picture.second); });
            // Entries for all folders are never reported, since they belong to no folder that
            // could be compared.
            if (!isUsed && folder != "*")
                idle.append(folder + u'/' + entry.name);
        }
    }
    return idle;
}

QList<std::pair<QString, QString>> RecipeBook::ownPictures() const
{
    QList<std::pair<QString, QString>> pictures;
    for (const auto &[folder, entries] : m_entries.asKeyValueRange()) {
        for (const Entry &entry : entries) {
            if (folder.startsWith(u'/'))
                pictures.append({folder, entry.name});
        }
    }
    return pictures;
}
