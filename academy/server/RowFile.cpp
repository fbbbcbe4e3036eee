/*
 * Turns the hand-written *.rows files below a folder into a list of WrittenRow. RowFileReader
 * takes a file line by line and decides by the form of each line whether it opens a Section, sets
 * or extends a value, or adds to a list. Whatever isn't a heading goes to the section opened last,
 * so the order of lines matters. Refusals from any depth get the file's name and line in
 * readRowFile.
 */
#include "server/RowFile.h"

#include "server/Database.h"

#include <QDirIterator>
#include <QRegularExpression>
#include <QStringDecoder>

namespace
{

/// One section: a table, values that all its rows share, and perhaps a list of rows. Without a list it is one row.
class Section
{
public:
    Section(QString table, QString place)
        : m_shared{std::move(place), std::move(table), {}}
    {
    }

    void set(const QString &column, const QString &value) { m_shared.values.put(column, value); }

    void extendLast(const QString &line)
    {
        if (m_shared.values.isEmpty())
            throw Refusal("a text without its column");
        // The text goes to the value that was set last. After "LINES =" the lines "a" and "b" give
        // "a\r\nb": the first one gets no break because the value is still empty.
        QString &value = m_shared.values.values().last();
        value += (value.isEmpty() ? "" : "\r\n") + line;
    }

    void addListed(const QStringList &cells, const QString &place)
    {
        // The first line of a list names the columns, and only the later ones are rows.
        if (m_columns.isEmpty()) {
            m_columns = cells;
            return;
        }
        if (cells.size() != m_columns.size())
            throw Refusal(QString("%1 values for %2 columns").arg(cells.size()).arg(m_columns.size()));
        // The row copies the shared values as they are now, so a value set below the list doesn't
        // reach the rows above it.
        WrittenRow row = m_shared;
        row.place = place;
        for (qsizetype i = 0; i < cells.size(); ++i)
            row.values.put(m_columns.at(i), cells.at(i));
        m_listed.append(row);
    }

    // A list with nothing but its column names gives no rows, not one.
    QList<WrittenRow> rows() const { return m_columns.isEmpty() ? QList{m_shared} : m_listed; }

private:
    WrittenRow m_shared;
    QStringList m_columns;
    QList<WrittenRow> m_listed;
};

class RowFileReader
{
public:
    explicit RowFileReader(const QString &name)
        : m_name(name)
    {
    }

    void read(const QByteArray &bytes)
    {
        static const QRegularExpression heading(R"(^\[(\w+)\]$)");
        // The name may carry a form in brackets, which stays part of the column: "TEXT (base64) =
        // a = b" gives "TEXT (base64)" and "a = b".
        static const QRegularExpression assignment(R"(^(\w+(?: \(\w+\))?)\s*=\s*(.*?)\s*$)");
        ++m_line;
        QStringDecoder decoder(QStringDecoder::Utf8);
        // Decoding happens when the result becomes a QString, so hasError() can only be asked
        // after this line.
        QString line = decoder(bytes);
        if (decoder.hasError())
            throw Refusal("this is not UTF-8; save the file in that encoding");
        while (line.endsWith('\n') || line.endsWith('\r'))
            line.chop(1);
        if (line.trimmed().isEmpty()) {
            ++m_blankLines;
            return;
        }
        // Blank lines count only when more text follows. Each other line resets the number, so
        // gaps between sections don't end up in a later text.
        const QString blankLines = QString("\r\n").repeated(std::exchange(m_blankLines, 0));
        // This comes before the other forms, so an indented line that starts with "#", "[" or "|"
        // is still text.
        if (line.startsWith("    ")) {
            section().extendLast(blankLines + line.mid(4));
            return;
        }
        if (line.startsWith('#'))
            return;
        if (const auto match = heading.match(line); match.hasMatch())
            m_sections.emplace_back(match.captured(1), place());
        else if (const auto match = assignment.match(line); match.hasMatch())
            section().set(match.captured(1), match.captured(2));
        else if (line.startsWith('|') && line.endsWith('|'))
            section().addListed(cells(line), place());
        else
            throw Refusal("neither a table, a value nor a list");
    }

    QString place() const { return m_name + ':' + QString::number(m_line); }

    QList<WrittenRow> rows() const
    {
        QList<WrittenRow> rows;
        for (const Section &section : m_sections)
            rows += section.rows();
        return rows;
    }

private:
    Section &section()
    {
        if (m_sections.empty())
            throw Refusal("a value before its table");
        return m_sections.back();
    }

    static QStringList cells(const QString &line)
    {
        // The outer bars are cut off first, or they would add two empty cells. "| a | | b |" gives
        // "a", "" and "b".
        QStringList cells = line.mid(1, line.size() - 2).split('|');
        for (QString &cell : cells)
            cell = cell.trimmed();
        return cells;
    }

    const QString m_name;
    int m_line = 0;
    int m_blankLines = 0;
    std::vector<Section> m_sections;
};

QList<WrittenRow> readRowFile(const QString &path)
{
    QFile file(path);
    if (!file.open(QIODevice::ReadOnly))
        throw Refusal(path + ": " + file.errorString());
    RowFileReader reader(QFileInfo(path).fileName());
    try {
        while (!file.atEnd())
            reader.read(file.readLine());
    } catch (const Refusal &refusal) {
        throw Refusal(reader.place() + ": " + refusal.what());
    }
    return reader.rows();
}

} // namespace

QStringList rowFiles(const QString &folder)
{
    QStringList files;
    for (QDirIterator found(folder, {"*.rows"}, QDir::Files, QDirIterator::Subdirectories); found.hasNext();)
        files.append(found.next());
    // QDirIterator promises no order, but addRows numbers rows in this one and the fingerprint is
    // hashed in it.
    files.sort();
    return files;
}

QList<WrittenRow> readRows(const QString &folder)
{
    QList<WrittenRow> rows;
    for (const QString &file : rowFiles(folder))
        rows += readRowFile(file);
    return rows;
}
