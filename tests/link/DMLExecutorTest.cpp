/*
 * Records are written and filled through their column lists, and the requests that reach a
 * scripted server are compared. A Note describes its columns once, and DMLExecutor and
 * DMLEntitySetter both work from that description. The fixture's server answers each write with a
 * row count, which decides whether the run goes on. The executor reports one position and outcome
 * for a run: the position is that of the last write that succeeded, so -1 means none.
 */
#include "link/DMLExecutor.h"
#include "link/DMLEntitySetter.h"
#include "link/SQLExecutor.h"
#include "support/MovedClock.h"
#include "support/ScriptedServer.h"

#include <gtest/gtest.h>

namespace
{

struct Note : IDMLEntity {
    QString tableName() const override { return "note_trx"; }
    QList<DMLColumn> columns() override
    {
        // Title goes through its getter and setter, the others are fields named directly. A
        // constant field such as kind is sent but not filled from a row, and a virtual one such as
        // age is not sent.
        return {{"rawid", rawid}, {"Title", this, &Note::title, &Note::setTitle}, {"words", words}, {"done", isDone},
            {"mark", mark}, {"body", body}, {"kind", kind}, {"create_dt", createDate, {.nullVal = "sysdate"}},
            {"age", age, {.isVirtual = true}}};
    }
    QString title() const { return m_title; }
    // The capitals show in a test that the value went through the setter and not straight into the
    // field.
    void setTitle(const QString &title) { m_title = title.toUpper(); }

    QString rawid;
    int words = 0;
    bool isDone = false;
    // Not a number stands for a mark that is still open. A 0 would be sent as a value, as words
    // is.
    double mark = qQNaN();
    QString body;
    const QString kind = "N";
    QDateTime createDate;
    double age = 3;

private:
    QString m_title;
};

/// Answers every write with the next of its counts.
struct DMLExecutorTest : testing::Test {
    QList<int> counts;
    ScriptedServer server{[this](QTcpSocket &socket, const KXMessage &request) {
        KXMessage reply(request.getCmd());
        reply.put("sqlId", request.get("sqlId"));
        // With no counts left the answer is 1, a written row, so a test lists counts just when one
        // of them has to fail.
        reply.put("count", counts.isEmpty() ? 1 : counts.takeFirst());
        socket.write(reply.getBytes());
    }};
    QStringList results;
    DMLExecutor executor{[this](int position, bool success) {
        results.append(QStringLiteral("%1 %2").arg(position).arg(success ? "done" : "failed"));
    }};

    // SQLExecutor is shared by the whole process, and every test has a server with a port of its
    // own, so it must be pointed there anew.
    DMLExecutorTest() { SQLExecutor::getInstance().setServerInfo({"127.0.0.1", server.serverPort()}); }
    QString run()
    {
        EXPECT_TRUE(executor.execute());
        // The outcome of the wait is not looked at: if no result comes, the returned text is empty
        // and the comparison in the test fails.
        waitUntil([this] { return !results.isEmpty(); });
        return results.join(u',');
    }
    QString columnsSent(int request) const
    {
        return server.received.at(request).get("columnMap").value<LinkedHashMap<>>().toString().replace(u'\n', u' ');
    }
};

} // namespace

TEST_F(DMLExecutorTest, AnUpdateWritesTheNamedColumnsInTheirOrderEvenClearedTexts)
{
    Note note;
    note.rawid = "7";
    note.createDate = QDateTime(QDate(2026, 3, 2), QTime(9, 30));
    // "unknown" matches no column and is dropped. body is empty but named, so it is sent as an
    // empty text. The second list becomes the where clause, with its values in the same order.
    executor.addDmlEntity(DMLTypeEnums::Update, note, {"body", "unknown", "words"}, {"rawid", "create_dt"});
    EXPECT_EQ(run(), "0 done");

    const KXMessage &request = server.received.first();
    EXPECT_EQ(request.text("sqlId"), "update_note_trx");
    EXPECT_EQ(columnsSent(0), "body= words=0");
    EXPECT_EQ(request.text("where"), "where rawid = ?  and create_dt = ? ");
    EXPECT_EQ(request.get("whereList").toList(), QVariantList({"7", "2026-03-02 09:30:00"}));
    // A run cannot be repeated with the same executor, while a first run with an empty queue does
    // return true, as run() expects in a later test.
    EXPECT_FALSE(executor.execute());
}

TEST_F(DMLExecutorTest, WhatANewRecordLeavesOpenTheServerFillsIn)
{
    // Keeps the time in the test's hands, so the creation date can be compared exactly.
    MovedClock clock;
    Note note;
    note.setTitle("kite");
    // The note has no rawid yet, so the choice between insert and update falls on insert.
    executor.addDmlEntity(DMLTypeEnums::InsertOrUpdate, note);
    EXPECT_EQ(run(), "0 done");
    EXPECT_EQ(server.received.first().text("sqlId"), "insert_note_trx");
    // A column that the server fills carries its expression after a '+' and has no value. The
    // empty body and the open mark are left out, while 0 and false are sent.
    EXPECT_EQ(columnsSent(0), "rawid+SEQ_note_trx.nextval= title=KITE words=0 done=false kind=N create_dt+sysdate=");
    EXPECT_EQ(note.createDate, clock.now());
}

TEST_F(DMLExecutorTest, TheFirstFailureEndsTheRunAndARefusedRowCanBeInsertedAnew)
{
    // The first write succeeds and the second reports no row, which counts as a failure. The third
    // is not sent, so the server has received two requests.
    counts = {1, 0};
    Note first, second, third;
    second.rawid = "12";
    for (Note *note : {&first, &second, &third})
        executor.addDmlEntity(DMLTypeEnums::Insert, *note, {"rawid"});
    EXPECT_EQ(run(), "0 failed");
    EXPECT_EQ(server.received.size(), 2);
    EXPECT_EQ(columnsSent(1), "rawid=12");
    // The refused insert has cleared the rawid "12". A new item for the same note therefore asks
    // for the next number of the sequence.
    EXPECT_EQ(DMLItem(DMLTypeEnums::Insert, second, {"rawid"}).makeDataColumns().keys(),
        QVariantList({"rawid+SEQ_note_trx.nextval"}));
}

TEST_F(DMLExecutorTest, InsideATransactionTheWritesGoAsOne)
{
    Note first, second;
    first.rawid = "1";
    executor.addDmlEntity(DMLTypeEnums::Update, first);
    executor.addDmlEntity(DMLTypeEnums::Insert, second);
    // From here the writes are gathered. execute() reports nothing, and transactionEnd() sends
    // both as jobs of one message.
    SQLExecutor::getInstance().transactionStart();
    executor.execute();
    EXPECT_TRUE(results.isEmpty());
    SQLExecutor::getInstance().transactionEnd();
    waitUntil([this] { return !results.isEmpty(); });
    // One result stands for both writes, at position 1, the index of the second.
    EXPECT_EQ(results, QStringList("1 done"));
    EXPECT_EQ(server.received.first().getCmd(), "transaction");
    EXPECT_EQ(server.received.first().get("jobs").toList().size(), 2);
}

TEST_F(DMLExecutorTest, ARunWithNothingToWriteSucceedsAndDeletingIsRefused)
{
    EXPECT_EQ(run(), "-1 done");
    DMLExecutor deleting([this](int, bool success) { results.append(success ? "deleted" : "refused"); });
    Note note;
    deleting.addDmlEntity(DMLTypeEnums::Delete, note);
    deleting.execute();
    // Read without waiting: the refusal is reported during execute(), since nothing is sent to the
    // server.
    EXPECT_EQ(results.last(), "refused");
}

TEST(DMLEntitySetterTest, ARowFillsTheColumnsThatItHasByTheirKinds)
{
    Note note;
    note.body = "kept";
    LinkedHashMap<> row;
    // Column names are matched in lower case but the keys of a row as they stand: "title" finds
    // the column Title, and "BODY" finds nothing, so body keeps its text.
    row.put("title", "sun");
    // The kind of the field decides the conversion: "12.9" is cut to 12 for a whole number, "y"
    // becomes true, and an empty text turns the open mark into 0.
    row.put("words", "12.9");
    row.put("done", "y");
    row.put("mark", "");
    row.put("BODY", "of another case");
    row.put("kind", "X");
    row.put("create_dt", "2026-03-02 08:00:00");
    DMLEntitySetter::setPropertyValue(note, row);
    EXPECT_EQ(note.title(), "SUN");
    EXPECT_EQ(note.words, 12);
    EXPECT_TRUE(note.isDone);
    EXPECT_EQ(note.mark, 0);
    EXPECT_EQ(note.body, "kept");
    EXPECT_EQ(note.kind, "N");
    EXPECT_EQ(note.createDate, QDateTime(QDate(2026, 3, 2), QTime(8, 0)));
}
