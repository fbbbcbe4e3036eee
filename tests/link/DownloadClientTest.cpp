#include "link/DownloadClient.h"
#include "link/IncomingFile.h"
#include "support/FileServer.h"
#include "support/MovedClock.h"

#include <QDir>
#include <QTemporaryDir>

#include <gtest/gtest.h>

namespace
{

struct DownloadClientTest : testing::Test {
    DownloadClientTest()
    {
        dispatcher.listen(FrameClient::SOCKET_DATA, &dispatcher, [this](CustomEvent &event) {
            const KXMessage report = FrameClient::messageOf(event);
            if (report.getCmd() == "connected" && client)
                client->execute();
            if (report.getCmd() != "debug")
                heard.append((report.getCmd() + " " + report.text("error").section('\n', 0, 0)).trimmed());
        });
    }

    void fetch(const ScriptedServer &server, int priority = Thread::URGENT_PRIORITY)
    {
        heard.clear();
        client = std::make_unique<DownloadClient>("127.0.0.1", server.serverPort(), &dispatcher, priority, 2, 15'000);
        client->enqueue("job", {DownloadClient::request("/a", folder.filePath("a"))});
        client->connect();
    }

    QStringList files() const { return QDir(folder.path()).entryList(QDir::Files); }

    QTemporaryDir folder;
    EventDispatcher dispatcher;
    std::unique_ptr<DownloadClient> client;
    QStringList heard;
};

KXMessage reply(const QVariant &fileLength)
{
    KXMessage reply("download");
    reply.put("fileLength", fileLength);
    return reply;
}

} // namespace

TEST_F(DownloadClientTest, AReplyThatBreaksTheRulesLeavesTheTargetAsItWas)
{
    QFile target(folder.filePath("a"));
    ASSERT_TRUE(target.open(QIODevice::WriteOnly));
    target.write("old");
    target.close();
    const struct {
        QByteArray reply;
        QString error;
    } cases[]{{reply(-5).getBytes() + "12345", "unusable download reply"},
        {reply("many").getBytes(), "unusable download reply"},
        {reply(1LL << 60).getBytes() + "12345", "file size over : 1152921504606846976"},
        {QByteArray::fromHex("000ffffd"), "packet size over : 1048577"},
        {QByteArray::fromHex("ffffffff"), "packet size over : 3"}};
    for (const auto &example : cases) {
        const ScriptedServer server([&](QTcpSocket &socket, const KXMessage &) { socket.write(example.reply); });
        fetch(server);
        ASSERT_TRUE(waitUntil([this] { return heard.size() == 4; }));
        EXPECT_EQ(heard,
            QStringList(
                {"connected", "disconnect_retry " + example.error, "connected", "disconnect " + example.error}));
        EXPECT_EQ(files(), QStringList("a"));
        EXPECT_EQ(QFileInfo(target).size(), 3);
    }
}

TEST_F(DownloadClientTest, AnEmptyFileReplacesItsTarget)
{
    const ScriptedServer server([](QTcpSocket &socket, const KXMessage &) { socket.write(reply(0).getBytes()); });
    fetch(server);
    ASSERT_TRUE(waitUntil([this] { return heard.size() == 3; }));
    EXPECT_EQ(heard, QStringList({"connected", "job_finished", "queue_finished"}));
    EXPECT_EQ(files(), QStringList("a"));
}

TEST_F(DownloadClientTest, APatientClientReadsAtItsTurns)
{
    const FileServer server;
    fetch(server, Thread::HIGH_PRIORITY);
    ASSERT_TRUE(waitUntil([this] { return heard.size() == 3; }));
    EXPECT_EQ(heard, QStringList({"connected", "job_finished", "queue_finished"}));
    EXPECT_EQ(QFileInfo(folder.filePath("a")).size(), FileServer::contentOf("/a").size());
}

TEST_F(DownloadClientTest, ASilentServerIsTriedAgainAndThenGivenUp)
{
    MovedClock clock;
    clock.serverIsSilent = true;
    const ScriptedServer mute({}, false);
    fetch(mute);
    clock.advance(30'000);
    EXPECT_EQ(heard, QStringList("disconnect SOCKET_TIMEOUT_ERROR"));

    const ScriptedServer server;
    fetch(server);
    ASSERT_TRUE(waitUntil([&] { return server.received.size() == 1; }));
    clock.advance(17'000);
    ASSERT_TRUE(waitUntil([&] { return server.received.size() == 2; }));
    EXPECT_TRUE(client->isExecuting());
    clock.advance(17'000);
    EXPECT_FALSE(client->isExecuting());
    EXPECT_EQ(heard.count("disconnect SOCKET_TIMEOUT_ERROR"), 2);
}

TEST(IncomingFile, WhatTheDeviceCantKeepIsNoFaultOfTheFile)
{
    const QTemporaryDir folder;
    const QString sound = folder.filePath("sound.mp3");
    QFile::link("/proc/self/mem", sound + "_temp"); // where every write ends in an error of the device
    IncomingFile file(sound);
    try {
        file.write("sound");
        FAIL();
    } catch (const std::runtime_error &error) {
        EXPECT_EQ(error.what(), DeviceFullError);
    }
}
