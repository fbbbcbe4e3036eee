/*
 * Files are sent through a CloudManager to a real RecordServer on this machine, and what the
 * manager reports is compared as plain text. The fixture turns each event into one line of heard,
 * so the order of events can be tested as well as their content. Calls return before their work is
 * done, and hears() turns the event loop until a given line has come. Two tests also use a
 * FileClient directly, for files that come back and for files that were not requested.
 */
#include "link/CloudManager.h"
#include "server/RecordServer.h"
#include "support/MovedClock.h"
#include "support/ScriptedServer.h"

#include <QDir>
#include <QTemporaryDir>

#include <gtest/gtest.h>

namespace
{

struct CloudManagerTest : testing::Test {
    CloudManagerTest()
    {
        // A line holds the kind, the last part of the job id and the first line of the message.
        // With an empty id two blanks remain, as in "EXIST_FILE  true". Upload progress is left
        // out, because it would put further lines between those compared.
        manager.listen(CloudManagerEvent::CloudManagerEventResult, &manager, [this](CloudManagerEvent &event) {
            if (event.fileManagerEnum != CloudManagerEnum::UPLOAD_PROGRESS)
                heard.append((value(event.fileManagerEnum) + ' ' + event.jobId.section('/', -1) + ' '
                    + event.message.section('\n', 0, 0))
                                 .trimmed());
        });
    }

    QString write(const QString &name, const QByteArray &content)
    {
        QFile file(local.filePath(name));
        file.open(QIODevice::WriteOnly);
        file.write(content);
        return file.fileName();
    }
    static QByteArray contentOf(const QString &path)
    {
        // A file that cannot be opened reads as "missing", which keeps it apart from an empty one.
        QFile file(path);
        return file.open(QIODevice::ReadOnly) ? file.readAll() : QByteArray("missing");
    }
    bool hears(const QString &text)
    {
        return waitUntil([&] { return heard.contains(text); });
    }

    QTemporaryDir local;
    QTemporaryDir remote;
    // Port 0 lets the system choose a free one. The members below depend on this order: the port
    // is read from the running server, and the manager is built with it.
    std::unique_ptr<RecordServer> server =
        std::make_unique<RecordServer>(remote.filePath("records"), QHostAddress::LocalHost, quint16(0));
    const quint16 port = server->serverPort();
    CloudManager manager{{"127.0.0.1", port}, Thread::URGENT_PRIORITY};
    QStringList heard;
};

} // namespace

TEST_F(CloudManagerTest, ThreeFilesGoUpInOrderAndComeBackUnchanged)
{
    // Large enough to travel in many pieces, unlike the three bytes of a.wav and the empty c.wav.
    const QByteArray large(3'000'000, 'x');
    const QList<UploadData> files{{write("a.wav", "one"), "/data/record/today/a.wav"}, {write("b.wav", large), "b.wav"},
        {write("c.wav", {}), "deep/c.wav"}};
    manager.addJob("job", files);
    // addJob() just puts the files in the queue, and nothing is reported until jobUpload().
    EXPECT_TRUE(heard.isEmpty());
    manager.jobUpload();
    // Made while the job runs, so it is turned down at once. That is why its error stands first in
    // the list below, ahead of the start of the job.
    manager.upload(files.first().LOCAL_PATH, "refused");
    manager.existFile("/data/record/today/a.wav");
    manager.diskUsage("b.wav");
    manager.listFiles("../..");
    // the server ends a connection that asks for what is not its own
    ASSERT_TRUE(hears("ERROR  An error occurred:0"));
    // The whole list is compared, so an extra event fails too. The progress to the next file is
    // reported before the finish of the one before it, and c.wav finishes after the queue does.
    EXPECT_EQ(heard,
        QStringList({"ERROR  job running...", "UPLOAD_START job job upload start", "JOB_PROGRESS job 1/3",
            "JOB_PROGRESS job 2/3", "UPLOAD_FINISH a.wav upload complete", "JOB_PROGRESS job 3/3",
            "UPLOAD_FINISH b.wav upload complete", "JOB_FINISH job job finish", "QUEUE_FINISH job job upload complite",
            "UPLOAD_FINISH c.wav upload complete", "EXIST_FILE  true", "DISK_USAGE  3000000",
            "ERROR  An error occurred:0"}));

    EventDispatcher events;
    FileClient client("127.0.0.1", port, &events, Thread::URGENT_PRIORITY);
    int arrived = 0;
    // Each transfer is started by the end of the one before: a.wav on "connected", b.wav after the
    // first arrival and the conversion after the second. The third arrival is the converted file.
    events.listen(FrameClient::SOCKET_DATA, &events, [&](CustomEvent &event) {
        const QString cmd = FrameClient::messageOf(event).getCmd();
        if (cmd == "connected")
            client.download("/data/record/today/a.wav", local.filePath("back/a.wav"));
        // The counter goes up even when this comparison fails. At the second arrival it becomes 2
        // here, and the branch below then finds it at 2.
        if (cmd == "downloadComplete" && ++arrived == 1)
            client.download("b.wav", local.filePath("back/b.wav"));
        else if (cmd == "downloadComplete" && arrived == 2)
            client.convert(files.first().LOCAL_PATH, local.filePath("converted"));
    });
    client.connect();
    ASSERT_TRUE(waitUntil([&] { return arrived == 3; }));
    EXPECT_EQ(contentOf(local.filePath("back/a.wav")), "one");
    EXPECT_EQ(contentOf(local.filePath("back/b.wav")), large);
    EXPECT_EQ(contentOf(local.filePath("converted/converted_wav/a.wav")), "one");
}

TEST_F(CloudManagerTest, AFileThatNobodyAskedForIsRefused)
{
    // Both are replies that bring a file along, so each must be refused when the request was for
    // something else.
    for (const char *cmd : {"download", "converted_file"}) {
        // Whatever is sent to it, this server answers with a header announcing one byte, and with
        // that byte.
        const ScriptedServer pushy([cmd](QTcpSocket &socket, const KXMessage &) {
            KXMessage reply(cmd);
            reply.put("fileLength", "1");
            socket.write(reply.getBytes() + 'x');
        });
        EventDispatcher events;
        FileClient client("127.0.0.1", pushy.serverPort(), &events, Thread::URGENT_PRIORITY);
        // Starts as "connected", so the wait below cannot end before a different message has
        // arrived.
        KXMessage last("connected");
        events.listen(FrameClient::SOCKET_DATA, &events, [&](CustomEvent &event) {
            last = FrameClient::messageOf(event);
            if (last.getCmd() == "connected")
                client.send(KXMessage("score"));
        });
        client.connect();
        ASSERT_TRUE(waitUntil([&] { return last.getCmd() != "connected"; }));
        EXPECT_EQ(last.text("error"), "a file that nobody asked for") << cmd;
    }
}

TEST_F(CloudManagerTest, AFileThatChangesOnItsWayNeverPassesForAnotherLength)
{
    QFile file(write("a", QByteArray(3'000'000, 'x')));
    qint64 newSize = 4'000'000;
    // Changes the file in the middle of its upload. newSize is captured by reference, so the later
    // assignment changes what the second upload meets.
    manager.listen(CloudManagerEvent::CloudManagerEventResult, &manager, [&](CloudManagerEvent &event) {
        if (event.fileManagerEnum == CloudManagerEnum::UPLOAD_PROGRESS)
            file.resize(newSize);
    });
    manager.upload(file.fileName(), "a");
    manager.diskUsage("a");
    // The file grew to 4,000,000 bytes on its way, yet the server holds the 3,000,000 it had at
    // the start.
    ASSERT_TRUE(hears("DISK_USAGE  3000000"));
    newSize = 100;
    manager.upload(file.fileName(), "b");
    ASSERT_TRUE(hears("ERROR  An error occurred:" + file.fileName() + " became shorter"));
    EXPECT_EQ(heard.count("UPLOAD_FINISH a upload complete"), 1);
}

TEST_F(CloudManagerTest, AfterAFailureTheQueueIsKeptAndGoesUpAtTheNextCall)
{
    manager.addJob("job", {{write("a", "one"), "a"}});
    // The same id a second time is turned down, and this is reported before any upload. It is
    // therefore the first line heard.
    manager.addJob("job", {{write("a", "one"), "a"}});
    manager.addJob("other", {{local.filePath("missing"), "a"}});
    server.reset();
    manager.jobUpload();
    ASSERT_TRUE(hears("ERROR  An error occurred:0"));
    // The manager keeps its address, so the new server has to take the same port, and it uses the
    // same directory. The second jobUpload() gets no files, so what it sends comes from the kept
    // queue.
    server = std::make_unique<RecordServer>(remote.filePath("records"), QHostAddress::LocalHost, port);
    manager.jobUpload();
    ASSERT_TRUE(hears("UPLOAD_FINISH a upload complete"));
    EXPECT_EQ(heard.first(), "ERROR job duplicat jobId");
    // Polled instead of read once, so the test does not rely on the server having written the file
    // when the client reports its finish.
    EXPECT_TRUE(waitUntil([this] { return contentOf(server->pathOf("a")) == "one"; }));
}

TEST_F(CloudManagerTest, TheConnectionClosesThreeSecondsAfterTheLastAnswer)
{
    MovedClock clock;
    manager.existFile("a");
    ASSERT_TRUE(hears("EXIST_FILE  false"));
    // One millisecond short of the three seconds nothing more may be heard, and the next
    // millisecond brings the disconnect.
    clock.advance(2999);
    EXPECT_EQ(heard.size(), 1);
    clock.advance(1);
    EXPECT_EQ(heard.last(), "DISCONNECT  ________ disconnect");
    // A closed connection is opened again by the next request, without any call to connect.
    manager.existFile("a");
    EXPECT_TRUE(waitUntil([this] { return heard.count("EXIST_FILE  false") == 2; }));
}
