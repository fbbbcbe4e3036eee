/*
 * Sends statements through the application's executor to an academy made for each test, and checks
 * which it understands, refuses, cuts short or stores. The helpers start a request and wait for
 * its callback, so the tests read as plain calls. A count is the number of rows read or written,
 * and -1 stands for a refusal. The last test speaks to the server through a client of its own, to
 * send a whole study in one message.
 */
#include "link/SQLExecutor.h"
#include "support/MovedClock.h"
#include "support/TestAcademy.h"

#include <gtest/gtest.h>

namespace
{

/// Lets one request of the executor run and gives its result.
template <typename Request> QueryResultEntity resultOf(Request request)
{
    // The callback writes into these locals, so the wait has to end before they go.
    QObject owner;
    std::optional<QueryResultEntity> result;
    request(QueryCallback(&owner, [&](const QueryResultEntity &received) { result = received; }));
    waitUntil([&] { return result.has_value(); });
    // The -2 keeps a missing answer apart from the -1 of a refusal, so a test that expects a
    // refusal does not pass on silence.
    return result.value_or(QueryResultEntity::makeFailResult("no callback", -2));
}

QueryResultEntity select(const QString &sql, const QVariantList &values = {})
{
    return resultOf([&](const QueryCallback &done) { SQLExecutor::getInstance().select(done, "select", sql, values); });
}

LinkedHashMap<> columns(std::initializer_list<std::pair<QString, QVariant>> entries)
{
    LinkedHashMap<> map;
    for (const auto &[key, value] : entries)
        map.put(key, value);
    return map;
}

// Gives the number of rows written, or -1 if the server refused.
double insert(const QString &table, const LinkedHashMap<> &map)
{
    return resultOf([&](const QueryCallback &done) {
        SQLExecutor::getInstance().insert(done, "insert", table, map);
    }).count;
}

double del(const QString &table, const QString &where, const QVariantList &values = {})
{
    return resultOf([&](const QueryCallback &done) {
        SQLExecutor::getInstance().del(done, "delete", table, where, values);
    }).count;
}

double update(const QString &table, const LinkedHashMap<> &map, const QString &where, const QVariantList &values = {})
{
    return resultOf([&](const QueryCallback &done) {
        SQLExecutor::getInstance().update(done, "update", table, map, where, values);
    }).count;
}

// Hour, minute and second differ and need leading zeros, so a format that swaps or does not pad
// them gives another text.
const QDateTime Morning(QDate(2026, 3, 2), QTime(9, 5, 7));

} // namespace

TEST(AcademyDatabase, UnderstandsTheConstructsOfTheStatements)
{
    // The clock stands 700 ms past the second, yet sysdate is expected to equal Morning: it counts
    // whole seconds, and so is not later than 09:05:07.
    const MovedClock clock(Morning.addMSecs(700));
    TestAcademy academy;
    // At 09:05:07 the midnight of the next day is about 0.62 days ahead and that of the day after
    // 1.62. Cut towards zero, these give 0 and -1, not -1 and -2. An empty text counts as null,
    // and words within quotes are left as they are. The two sequence cases depend on their order,
    // since the second spelling must go on counting where the first stopped.
    const struct {
        const char *sql;
        QVariantList values;
        QVariant expected;
    } cases[] = {
        {"/* sysdate */ select to_char(sysdate, 'yyyy-mm-dd hh24:mi:ss') from dual", {}, "2026-03-02 09:05:07"},
        {"select to_char(SysDate - 1, 'YYYY-MM-DD') from dual", {}, "2026-03-01"},
        {"select 'sysdate' || 'seq_bug_rpt.nextval' from dual", {}, "sysdateseq_bug_rpt.nextval"},
        {"select sysdate from dual", {}, Morning},
        {"select to_date(to_char(sysdate, 'yyyy-mm-dd'), 'yyyy-mm-dd') from dual", {}, Morning.date().startOfDay()},
        {"select to_char(trunc(sysdate - to_date(?, 'yyyy-mm-dd'))) from dual", {"2026-03-02"}, "0"},
        {"select to_char(trunc(sysdate - to_date(?, 'yyyy-mm-dd'))) from dual", {"2026-03-03"}, "0"},
        {"select to_char(trunc(sysdate - to_date(?, 'yyyy-mm-dd'))) from dual", {"2026-03-04"}, "-1"},
        {"select count(*) from dual where sysdate > to_date('2026-03-02 09:05:07', 'yyyy-mm-dd hh24:mi:ss')", {}, "0"},
        {"select count(*) from USER_MST where USER_ID = ? and RAWID in ( ? )", {"minjun", "101"}, "1"},
        {"select RAWID from USER_MST where KX_POINT = 1250", {}, "101"},
        {"select to_char(RAWID) from USER_MST where USER_ID = 'minjun'", {}, "101"},
        {"select 3 / 2.0 from dual", {}, "1.5"},
        {"select nvl(KX_POINT, 0) from USER_MST where USER_ID = 'doyun'", {}, "0"},
        {"select nvl(?, 'none') from dual", {""}, "none"},
        {"select decode(SEX_CD, 1, 'Y', 'N') from USER_MST where USER_ID = 'minjun'", {}, "Y"},
        {"select decode(KX_POINT, null, 'none', 'some') from USER_MST where USER_ID = 'doyun'", {}, "none"},
        {"select decode(1, 2, 'two') from dual", {}, ""},
        {"select seq_bug_rpt.nextval rawid from dual", {}, "1000001"},
        {"select SEQ_BUG_RPT.NEXTVAL rawid from dual", {}, "1000002"},
    };
    for (const auto &[sql, values, expected] : cases) {
        const QueryResultEntity result = select(sql, values);
        // Stops the test here on a failure, because the next line takes the first row without
        // asking whether there is one.
        ASSERT_EQ(result.count, 1) << sql;
        EXPECT_EQ(result.rowset.first().values().first(), expected) << sql;
    }
}

TEST(AcademyDatabase, RefusesWhatNoRequestOfTheApplicationNeeds)
{
    TestAcademy academy;
    // Compared at the end, to show that the refused statements left the users as they were.
    const QString before = academy.value("select count(*) from USER_MST");
    // Besides writes through select, these try a second statement, the server's own tables,
    // functions no request needs, an unknown sequence, a placeholder without a value and a date
    // that cannot be read.
    const char *selects[] = {
        "",
        "delete from USER_MST",
        "insert into USER_MST (RAWID) values (5)",
        "select 1 from dual; delete from USER_MST",
        "pragma journal_mode = delete",
        "select * from pragma_database_list",
        "attach '/tmp/x' as x",
        "select load_extension('x') from dual",
        "select fts3_tokenizer('simple') from dual",
        "select NAME from sqlite_master",
        "select VALUE from sequence",
        "select seq_nothing.nextval from dual",
        "select 1 from dual where 1 = ?",
        "select to_date('tomorrow', 'yyyy-mm-dd') from dual",
        "begin",
    };
    for (const char *sql : selects)
        EXPECT_EQ(select(sql).count, -1) << sql;

    // An ordinary column and value, so where it is used the refusal comes from the table or the
    // condition.
    const LinkedHashMap<> name = columns({{"USER_NAME", "x"}});
    EXPECT_EQ(update("USER_MST", name, "", {}), -1) << "no condition";
    EXPECT_EQ(update("USER_MST", name, ", PASSWD = 'x' where 1 = 1"), -1);
    EXPECT_EQ(update("USER_MST", name, "where RAWID = 101; delete from USER_MST"), -1);
    EXPECT_EQ(update("USER_MST set PASSWD = 'x' --", name, "where 1 = 1"), -1);
    EXPECT_EQ(update("sequence", columns({{"VALUE", 1}}), "where 1 = 1"), -1) << "the server's own table";
    // The keys become part of the statement, so one that is more than a column name must be
    // refused.
    EXPECT_EQ(update("USER_MST", columns({{"USER_NAME = 'x', PASSWD", "x"}}), "where 1 = 1"), -1);
    // A plus in a key asks for a value made by the server, as in CREATE_DT+SYSDATE below. A query
    // in that place is refused.
    EXPECT_EQ(update("USER_MST", columns({{"USER_NAME+(select PASSWD from TUTOR_MST)", ""}}), "where 1 = 1"), -1);
    EXPECT_EQ(del("USER_MST", "where fts3_tokenizer(?, ?) = 1", {"simple", "12345678"}), -1) << "a place in memory";
    EXPECT_EQ(del("USER_MST", "where RAWID in (select rootpage from sqlite_master)"), -1);
    // The list has 1001 entries, the first 0 and a thousand more.
    EXPECT_EQ(del("USER_MST", "where RAWID in (0" + QString(", 0").repeated(1000) + ')'), -1) << "too long a list";
    EXPECT_EQ(insert("USER_MST", columns({{"USER_NAME", "x"}})), -1) << "no key";
    EXPECT_EQ(insert("USER_MST", columns({{"RAWID", "9"}, {"KX_POINT", "many"}})), -1) << "not a number";
    EXPECT_EQ(insert("USER_KX_TRX", columns({{"RAWID", "9"}, {"CREATE_DT", "soon"}})), -1) << "not a date";

    // A deleted user or a password set to x would lower this number, and an added user would raise
    // it.
    EXPECT_EQ(academy.value("select count(*) from USER_MST where nvl(PASSWD, '') <> 'x'"), before);
}

TEST(AcademyDatabase, EndsWhatTakesTooMuch)
{
    TestAcademy academy;
    const QString before = academy.value("select count(*) from USER_MST");
    // Joined without a condition, six copies give the sixth power of the row count: ten codes
    // would already make a million rows.
    const QString codes = "CODE_MST a, CODE_MST b, CODE_MST c, CODE_MST d, CODE_MST e, CODE_MST f";
    // each of these texts stands for two of the one before it
    QString doubled = "with t0 as (select 1 x)";
    // By t29 that is 2^29 = 536,870,912 uses of t0, although the result would be a single row.
    for (int i = 1; i < 30; ++i)
        doubled += QString(", t%1 as (select a.x from t%2 a, t%2 b)").arg(i).arg(i - 1);
    // eight letters become some millions
    QString text = "'aaaaaaaa'";
    // Each round puts a longer text in place of every letter, so the length multiplies while the
    // statement stays short.
    for (int i = 0; i < 5; ++i)
        text = "replace(" + text + ", 'a', 'aaaaaaaaaaaa')";
    // The cost lies somewhere else each time: counting rows, handing them over, matching a long
    // pattern, replacing in a long text, brackets 15,000 deep, and unfolding the with clause.
    for (const QString &sql : {
             "select count(*) from " + codes,
             "select a.DESCRIPTION, b.DESCRIPTION, c.DESCRIPTION from " + codes,
             "select 1 from dual where " + text + " like '%" + QString(9000, 'a') + "b'",
             "select replace(" + text + ", " + text + " || 'b', '') from dual",
             "select " + QString(15'000, '(') + '1' + QString(15'000, ')') + " from dual",
             doubled + " select x from t29",
         })
        EXPECT_EQ(select(sql).count, -1) << qPrintable(sql.left(200));
    // Writes are bounded as well, be it for a costly condition or, in the next line, for a value
    // of five million letters.
    EXPECT_EQ(del("USER_MST", "where (select count(*) from " + codes + ") > 0"), -1);
    EXPECT_EQ(update("USER_MST", columns({{"USER_NAME", QString(5'000'000, 'x')}}), "where RAWID = 101"), -1);

    // The count of a select is its number of rows, so this also shows that the costly delete
    // removed nobody.
    EXPECT_EQ(select("select USER_NAME from USER_MST").count, before.toDouble()) << "and others are answered";
    EXPECT_EQ(academy.value("select USER_NAME from USER_MST where RAWID = 101"), "이민준");
}

TEST(AcademyDatabase, WritesRowsWithTheServersClockAndSequences)
{
    const MovedClock clock(Morning);
    TestAcademy academy;
    // What follows the plus in a key is worked out by the server and stored in the column before
    // it; the value given is left empty. RAWID thus gets the next number of the sequence, and
    // CREATE_DT the server's time.
    const auto note = [](const char *word) {
        return columns({{"RAWID+SEQ_USER_WORD_NOTE_TRX.NEXTVAL", ""}, {"USER_RAWID", 101}, {"WORD_EN", word},
            {"CREATE_DT+SYSDATE", ""}});
    };
    EXPECT_EQ(insert("USER_WORD_NOTE_TRX", note("hare")), 1);
    // Table and columns are in small letters here and must still be found. The empty pos has to be
    // stored as null, which the query below relies on.
    EXPECT_EQ(
        update("user_word_note_trx", columns({{"word_kr", "산토끼"}, {"pos", ""}, {"create_dt", Morning.addDays(1)}}),
            "where word_en = ? ", {"hare"}),
        1);
    // A condition that meets no row is no failure: the count is 0, not -1.
    EXPECT_EQ(update("USER_WORD_NOTE_TRX", columns({{"POS", "N"}}), "where WORD_EN = ?", {"fox"}), 0);
    EXPECT_EQ(academy.value("select RAWID || WORD_KR || to_char(CREATE_DT, 'yyyy-mm-dd hh24:mi:ss')"
                            " from USER_WORD_NOTE_TRX where POS is null"),
        "1000001산토끼2026-03-03 09:05:07");

    SQLExecutor &executor = SQLExecutor::getInstance();
    // The requests between start and end stand or fall together. Just the last one has a callback,
    // and its table decides the outcome.
    const auto transaction = [&](const char *lastTable) {
        return resultOf([&](const QueryCallback &done) {
            executor.transactionStart();
            executor.insert({}, "insert", "USER_WORD_NOTE_TRX", note("tortoise"));
            executor.del({}, "delete", "USER_WORD_NOTE_TRX", "where WORD_EN = ?", {"hare"});
            executor.insert(done, "insert", lastTable, note("race"));
            executor.transactionEnd();
        }).count;
    };
    // The last insert fails here, so the tortoise must not stay and the deleted hare must be back.
    EXPECT_EQ(transaction("USER_MST"), -1);
    EXPECT_EQ(academy.value("select group_concat(WORD_EN) from USER_WORD_NOTE_TRX"), "hare") << "all or nothing";
    // The same steps with a table that fits: the hare goes, and both new words stay.
    EXPECT_EQ(transaction("USER_WORD_NOTE_TRX"), 1);
    EXPECT_EQ(academy.value("select group_concat(WORD_EN) from USER_WORD_NOTE_TRX"), "tortoise,race");
}

TEST(AcademyDatabase, StoresACompletedStudyWholeOrNotAtAll)
{
    const MovedClock clock(Morning);
    TestAcademy academy;
    // Sends one finished study over a new connection and gives the command and result of the
    // reply, such as "study_finish 0".
    const auto finish = [&](const QString &cmd, const QString &homework) {
        // With "kx" for %1 this becomes rawid+seq_user_kx_trx.nextval.
        const QString key = "rawid+seq_user_%1_trx.nextval";
        const auto step = [&](const char *code) {
            return QVariant::fromValue(columns({{key.arg("study_rpt2"), ""}, {"study_step_cd", code}}));
        };
        KXMessage message(cmd);
        message.put("dbName", "KXD_REAL");
        message.put("user_kx_trx", QVariant::fromValue(columns({{key.arg("kx"), ""}, {"kx_point", 30}})));
        message.put("user_point_trx",
            QVariant::fromValue(
                columns({{key.arg("point"), ""}, {"homework_rawid", homework}, {"homework_subject_dt", Morning}})));
        // A list stands for several rows of one table, here two.
        message.put("user_study_rpt2_trx", QVariantList{step("VCCU"), step("LRRD")});
        message.put("user_quiz_rpt_trx", QVariant::fromValue(columns({{key.arg("quiz_rpt"), ""}, {"quize_body", ""}})));
        message.put("user_homework_trx",
            QVariant::fromValue(columns({{"progress", "100"}, {"quiz_mark", 90}, {"end_dt+sysdate", ""}})));

        EventDispatcher events;
        QObject owner;
        MessageClient client("127.0.0.1", academy.serverInfo().port, &events);
        std::optional<KXMessage> reply;
        // The study is sent once the server has said "connected", and the next message is taken as
        // its reply. Listening starts before connecting, so that this first word is not missed.
        events.listen(MessageClient::SOCKET_DATA, &owner, [&](CustomEvent &event) {
            const KXMessage received = MessageClient::messageOf(event);
            if (received.getCmd() == "connected")
                client.send(message);
            else
                reply = received;
        });
        client.connect();
        waitUntil([&] { return reply.has_value(); });
        // Without a reply both parts come from an empty message, which matches none of the
        // expected texts.
        return reply.value_or(KXMessage()).getCmd() + ' ' + reply.value_or(KXMessage()).text("result");
    };
    // One digit for each table, in the order points earned, point record, study steps, quiz
    // report. It can be read only while each count stays below ten.
    const QString stored = "select (select count(*) from USER_KX_TRX) || (select count(*) from USER_POINT_TRX)"
                           " || (select count(*) from USER_STUDY_RPT2_TRX) || (select count(*) from USER_QUIZ_RPT_TRX)";
    // Emptied so that its digit starts at 0 like the others.
    academy.change("delete from USER_POINT_TRX");

    EXPECT_EQ(finish("study_finish", "77"), "study_finish -1") << "there is no such homework";
    // The rows that do not depend on the homework are not kept either.
    EXPECT_EQ(academy.value(stored), "0000");
    EXPECT_EQ(finish("self_study_finish", "0"), "self_study_finish 0");
    // One, one and two rows, but no quiz report: studying by oneself leaves none.
    EXPECT_EQ(academy.value(stored), "1120");
    EXPECT_EQ(finish("study_finish", "9001"), "study_finish 0");
    // The homework adds one, one, two and one to the 1120 before.
    EXPECT_EQ(academy.value(stored), "2241");
    // The homework's own row has changed as well, with the end taken from the server's clock.
    EXPECT_EQ(academy.value("select PROGRESS || ' ' || QUIZ_MARK || ' ' || to_char(END_DT, 'yyyy-mm-dd hh24:mi:ss')"
                            " from USER_HOMEWORK_TRX where RAWID = 9001"),
        "100 90 2026-03-02 09:05:07");
}
