#include "link/SQLExecutor.h"
#include "server/Database.h"
#include "support/MovedClock.h"

#include <QProcess>
#include <QRegularExpression>
#include <QTemporaryDir>

#include <gtest/gtest.h>

namespace
{

struct ClassServerProgram : testing::Test {
    void start()
    {
        program.start(CLASSSERVER, {"--port", "0", "--data", folder.filePath("academy")});
        ASSERT_TRUE(waitUntil([this] { return program.canReadLine() || program.state() == QProcess::NotRunning; }));
        const QString line = program.readLine();
        const auto match = QRegularExpression("^listening on 127\\.0\\.0\\.1:(\\d+)\n$").match(line);
        ASSERT_TRUE(match.hasMatch()) << qPrintable(line);
        SQLExecutor::getInstance().setServerInfo({"127.0.0.1", match.captured(1).toUShort()});
    }

    ~ClassServerProgram() override
    {
        program.kill();
        program.waitForFinished();
    }

    QTemporaryDir folder;
    QProcess program;
};

/// True while another connection is in the middle of a transaction.
bool isBeingWritten(Database &database)
{
    try {
        const Transaction transaction(database);
        return false;
    } catch (const Refusal &) {
        return true;
    }
}

} // namespace

TEST_F(ClassServerProgram, SaysOneLineAndEndsCleanlyWhenAsked)
{
    start();
    program.terminate();
    EXPECT_TRUE(program.waitForFinished());
    EXPECT_EQ(program.exitStatus(), QProcess::NormalExit);
    EXPECT_EQ(program.exitCode(), 0);
    EXPECT_EQ(program.readAllStandardOutput(), "");
}

TEST_F(ClassServerProgram, KilledInTheMiddleOfATransactionLeavesNothingOfIt)
{
    start();
    LinkedHashMap<> note;
    note.put("RAWID+SEQ_USER_WORD_NOTE_TRX.NEXTVAL", "");
    note.put("WORD_EN", "hare");
    // as many rows as this to count take all the time that the server gives a request
    const QString endless = "where (select count(*) from CODE_MST a, CODE_MST b, CODE_MST c, CODE_MST d, CODE_MST e,"
                            " CODE_MST f) = 0";
    QObject owner;
    QList<double> counts;
    const auto write = [&] {
        SQLExecutor &executor = SQLExecutor::getInstance();
        counts.clear();
        executor.transactionStart();
        executor.insert({}, "insert", "USER_WORD_NOTE_TRX", note);
        executor.del({&owner, [&](const QueryResultEntity &result) { counts.append(result.count); }}, "delete",
            "USER_MST", endless, {});
        executor.transactionEnd();
    };

    Database database(folder.filePath("academy/academy.db"), Database::Access::ReadWrite);
    database.run("pragma busy_timeout = 0");
    write();
    ASSERT_TRUE(waitUntil([&] {
        if (!counts.isEmpty())
            write();
        return isBeingWritten(database);
    }));
    program.kill();
    ASSERT_TRUE(waitUntil([&] { return !counts.isEmpty() && program.state() == QProcess::NotRunning; }));
    EXPECT_EQ(counts, QList<double>{-1});

    Statement notes(database, "select count(*) from USER_WORD_NOTE_TRX");
    ASSERT_TRUE(notes.next());
    EXPECT_EQ(notes.text(0), "0");
    start(); // and the next start finds everything in order
}
