/*
 * Answers request messages by running SQL on one database file through two connections, a
 * read-only one for selects and a writing one for the rest. answer() sets the clock and the time
 * limit, then hands the request on by its command. Changes run inside a Transaction that is
 * committed as the last step, so a Refusal on the way skips the commit. Tables are looked up in
 * the schema, and a map of columns becomes values in assignments() before anything is written from
 * it.
 */
#include "server/AcademyDatabase.h"

namespace
{

/// How long a request may take: everybody else waits meanwhile.
constexpr std::chrono::seconds MostTime(1);
/// No client takes a larger reply. Each row and each value brings a few bytes of its own.
constexpr qsizetype MostBytesOfReply = 16 * 1024 * 1024;
constexpr qsizetype OwnBytes = 10;

KXMessage replyTo(const KXMessage &request)
{
    KXMessage reply(request.getCmd());
    reply.put("sqlId", request.text("sqlId"));
    return reply;
}

/// A change without a condition, or with more before it, would reach further than any request of the application.
QString conditionOf(const KXMessage &job)
{
    const QString where = job.text("where").trimmed();
    if (!where.startsWith("where ", Qt::CaseInsensitive))
        throw Refusal("a change without a condition");
    return where;
}

QVariant pointsOf(const KXMessage &report, const QString &column)
{
    return report.get("user_point_trx").value<LinkedHashMap<>>().get(column);
}

} // namespace

// The schema is built from the writer, which therefore has to be declared before it.
AcademyDatabase::AcademyDatabase(const QString &file)
    : m_writer(file, Database::Access::ReadWrite)
    , m_reader(file, Database::Access::ReadOnly)
    , m_schema(m_writer)
{
    QStringList tables;
    for (const Table &table : m_schema.tables())
        tables.append(table.name);
    // Only the writer may also touch the table "sequence", which nextValue() updates. The reader
    // can't write, so a select that needs a sequence's next value gets it through this callback
    // from the writer.
    m_reader.confine(tables);
    m_writer.confine(tables + QStringList("sequence"));
    m_reader.setSequences([this](const QString &name) { return nextValue(name); });
}

KXMessage AcademyDatabase::answer(const KXMessage &request, const QDateTime &now)
{
    if (request.text("dbName") != "KXD_REAL")
        throw Refusal("unknown data source");
    // Kept for the whole request, so that "sysdate" is the same moment in each of its rows.
    m_now = now;
    // Both need it: a select runs on the reader but may draw on the writer for a sequence.
    for (Database *database : {&m_writer, &m_reader}) {
        database->setNow(now);
        database->setWorkingTime(MostTime);
    }
    const QString &cmd = request.getCmd();
    if (cmd == "select")
        return select(request);
    if (cmd == "transaction")
        return transaction(request);
    if (cmd == "study_finish" || cmd == "self_study_finish")
        return finishStudy(request);
    // Other commands end up here too; carryOut() refuses those it doesn't know.
    return write(request);
}

KXMessage AcademyDatabase::select(const KXMessage &request)
{
    Statement statement(m_reader, request.text("sql"), request.get("dataList").toList());
    QVariantList labels;
    for (int i = 0; i < statement.columns(); ++i)
        labels.append(statement.label(i));

    QVariantList rows;
    qsizetype size = 0;
    while (statement.next()) {
        // An estimate made while reading, so that too large a result is refused before the rest is
        // collected. Labels count again in each row: labels of 4 and 3 characters with values of 5
        // and 2 make 10 + 19 + 15 = 44.
        size += OwnBytes;
        LinkedHashMap<> row;
        for (int i = 0; i < labels.size(); ++i) {
            const QVariant value = statement.value(i);
            size += labels.at(i).toString().size() + value.toString().size() + OwnBytes;
            row.put(labels.at(i), value);
        }
        if (size > MostBytesOfReply)
            throw Refusal("more rows than a reply can hold");
        rows.append(QVariant::fromValue(row));
    }
    KXMessage reply = replyTo(request);
    reply.put("rowset", rows);
    return reply;
}

KXMessage AcademyDatabase::write(const KXMessage &request)
{
    Transaction transaction(m_writer);
    const int count = carryOut(request);
    transaction.commit();
    KXMessage reply = replyTo(request);
    // The count goes out as text.
    reply.put("count", QString::number(count));
    return reply;
}

KXMessage AcademyDatabase::transaction(const KXMessage &request)
{
    Transaction transaction(m_writer);
    // The jobs share one transaction, so one that fails takes the earlier ones with it. Their row
    // counts are not reported.
    for (const QVariant &job : request.get("jobs").toList())
        carryOut(job.value<KXMessage>());
    transaction.commit();
    return replyTo(request);
}

/// Here the sender waits for a verdict, so a failure is told.
KXMessage AcademyDatabase::finishStudy(const KXMessage &request)
{
    KXMessage reply(request.getCmd());
    try {
        // A report that is already there is answered with "0" like a new one, so the sender can
        // stop repeating it. A Refusal from either step becomes "-1" with its text instead of
        // leaving this method.
        if (!isReported(request))
            addReport(request);
        reply.put("result", "0");
        reply.put("error", "");
    } catch (const Refusal &refusal) {
        reply.put("result", "-1");
        reply.put("error", QString::fromUtf8(refusal.what()));
    }
    return reply;
}

/// Who gets no answer reports his homework again later, and then both reports may arrive.
bool AcademyDatabase::isReported(const KXMessage &report)
{
    // Only homework is looked up, by its own id and that of the contents; a "self_study_finish" is
    // always added.
    return report.getCmd() == "study_finish"
        && Statement(m_writer, "select 1 from USER_POINT_TRX where HOMEWORK_RAWID = ? and CONTENTS_RAWID = ?",
            {pointsOf(report, "homework_rawid"), pointsOf(report, "contents_rawid")})
               .next();
}

/// The rows of a completed study, all or none.
void AcademyDatabase::addReport(const KXMessage &report)
{
    Transaction transaction(m_writer);
    insert("USER_KX_TRX", report.get("user_kx_trx"));
    insert("USER_POINT_TRX", report.get("user_point_trx"));
    for (const QVariant &step : report.get("user_study_rpt2_trx").toList())
        insert("USER_STUDY_RPT2_TRX", step);
    // Only homework has a quiz report and an assignment to update; a study of one's own ends with
    // the rows above.
    if (report.getCmd() == "study_finish") {
        insert("USER_QUIZ_RPT_TRX", report.get("user_quiz_rpt_trx"));
        const Table &homework = m_schema.table("USER_HOMEWORK_TRX");
        homework.update(m_writer, assignments(homework, report.get("user_homework_trx")), "where RAWID = ?",
            {pointsOf(report, "homework_rawid")});
        // An update that meets no row is no error in SQL, so it is asked for here. Throwing before
        // the commit also drops the rows inserted above.
        if (m_writer.changes() == 0)
            throw Refusal("no such homework");
    }
    transaction.commit();
}

int AcademyDatabase::carryOut(const KXMessage &job)
{
    const QString &cmd = job.getCmd();
    // Looked up before the command is examined; the SQL below uses the schema's spelling of the
    // name, not the request's.
    const Table &table = m_schema.table(job.text("tableName"));
    const QVariantList whereValues = job.get("whereList").toList();
    if (cmd == "insert")
        insert(table.name, job.get("columnMap"));
    else if (cmd == "update")
        table.update(m_writer, assignments(table, job.get("columnMap")), conditionOf(job), whereValues);
    else if (cmd == "delete")
        Statement(m_writer, "delete from " + table.name + ' ' + conditionOf(job), whereValues).next();
    else
        throw Refusal("unknown command " + cmd);
    // The values, with any step of a sequence, are worked out before the job's own statement runs,
    // so the statement asked about here is the job's.
    return m_writer.changes();
}

void AcademyDatabase::insert(const QString &tableName, const QVariant &columnMap)
{
    const Table &table = m_schema.table(tableName);
    const Table::Values values = assignments(table, columnMap);
    // Checked after the assignments, so an id drawn from a sequence counts as well.
    if (table.columns.contains("RAWID") && values.get("RAWID").toString().isEmpty())
        throw Refusal("a row of " + tableName + " without its RAWID");
    table.insert(m_writer, values);
}

Table::Values AcademyDatabase::assignments(const Table &table, const QVariant &columnMap)
{
    const auto map = columnMap.value<LinkedHashMap<>>();
    Table::Values values;
    for (qsizetype i = 0; i < map.size(); ++i) {
        const QString key = map.keys().at(i).toString();
        const auto plus = key.indexOf('+');
        // Without a "+" the position is -1, for which left() gives the whole key.
        // "rawid+x.nextval" sets RAWID to the next value of "x", and the value in the map is
        // ignored.
        const QString column = key.left(plus).toUpper();
        QVariant value = plus < 0 ? map.values().at(i) : evaluate(key.mid(plus + 1));
        const QDateTime date = QDateTime::fromString(value.toString(), "yyyy-MM-dd HH:mm:ss");
        // Only text of exactly this form in a date column is converted; other values stay as they
        // came. The clock's value is a date already, and its text has a "T" in the middle, so it
        // passes unchanged.
        if (table.kindOf(column) == Kind::Date && date.isValid())
            value = date;
        values.put(column, value);
    }
    return values;
}

/// What may stand behind the "+" of a key: the clock or the next value of a sequence.
QVariant AcademyDatabase::evaluate(const QString &expression)
{
    static const QString Next = ".nextval";
    if (expression.compare("sysdate", Qt::CaseInsensitive) == 0)
        return m_now;
    if (expression.endsWith(Next, Qt::CaseInsensitive)) {
        // An unknown sequence gives no value and falls through to the Refusal below.
        if (const auto value = nextValue(expression.chopped(Next.size())))
            return *value;
    }
    throw Refusal("neither the clock nor a sequence: " + expression);
}

std::optional<qint64> AcademyDatabase::nextValue(const QString &sequence)
{
    // Raising and reading are one statement, so no two calls get the same number: a stored 41
    // becomes 42, and 42 is returned. Without a row of that name there is no result.
    Statement statement(m_writer, "update sequence set VALUE = VALUE + 1 where NAME = ? returning VALUE", {sequence});
    if (!statement.next())
        return std::nullopt;
    return statement.text(0).toLongLong();
}
