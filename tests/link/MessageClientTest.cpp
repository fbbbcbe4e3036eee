#include "foundation/Log2File.h"
#include "link/KXClassClient.h"
#include "link/KXMessageUtil.h"
#include "support/MovedClock.h"
#include "support/ScriptedServer.h"

#include <QCoreApplication>
#include <QNetworkProxy>

#include <gtest/gtest.h>

namespace
{

struct MessageClientTest : testing::Test {
    MessageClientTest()
    {
        dispatcher.listen(MessageClient::SOCKET_DATA, &dispatcher, [this](CustomEvent &event) {
            const KXMessage message = MessageClient::messageOf(event);
            heard.append(message.getCmd() == "disconnect" ? "disconnect " + message.text("error").section('\n', 0, 0)
                                                          : message.getCmd());
            if (onEvent)
                onEvent(message);
        });
    }

    EventDispatcher dispatcher;
    QStringList heard;
    std::function<void(const KXMessage &)> onEvent;
};

QByteArray header(qint32 bodyLength)
{
    QByteArray bytes(4, '\0');
    qToBigEndian(bodyLength, bytes.data());
    return bytes;
}

} // namespace

TEST_F(MessageClientTest, CutsTheStreamIntoMessagesWhereverItBreaks)
{
    ScriptedServer server({}, false);
    MessageClient client("127.0.0.1", server.serverPort(), &dispatcher);
    client.connect();
    ASSERT_TRUE(waitUntil([&] { return !server.connections.isEmpty(); }));
    KXMessage second("second");
    second.put("text", QString(100'000, u'가'));
    const QByteArray stream = KXMessageUtil::greeting() + KXMessageUtil::greeting() + KXMessage("first").getBytes()
        + second.getBytes() + KXMessage("third").getBytes();
    qsizetype sent = 0;
    for (qsizetype piece = 1; sent < stream.size(); sent += piece, piece = piece * 3) {
        server.connections.first()->write(stream.mid(sent, piece));
        server.connections.first()->flush();
        QCoreApplication::processEvents();
    }
    EXPECT_TRUE(waitUntil([&] { return heard.size() == 4; }));
    EXPECT_EQ(heard, QStringList({"connected", "first", "second", "third"}));
    server.connections.first()->close();
    EXPECT_TRUE(waitUntil([&] { return heard.size() == 5; }));
    EXPECT_EQ(heard.last(), "disconnect 0");
    EXPECT_EQ(MessageClient::MAX_SOCKET_COUNT, 0);
}

TEST_F(MessageClientTest, GoesPastTheWebProxyOfItsDevice)
{
    QNetworkProxy::setApplicationProxy({QNetworkProxy::HttpProxy, "127.0.0.1", 1});
    ScriptedServer server;
    MessageClient client("0.0.0.0", server.serverPort(), &dispatcher); // a proxy is never asked for 127.0.0.1
    client.connect();
    ASSERT_TRUE(waitUntil([&] { return !heard.isEmpty(); }));
    EXPECT_EQ(heard, QStringList("connected"));
}

TEST_F(MessageClientTest, AFrameOutsideTheLimitsEndsTheConnection)
{
    const struct {
        qint32 bodyLength;
        const char *error;
    } cases[]{{16'777'213, "disconnect packet size over : 16777217"}, {-1, "disconnect packet size over : 3"},
        {3, "disconnect unreadable frame"}};
    for (const auto &example : cases) {
        heard.clear();
        ScriptedServer server({}, false);
        MessageClient client("127.0.0.1", server.serverPort(), &dispatcher);
        client.connect();
        ASSERT_TRUE(waitUntil([&] { return !server.connections.isEmpty(); }));
        server.connections.first()->write(header(example.bodyLength) + "abc");
        EXPECT_TRUE(waitUntil([&] { return !heard.isEmpty(); }));
        EXPECT_EQ(heard, QStringList(example.error));
    }
}

TEST_F(MessageClientTest, AServerCannotSpeakAsTheClientItself)
{
    for (const char *cmd : {"connected", "disconnect"}) {
        heard.clear();
        ScriptedServer server([&](QTcpSocket &socket, const KXMessage &) {
            socket.write(KXMessage(cmd).getBytes() + KXMessage(cmd).getBytes());
        });
        MessageClient client("127.0.0.1", server.serverPort(), &dispatcher);
        onEvent = [&](const KXMessage &message) {
            if (message.getCmd() == "connected")
                client.send(KXMessage("ask"));
        };
        client.connect();
        EXPECT_TRUE(waitUntil([&] { return heard.size() == 2; }));
        EXPECT_EQ(heard, QStringList({"connected", QString("disconnect only the client itself reports ") + cmd}));
        EXPECT_EQ(server.received.size(), 1);
    }
}

TEST_F(MessageClientTest, ClosingInsideTheHandlerOfAReplyBringsExactlyOneEnd)
{
    ScriptedServer server([](QTcpSocket &socket, const KXMessage &message) {
        socket.write(message.getBytes() + KXMessage("late").getBytes());
    });
    KXClassClient client("127.0.0.1", server.serverPort(), &dispatcher);
    onEvent = [&](const KXMessage &message) {
        if (message.getCmd() == "connected")
            client.joinGroup("g", "u", "n", "S");
        else if (message.getCmd() == "joinGroup")
            client.disconnect();
    };
    client.connect();
    EXPECT_EQ(MessageClient::MAX_SOCKET_COUNT, 1);
    EXPECT_TRUE(waitUntil([&] { return heard.size() == 3; }));
    EXPECT_EQ(heard, QStringList({"connected", "joinGroup", "disconnect the socket is closed"}));
    EXPECT_EQ(MessageClient::MAX_SOCKET_COUNT, 0);
    EXPECT_EQ(server.received.first().getArgs().keys(),
        QVariantList({"group_id", "user_id", "user_name", "user_type", "lobby_id", "group_name"}));
    client.leaveGroup();
    EXPECT_EQ(heard.size(), 4);
}

TEST_F(MessageClientTest, TheOwnerMayDeleteTheClientInsideEachOfItsEvents)
{
    ScriptedServer server([](QTcpSocket &socket, const KXMessage &message) {
        if (message.getCmd() == "ask")
            socket.write(message.getBytes());
        else
            socket.close();
    });
    for (const char *last : {"connected", "ask", "disconnect"}) {
        auto client = std::make_unique<MessageClient>("127.0.0.1", server.serverPort(), &dispatcher);
        onEvent = [&](const KXMessage &message) {
            if (message.getCmd() != last)
                return client->send(KXMessage(message.getCmd() == "connected" ? "ask" : "close"));
            const QPointer<QObject> socket = client->findChild<QTcpSocket *>();
            const bool isClosed = !socket;
            client.reset();
            EXPECT_TRUE(socket || isClosed) << "it is still reporting " << last;
        };
        client->connect();
        EXPECT_TRUE(waitUntil([&] { return !client; })) << last;
        EXPECT_EQ(MessageClient::MAX_SOCKET_COUNT, 0);
    }
}

TEST_F(MessageClientTest, NoMoreSocketsThanTheLimit)
{
    ScriptedServer server;
    std::vector<std::unique_ptr<MessageClient>> clients;
    for (int i = 0; i <= MessageClient::MAX_SOCKET_LIMIT; ++i) {
        clients.push_back(std::make_unique<MessageClient>("127.0.0.1", server.serverPort(), &dispatcher));
        EXPECT_TRUE(heard.isEmpty());
        clients.back()->connect();
    }
    EXPECT_EQ(heard, QStringList("disconnect MAX_SOCKET_LIMIT_ERROR"));
    EXPECT_EQ(MessageClient::MAX_SOCKET_COUNT, MessageClient::MAX_SOCKET_LIMIT);
}

TEST_F(MessageClientTest, ASilentServerIsGivenUp)
{
    MovedClock clock;
    clock.serverIsSilent = true;
    ScriptedServer mute({}, false);
    MessageClient ungreeted("127.0.0.1", mute.serverPort(), &dispatcher);
    ungreeted.connect();
    clock.advance(29'999);
    EXPECT_TRUE(heard.isEmpty());
    clock.advance(1);
    EXPECT_EQ(heard, QStringList("disconnect SOCKET_TIMEOUT_ERROR"));

    heard.clear();
    ScriptedServer server;
    MessageClient idle("127.0.0.1", server.serverPort(), &dispatcher, 15'000);
    idle.connect();
    ASSERT_TRUE(waitUntil([&] { return idle.isConnected(); }));
    clock.advance(10'000);
    idle.send(KXMessage("ping"));
    clock.advance(15'000);
    EXPECT_EQ(heard, QStringList("connected"));
    clock.advance(1000);
    EXPECT_EQ(heard, QStringList({"connected", "disconnect SOCKET_TIMEOUT_ERROR"}));
}

TEST_F(MessageClientTest, AServerThatClosesForWantOfRoomIsAskedAgain)
{
    MovedClock clock;
    clock.serverIsSilent = true;
    for (const QString end : {"connected", "disconnect SOCKET_TIMEOUT_ERROR", "disconnect 0"}) {
        heard.clear();
        ScriptedServer server({}, false);
        QObject::connect(&server, &QTcpServer::newConnection, [&] {
            if (server.mostGreeted == 0)
                server.connections.last()->disconnectFromHost();
        });
        MessageClient client("127.0.0.1", server.serverPort(), &dispatcher);
        client.connect();
        const auto *socket = client.findChild<QTcpSocket *>();
        for (int attempt = 1; attempt <= 3; ++attempt) {
            ASSERT_TRUE(waitUntil([&] {
                return server.connections.size() == attempt && socket->state() == QAbstractSocket::UnconnectedState;
            }));
            if (attempt < 3)
                clock.advance(500);
        }
        EXPECT_EQ(heard, QStringList());
        if (end == "connected")
            server.mostGreeted = 4;
        else if (end == "disconnect 0")
            server.close();
        clock.advance(end.contains("TIMEOUT") ? 29'000 : 500);
        EXPECT_TRUE(waitUntil([&] { return !heard.isEmpty(); }));
        EXPECT_EQ(heard, QStringList(end));
    }
}

TEST_F(MessageClientTest, AMistakeOfWhoeverHearsTheNewsIsLogged)
{
    QStringList log;
    Log2File::getInstance().logWriteEventDispatcher().listen(
        LogWriteEvent::LOG_WRITE, &dispatcher, [&](const LogWriteEvent &event) { log = event.acLogData; });
    const ScriptedServer server;
    MessageClient client("127.0.0.1", server.serverPort(), &dispatcher);
    onEvent = [](const KXMessage &message) {
        if (message.getCmd() == "connected")
            throw std::runtime_error("no such page");
    };
    client.connect();
    EXPECT_TRUE(waitUntil([&] { return heard.size() == 2; }));
    EXPECT_EQ(heard.last(), "disconnect no such page");
    EXPECT_EQ(log.filter("no such page").size(), 1);
}

TEST_F(MessageClientTest, WhatStillComesIsWaitedForUnlessItOnlyDrips)
{
    MovedClock clock;
    KXMessage reply("reply");
    reply.put("text", QString(4000, 'x'));
    const struct {
        qsizetype bytesInTenSeconds;
        QString end;
    } cases[]{{1100, "reply"}, {400, "disconnect SOCKET_TIMEOUT_ERROR"}};
    for (const auto &example : cases) {
        heard.clear();
        clock.serverIsSilent = false;
        ScriptedServer server;
        MessageClient client("127.0.0.1", server.serverPort(), &dispatcher, 15'000);
        client.connect();
        ASSERT_TRUE(waitUntil([&] { return client.isConnected(); }));
        clock.serverIsSilent = true;
        for (QByteArray unsent = reply.getBytes(); !unsent.isEmpty() && heard.size() == 1;) {
            server.connections.first()->write(unsent.left(example.bytesInTenSeconds));
            server.connections.first()->flush();
            unsent.remove(0, example.bytesInTenSeconds);
            clock.advance(10'000);
        }
        EXPECT_EQ(heard.value(1), example.end);
    }
}
