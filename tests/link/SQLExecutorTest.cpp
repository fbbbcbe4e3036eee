#include "link/SQLExecutor.h"
#include "support/MovedClock.h"
#include "support/ScriptedServer.h"

#include <gtest/gtest.h>

namespace
{

struct SQLExecutorTest : testing::Test {
    QueryCallback note()
    {
        return {&owner, [this](const QueryResultEntity &result) {
                    results.append(QStringLiteral("%1 %2").arg(result.sqlId).arg(result.count));
                }};
    }
    void use(const ScriptedServer &server) { executor.setServerInfo({"127.0.0.1", server.serverPort()}); }

    SQLExecutor &executor = SQLExecutor::getInstance();
    QObject owner;
    QStringList results;
};

KXMessage reply(const KXMessage &request, const QVariant &rows = {})
{
    KXMessage reply(request.getCmd());
    reply.put("sqlId", request.get("sqlId"));
    reply.put(request.getCmd() == "select" ? "rowset" : "count", rows.isValid() ? rows : QVariant("0"));
    return reply;
}

QVariantList oneRow(const QString &label, const QVariant &value)
{
    LinkedHashMap<> row;
    row.put(label, value);
    return {QVariant::fromValue(row)};
}

} // namespace

TEST_F(SQLExecutorTest, AThousandSelectsAtOnceAreAllAnsweredOnAFewConnections)
{
    int mostAtOnce = 0;
    ScriptedServer server([&](QTcpSocket &socket, const KXMessage &request) {
        mostAtOnce = std::max(mostAtOnce, MessageClient::MAX_SOCKET_COUNT);
        socket.write(reply(request, oneRow("n", request.get("dataList").toList().first())).getBytes());
    });
    use(server);
    QSet<QString> rows;
    int calls = 0;
    for (int i = 0; i < 1000; ++i) {
        executor.select({&owner,
                            [&](const QueryResultEntity &result) {
                                ++calls;
                                rows.insert(result.text("n"));
                            }},
            "select", "select ? from dual", {i});
    }
    EXPECT_TRUE(waitUntil([&] { return calls == 1000; }));
    EXPECT_EQ(rows.size(), 1000);
    EXPECT_LE(mostAtOnce, SQLExecutor::MostConnections);
    EXPECT_EQ(MessageClient::MAX_SOCKET_COUNT, 0);
}

TEST_F(SQLExecutorTest, WithoutAUsableReplyTheCallbackGetsMinusOne)
{
    executor.select(note(), "early", "select 1");
    EXPECT_EQ(results, QStringList("early -1"));

    ScriptedServer server([](QTcpSocket &socket, const KXMessage &request) {
        KXMessage warning("warn");
        warning.put("message", "slow");
        const QString id = request.text("sqlId");
        KXMessage update("update");
        update.put("count", 1);
        if (id == "otherCommand")
            socket.write(update.getBytes());
        else if (id == "zero")
            socket.write(warning.getBytes() + reply(request).getBytes());
        else if (id == "noRows")
            socket.write(reply(request).getBytes());
        else
            socket.close();
    });
    use(server);
    executor.insert(note(), "zero", "t", {});
    executor.select(note(), "noRows", "select 1");
    executor.select(note(), "otherCommand", "select 1");
    executor.del(note(), "closed", "t", "where a = ? ", {1});
    EXPECT_TRUE(waitUntil([&] { return results.size() == 5; }));
    results.sort();
    EXPECT_EQ(results, QStringList({"closed -1", "early -1", "noRows -1", "otherCommand -1", "zero 0"}));
}

TEST_F(SQLExecutorTest, ASilentServerCostsTheCallerHalfAMinute)
{
    MovedClock clock;
    ScriptedServer server([](QTcpSocket &, const KXMessage &) {});
    use(server);
    executor.select(note(), "s", "select 1");
    ASSERT_TRUE(waitUntil([&] { return !server.received.isEmpty(); }));
    clock.serverIsSilent = true;
    clock.advance(30'000);
    EXPECT_TRUE(results.isEmpty());
    clock.advance(1'000);
    EXPECT_EQ(results, QStringList("s -1"));
}

TEST_F(SQLExecutorTest, OtherMessagesInPlaceOfTheReplyHoldNobody)
{
    MovedClock clock;
    ScriptedServer server([](QTcpSocket &, const KXMessage &) {});
    use(server);
    executor.select(note(), "s", "select 1");
    ASSERT_TRUE(waitUntil([&] { return !server.received.isEmpty(); }));
    clock.serverIsSilent = true;
    KXMessage other("warn");
    other.put("message", QString(2000, 'x'));
    for (int passed = 0; results.isEmpty() && passed < 60'000; passed += 300) {
        server.connections.first()->write(other.getBytes());
        server.connections.first()->flush();
        clock.advance(300);
    }
    EXPECT_EQ(results, QStringList("s -1"));
}

TEST_F(SQLExecutorTest, ALargeSaveIsGivenTheTimeThatItNeedsOnASlowLine)
{
    MovedClock clock;
    ScriptedServer server([](QTcpSocket &, const KXMessage &) {});
    use(server);
    LinkedHashMap<> row;
    row.put("study", QString(200'000, 'x'));
    executor.insert(note(), "i", "t", row);
    ASSERT_TRUE(waitUntil([&] { return !server.received.isEmpty(); }));
    clock.serverIsSilent = true;
    clock.advance(100'000); // at 2 KB/s
    EXPECT_TRUE(results.isEmpty());
    server.connections.first()->write(reply(server.received.first(), "1").getBytes());
    EXPECT_TRUE(waitUntil([&] { return !results.isEmpty(); }));
    EXPECT_EQ(results, QStringList("i 1"));
}

TEST_F(SQLExecutorTest, ABatchIsOneTransactionThatAnswersToItsLastJob)
{
    QString confirmed = "insert2TRANSACTION";
    ScriptedServer server([&](QTcpSocket &socket, const KXMessage &request) {
        KXMessage reply(request.getCmd());
        reply.put("sqlId", confirmed);
        socket.write(reply.getBytes());
        socket.disconnectFromHost();
    });
    use(server);
    const auto batch = [&] {
        executor.transactionStart();
        for (int i = 0; i < 3; ++i)
            executor.insert(note(), "insert", "t", {});
        executor.transactionEnd();
    };
    executor.transactionStart();
    executor.transactionEnd();
    batch();
    EXPECT_TRUE(waitUntil([&] { return results.size() == 1; }));
    confirmed = "somebody else";
    batch();
    EXPECT_TRUE(waitUntil([&] { return results.size() == 2; }));
    EXPECT_EQ(results, QStringList({"insert2TRANSACTION 1", "insert2 -1"}));

    ASSERT_EQ(server.received.size(), 2);
    QStringList jobs;
    for (const QVariant &job : server.received.first().get("jobs").toList())
        jobs.append(job.value<KXMessage>().getCmd() + " " + job.value<KXMessage>().text("sqlId"));
    EXPECT_EQ(jobs, QStringList({"insert insert", "insert insert1", "insert insert2"}));
}

TEST_F(SQLExecutorTest, ACallerThatHasGoneIsNotCalled)
{
    ScriptedServer server(
        [](QTcpSocket &socket, const KXMessage &request) { socket.write(reply(request).getBytes()); });
    use(server);
    auto caller = std::make_unique<QObject>();
    executor.insert({caller.get(), [this](const QueryResultEntity &) { results.append("called"); }}, "i", "t", {});
    executor.insert(note(), "after", "t", {});
    caller.reset();
    EXPECT_TRUE(waitUntil([&] { return !results.isEmpty() && MessageClient::MAX_SOCKET_COUNT == 0; }));
    EXPECT_EQ(results, QStringList("after 0"));
}
