/*
 * Fills a database with the sample rows and carries over what clients have saved in an earlier
 * one. makeSampleAcademy stops early when the stored fingerprint still fits the sources. Otherwise
 * it sets the clients' rows aside, runs the schema, lets addRows insert the written rows and puts
 * the clients' rows back on top. An untouched copy of each table, sample_ and its name, stays
 * behind so that the next run can tell which rows are the clients'. All of this is one
 * transaction, with the new fingerprint as its last entry.
 */
#include "server/SampleAcademy.h"

#include "server/AcademyFolder.h"
#include "server/Passage.h"
#include "server/Schema.h"
#include "server/Slips.h"

#include <QCryptographicHash>
#include <QDebug>
#include <QFile>
#include <QRegularExpression>

namespace
{

/// Keys of rows that nobody refers to, and from where on sequences give theirs. The keys that are written lie below.
constexpr int FirstKeyOfNobody = 900'000;
constexpr int FirstKeyOfClients = 1'000'000;

const QString SchemaFile = academyFolder() + "/server/schema.sql";

/// Empty for a file that isn't there.
QByteArray contentOf(const QString &path)
{
    QFile file(path);
    if (!file.exists())
        return {};
    if (!file.open(QIODevice::ReadOnly))
        throw Refusal(path + ": " + file.errorString());
    return file.readAll();
}

/// "today", "today + 3" or "today - 3 17:30"
QDateTime date(const QString &text, const QDate &today)
{
    static const QRegularExpression form(R"(^today(?:\s*([+-])\s*(\d+))?(?:\s+(\d\d:\d\d))?$)");
    const auto match = form.match(text);
    if (!match.hasMatch())
        throw Refusal("a date is written like \"today - 3 17:30\"");
    // Without a number the text is empty and toInt() gives 0, so "today" stays today. "today - 3
    // 17:30" is three days earlier at half past five, and without a time it is midnight.
    const int days = match.captured(2).toInt();
    const QTime time = match.hasCaptured(3) ? QTime::fromString(match.captured(3), "HH:mm") : QTime(0, 0);
    return {today.addDays(match.captured(1) == "-" ? -days : days), time};
}

QString menuOf(const QString &step)
{
    // These two codes are the same in the menu. The others get an "M" in front, so "VCVW" and
    // "VCVW2" both end as "MVCVW".
    if (step == "ESSAY" || step == "DEVTEST")
        return step;
    return step == "VCVW2" ? "MVCVW" : 'M' + step; // word cards have one place at both levels
}

/// The template of a study tree, written as a line for each group: its menu code, a colon and the codes of its steps.
QString menuXml(const QString &groups)
{
    QString xml = "<TEMPLETE><MENU>";
    // The lines are parted by the "\r\n" that the reader of row files puts between them. "A: B C"
    // becomes a LOGICALSTEP "A" that holds the steps "B" and "C", with the menu codes "MB" and
    // "MC".
    for (const QString &group : groups.split("\r\n")) {
        xml += "<LOGICALSTEP MENUCD=\"" + group.section(':', 0, 0) + "\">";
        for (const QString &step : group.section(':', 1).simplified().split(' ')) {
            xml += "<PHYSICALSTEP MENUCD=\"" + menuOf(step) + "\" STEPCD=\"" + step + "\" USE_YN=\"Y\"/>";
        }
        xml += "</LOGICALSTEP>";
    }
    return xml + "</MENU></TEMPLETE>";
}

/// A text in one of the forms that nobody writes by hand.
QString stored(QString text, const QString &form, const SampleSources &sources)
{
    if (form == "film")
        return sources.streamAddress + text;
    if (form == "base64")
        return QString::fromLatin1(text.toUtf8().toBase64());
    // The template is XML itself, so it takes the second form as well.
    if (form == "menu")
        return stored(menuXml(text), "escaped", sources);
    if (form != "escaped")
        throw Refusal("unknown form of a text: " + form);
    // No replacement contains a character that a later one looks for, so nothing is replaced
    // twice: "<a&b>" becomes "##lt;##a##amp;##b##gt;##".
    return text.replace('<', "##lt;##")
        .replace('>', "##gt;##")
        .replace('&', "##amp;##")
        .replace('{', "##lb;##")
        .replace('}', "##rb;##");
}

Table::Values valuesOf(const WrittenRow &row, const Table &table, const SampleSources &sources)
{
    Table::Values values;
    for (qsizetype i = 0; i < row.values.size(); ++i) {
        // "TEXT (base64)" falls into "TEXT" and "base64)", and the last bracket is chopped off
        // below. The table gets the column without its form.
        const QStringList name = row.values.keys().at(i).split(" (");
        const QString &text = row.values.values().at(i);
        QVariant value = text;
        if (name.size() == 2)
            value = stored(text, name.at(1).chopped(1), sources);
        else if (table.kindOf(name.first()) == Kind::Date && !text.isEmpty())
            value = date(text, sources.today);
        values.put(name.first(), value);
    }
    return values;
}

/// A word of the dictionary, with its part of speech and its meanings in tables of their own.
void addWord(Database &database, const WrittenRow &row, int key)
{
    const QString word = row.values.get("EN_WORD");
    // One key serves the word and its part of speech, and the meanings refer to it too. Each
    // written row therefore makes one word with one part.
    Statement(database, "insert into DIC_EK_WORD_MST values (?, ?, 'N', 'Y')", {key, word}).next();
    Statement(database, "insert into DIC_EK_PART_MST values (?, ?, ?)", {key, key, row.values.get("PART_SPEECH_CD")})
        .next();
    // "run; flow" gives two rows. The blank belongs to the separator, so "run;flow" would stay one
    // meaning.
    for (const QString &meaning : row.values.get("MEANINGS").split("; "))
        Statement(database, "insert into DIC_EK_MEAN_MST (DIC_EK_PART_RAWID, MAIN_MEAN, DEL_YN) values (?, ?, 'N')",
            {key, meaning})
            .next();
}

void addRows(Database &database, const SampleSources &sources)
{
    const SoundTimes times(contentOf(sources.soundTimes));
    const Schema schema(database);
    // One counter serves all tables. It follows the order of files and rows, so a row added in the
    // middle shifts the keys after it.
    int nextKey = FirstKeyOfNobody;
    const QList<WrittenRow> rows = readRows(sources.rows);
    for (const WrittenRow &written : rows) {
        try {
            // DICTIONARY is only a name in the row files. It is handled before schema.table() is
            // asked, since its rows are spread over three tables.
            if (written.table == "DICTIONARY") {
                addWord(database, written, nextKey++);
                continue;
            }
            const auto passage = Passage::of(written);
            const Table &table = schema.table(written.table);
            Table::Values values = valuesOf(passage ? passage->stored(times) : written, table, sources);
            // A written key wins, and a table without the column RAWID uses up no number.
            if (table.columns.contains("RAWID") && !values.containsKey("RAWID"))
                values.put("RAWID", nextKey++);
            table.insert(database, values);
        } catch (const Refusal &refusal) {
            throw Refusal(written.place + ": " + refusal.what());
        }
    }
    // The check gets the rows as they were written, with LINES still in place, and only after all
    // of them are inserted.
    refuseSlips(rows);
}

/// Takes a table away and keeps the rows that clients have added or changed since the sample was made.
void setAside(Database &database, const QString &table)
{
    // "except" compares whole rows, so a sample row in which one value was changed is kept just
    // like a new one. The kept table is temporary and goes with the connection.
    database.run(QString("create temp table kept_%1 as select * from %1 except select * from sample_%1;"
                         "drop table %1; drop table sample_%1;")
                     .arg(table));
}

/// The columns that a table has had before and still has.
QString commonColumns(Database &database, const QString &table)
{
    // Both sides of the copy in takeBack name just these columns. A column new in the schema gets
    // its default in kept rows, and one that was dropped is left out.
    Statement columns(database,
        "select group_concat(new.name, ', ') from pragma_table_info(?) new"
        " join pragma_table_info(?) old on old.name = new.name",
        {table, "kept_" + table});
    columns.next();
    return columns.text(0);
}

/// Puts the kept rows over those of the new sample and gives their number.
int takeBack(Database &database, const QString &table)
{
    // When a kept row and a new sample row have the same key, the kept one replaces it, so a
    // learner's change outlives a new sample.
    database.run(
        QString("insert or replace into %1 (%2) select %2 from kept_%1").arg(table, commonColumns(database, table)));
    const int count = database.changes();
    database.run("drop table kept_" + table);
    return count;
}

/// Changes with every source and from day to day.
QString fingerprintOf(const SampleSources &sources)
{
    QCryptographicHash hash(QCryptographicHash::Sha256);
    hash.addData(sources.today.toString(Qt::ISODate).toUtf8());
    hash.addData(sources.streamAddress.toUtf8());
    hash.addData(contentOf(SchemaFile));
    hash.addData(contentOf(sources.soundTimes));
    // The name goes in with the content, so a renamed file counts as a change. This code is not in
    // the hash: after a change to it, a database stays as it is until a source or the day changes.
    for (const QString &file : rowFiles(sources.rows))
        hash.addData(file.toUtf8() + contentOf(file));
    return QString::fromLatin1(hash.result().toHex());
}

bool isMadeOf(Database &database, const QString &fingerprint)
{
    Statement source(database, "select 1 from source where FINGERPRINT = ?", {fingerprint});
    return source.next();
}

} // namespace

void makeSampleAcademy(const QString &databaseFile, const SampleSources &sources)
{
    Database database(databaseFile, Database::Access::ReadWrite);
    // SQLite can't switch to WAL inside a transaction, so this runs before one begins. The table
    // source must exist before isMadeOf asks it.
    database.run("pragma journal_mode = wal;"
                 "create table if not exists source (FINGERPRINT text);"
                 "create table if not exists sequence (NAME text primary key collate nocase, VALUE integer);");
    const QString fingerprint = fingerprintOf(sources);
    if (isMadeOf(database, fingerprint))
        return;

    Transaction transaction(database);
    // The names are collected before any table is dropped. In a new database the list is empty,
    // and nothing is set aside or taken back.
    QStringList known;
    for (const Table &table : Schema(database).tables())
        known.append(table.name);
    for (const QString &table : known)
        setAside(database, table);
    database.run(QString::fromUtf8(contentOf(SchemaFile)));
    addRows(database, sources);

    int kept = 0;
    for (const Table &table : Schema(database).tables()) {
        // The copy must be made before takeBack. Otherwise it would contain the clients' rows, and
        // the next setAside would take them for sample rows and drop them.
        database.run(QString("create table sample_%1 as select * from %1").arg(table.name));
        // "or ignore" leaves a sequence that exists at its value, so keys that clients already got
        // aren't given out again.
        Statement(database, "insert or ignore into sequence values (?, ?)", {"SEQ_" + table.name, FirstKeyOfClients})
            .next();
        // A table that is new in the schema has no kept_ table to read from.
        if (known.contains(table.name))
            kept += takeBack(database, table.name);
    }
    // The old fingerprint goes first, so that only the newest sources count as already made.
    database.run("delete from source");
    Statement(database, "insert into source values (?)", {fingerprint}).next();
    transaction.commit();
    if (!known.isEmpty())
        qInfo("The sample academy is made anew; %d rows that learners saved are kept.", kept);
}
