#include "downloads/DownloadManager.h"
#include "foundation/AppDirInfoExtend.h"
#include "support/FileServer.h"
#include "support/MovedClock.h"

#include <QDir>
#include <QFile>

#include <gtest/gtest.h>

#include <algorithm>

namespace
{

DownloadData file(const QString &name, const QString &version = {}, bool overwrite = false)
{
    return {"/s/" + name, AppDirInfoExtend::instance().clientData() + "/" + name, overwrite, version};
}

QByteArray onDevice(const QString &name)
{
    QFile content(file(name).LOCAL_PATH);
    return content.open(QIODevice::ReadOnly) ? content.readAll() : QByteArray("missing");
}

void putOnDevice(const QString &name, const QByteArray &content)
{
    QDir().mkpath(AppDirInfoExtend::instance().clientData());
    QFile target(file(name).LOCAL_PATH);
    ASSERT_TRUE(target.open(QIODevice::WriteOnly));
    target.write(content);
}

struct DownloadManagerTest : testing::Test {
    DownloadManagerTest()
    {
        manager.listen(DownloadEvent::DownLoadEventResult, &manager, [this](DownloadEvent &event) {
            if (onEvent)
                onEvent(event);
            if (event.downloadEnum != DownloadEnum::PROGRESS)
                heard.append((value(event.downloadEnum) + " " + event.jobId).trimmed());
            else if (event.read == event.length && event.read != "-1")
                heard.append(
                    QString("%1 of %2: %3").arg(event.completeCount).arg(event.totalCount).arg(event.fileName));
        });
    }

    bool fetch(const QString &jobId, const QList<DownloadData> &files)
    {
        heard.clear();
        server.asked.clear();
        manager.AddJob(jobId, files);
        manager.DownloadStart();
        return waitUntil([this] { return heard.contains("DISCONNECT") || heard.contains("QUEUE_FINISH"); });
    }

    /// How many connections stand.
    qsizetype connected() const
    {
        return std::ranges::count_if(server.connections,
            [](const QTcpSocket *connection) { return connection->state() == QAbstractSocket::ConnectedState; });
    }

    FileServer server;
    DownloadManager manager{{"127.0.0.1", server.serverPort()}};
    QStringList heard;
    std::function<void(const DownloadEvent &)> onEvent;
};

} // namespace

TEST_F(DownloadManagerTest, FetchesWhatIsMissingAndTellsHowFarItIs)
{
    putOnDevice("b", "old");
    ASSERT_TRUE(fetch("job", {file("a"), file("b"), file("new/c")}));
    heard[3].chop(1); // either may be the last
    EXPECT_EQ(heard.first(2) + heard.mid(3),
        QStringList({"1 of 3: " + file("b").LOCAL_PATH, "CONNECT", "3 of 3: ", "JOB_FINISH job", "QUEUE_FINISH",
            "DISCONNECT"}));
    EXPECT_EQ(onDevice("new/c"), FileServer::contentOf("/s/new/c"));
    EXPECT_EQ(onDevice("b"), "old");
    ASSERT_TRUE(fetch("job", {file("a"), file("b")}));
    EXPECT_EQ(heard.mid(2), QStringList({"JOB_FINISH job", "QUEUE_FINISH"}));
    EXPECT_EQ(server.asked, QStringList());
    ASSERT_TRUE(fetch("job", {file("b", {}, true)}));
    EXPECT_EQ(onDevice("b"), FileServer::contentOf("/s/b"));
    putOnDevice("b", {});
    ASSERT_TRUE(fetch("job", {file("b")}));
    EXPECT_EQ(onDevice("b"), FileServer::contentOf("/s/b"));
}

TEST_F(DownloadManagerTest, JobsThatStartTheNextRunTogetherShareItsConnection)
{
    ASSERT_TRUE(fetch("first", {file("a")}));
    manager.AddJob("second", {file("b")});
    manager.DownloadStart();
    ASSERT_TRUE(fetch("third", {file("c")}));
    EXPECT_EQ(server.asked, QStringList({"/s/b", "/s/c"}));
    EXPECT_EQ(heard.count("CONNECT"), 1);
    EXPECT_EQ(server.connections.size(), 2);
}

TEST_F(DownloadManagerTest, OneVersionIsFetchedOnceAndMarkedWhenItIsThere)
{
    server.missing = {"/s/gone"};
    putOnDevice("gone", "old");
    ASSERT_TRUE(fetch("job", {file("a", "1"), file("gone", "1")}));
    EXPECT_TRUE(QFile::exists(file("a.ver1").LOCAL_PATH));
    EXPECT_FALSE(QFile::exists(file("gone.ver1").LOCAL_PATH));
    EXPECT_EQ(onDevice("gone"), "old");

    server.missing.clear();
    ASSERT_TRUE(fetch("job", {file("a", "1"), file("gone", "1")}));
    EXPECT_EQ(server.asked, QStringList("/s/gone"));
    ASSERT_TRUE(fetch("job", {file("a", "2"), file("gone", "1")}));
    EXPECT_EQ(server.asked, QStringList("/s/a"));
}

TEST_F(DownloadManagerTest, AFileThatCannotBeHadIsLeftOutAndTheOthersCome)
{
    server.missing = {"/s/x/1"};
    server.withoutLength = {"/s/b"};
    ASSERT_TRUE(fetch("job", {file("a"), file("b"), file("x/1"), file("y/1")}));
    EXPECT_EQ(heard.count("INFO job"), 6);
    EXPECT_EQ(heard.mid(heard.size() - 3), QStringList({"JOB_FINISH job", "QUEUE_FINISH", "DISCONNECT"}));
    server.asked.sort();
    EXPECT_EQ(server.asked, QStringList({"/s/a", "/s/b", "/s/b", "/s/b", "/s/x/1", "/s/x/1", "/s/x/1", "/s/y/1"}));
    EXPECT_EQ(manager.completeCount(), 4);
    EXPECT_EQ(onDevice("y/1"), FileServer::contentOf("/s/y/1"));
    EXPECT_TRUE(manager.hasFailed(file("x/1").LOCAL_PATH) && manager.hasFailed(file("b").LOCAL_PATH));
    EXPECT_FALSE(manager.hasFailed(file("y/1").LOCAL_PATH));
}

TEST_F(DownloadManagerTest, AFileThatIsNeverAnsweredCostsOnlyItselfAlsoAtTheNextStart)
{
    MovedClock clock;
    clock.serverIsSilent = true;
    server.unanswered = {"/s/a"};
    for (const char *another : {"b", "c"}) {
        heard.clear();
        server.asked.clear();
        manager.AddJob("job", {file("a"), file("b")});
        manager.AddJob("next job", {file(another)});
        manager.DownloadStart();
        for (int attempt = 1; attempt <= 3; ++attempt) {
            ASSERT_TRUE(waitUntil([&] { return server.asked.count("/s/a") == attempt && onDevice("b") != "missing"; }));
            clock.advance(17'000);
        }
        ASSERT_TRUE(waitUntil([this] { return heard.contains("DISCONNECT"); }));
        EXPECT_EQ(heard.filter("TIMEOUT"), QStringList());
        EXPECT_TRUE(manager.hasFailed(file("a").LOCAL_PATH));
        EXPECT_EQ(onDevice(another), FileServer::contentOf("/s/" + QString(another)));
    }
}

TEST_F(DownloadManagerTest, AServerThatOnlyGreetsIsToldOfAlsoWhereEachJobHasOneFile)
{
    MovedClock clock;
    clock.serverIsSilent = true;
    server.unanswered = {"/s/a", "/s/b", "/s/c"};
    const auto tellsOfServer = [&](const QStringList &names, int attempts) {
        heard.clear();
        server.asked.clear();
        for (const QString &name : names)
            manager.AddJob(name, {file(name)});
        manager.DownloadStart();
        for (int attempt = 1; attempt <= attempts; ++attempt) {
            EXPECT_TRUE(waitUntil([&] { return server.asked.size() == attempt; }));
            clock.advance(17'000);
        }
        EXPECT_TRUE(waitUntil([this] { return heard.contains("QUEUE_FINISH") || heard.contains("TIMEOUT"); }));
        return heard.contains("TIMEOUT");
    };
    EXPECT_FALSE(tellsOfServer({"a"}, 3));
    EXPECT_FALSE(tellsOfServer({"b"}, 3)) << "one file of a later step";
    EXPECT_TRUE(tellsOfServer({"a", "c"}, 4));
}

TEST_F(DownloadManagerTest, TheFilesOfAJobComeSideBySideAndTheNextJobWaits)
{
    server.isSilent = true;
    manager.AddJob("first", {file("a"), file("b"), file("twice"), file("twice")});
    manager.AddJob("second", {file("c")});
    manager.DownloadStart();
    ASSERT_TRUE(waitUntil([this] { return server.asked.size() == 3; }));
    EXPECT_FALSE(waitUntil([this] { return server.asked.size() > 3; }, 100));
    manager.clearProgress();
    server.speakAgain();
    ASSERT_TRUE(waitUntil([this] { return heard.contains("DISCONNECT"); }));
    EXPECT_EQ(server.asked.last(), "/s/c");
    EXPECT_EQ(server.asked.count("/s/twice"), 2);
    EXPECT_LT(heard.indexOf("JOB_FINISH first"), heard.indexOf("5 of 5: c"));
    for (const char *name : {"a", "b", "c", "twice"})
        EXPECT_EQ(onDevice(name), FileServer::contentOf("/s/" + QString(name)));
}

TEST_F(DownloadManagerTest, WhatAConnectionTheServerDoesNotTakeShouldBringComesOverTheOthers)
{
    server.isSilent = true;
    server.mostGreeted = 2;
    manager.AddJob("job", {file("a"), file("b"), file("c"), file("d")});
    manager.DownloadStart();
    ASSERT_TRUE(waitUntil([this] { return server.connections.size() == 4 && server.asked.size() == 2; }));
    server.connections.at(3)->disconnectFromHost();
    server.connections.at(1)->disconnectFromHost(); // it comes again, with its file
    ASSERT_TRUE(waitUntil([this] { return server.connections.size() == 5; }));
    server.connections.at(4)->disconnectFromHost();
    server.speakAgain();
    ASSERT_TRUE(waitUntil([this] { return heard.contains("DISCONNECT"); }));
    EXPECT_EQ(heard.filter("INFO").size(), 1);
    EXPECT_EQ(heard.mid(heard.size() - 3), QStringList({"JOB_FINISH job", "QUEUE_FINISH", "DISCONNECT"}));
    for (const char *name : {"a", "b", "c", "d"})
        EXPECT_EQ(onDevice(name), FileServer::contentOf("/s/" + QString(name)));
}

TEST_F(DownloadManagerTest, WhoFindsTheServerFullGoesOnOverOneConnection)
{
    MovedClock clock;
    clock.serverIsSilent = true;
    server.isSilent = true;
    server.mostGreeted = 2;
    const QList<DownloadData> files{file("a"), file("b"), file("c"), file("d"), file("e"), file("f")};
    manager.AddJob("first", files.first(4));
    manager.AddJob("second", files.mid(4));
    manager.DownloadStart();
    ASSERT_TRUE(waitUntil([this] { return connected() == 4 && server.asked.size() == 2; }));
    clock.advance(1900);
    EXPECT_EQ(connected(), 4);
    clock.advance(200);
    EXPECT_TRUE(waitUntil([this] { return connected() == 2; })) << "queries may be waiting behind the others";
    server.mostGreeted = 100;
    server.speakAgain();
    server.isSilent = true;
    ASSERT_TRUE(waitUntil([this] { return server.asked.size() == 3 && connected() == 1; }));
    server.speakAgain();
    ASSERT_TRUE(waitUntil([this] { return heard.contains("DISCONNECT"); }));
    EXPECT_EQ(server.connections.size(), 5) << "the next job tries another one again";
    for (const DownloadData &file : files)
        EXPECT_TRUE(QFile::exists(file.LOCAL_PATH)) << qPrintable(file.LOCAL_PATH);
}

TEST_F(DownloadManagerTest, AConnectionMakesRoomForAnotherAfterItsTurn)
{
    MovedClock clock;
    clock.serverIsSilent = true;
    server.isSilent = true;
    QList<DownloadData> files;
    for (int i = 0; i < 20; ++i)
        files.append(file(QString::number(i)));
    manager.AddJob("job", files);
    manager.DownloadStart();
    ASSERT_TRUE(waitUntil([this] { return server.asked.size() == 6; }));
    const auto answerAll = [this](qsizetype askedThen) {
        server.speakAgain();
        server.isSilent = true;
        return waitUntil([&] { return server.asked.size() == askedThen; });
    };
    clock.advance(1900);
    ASSERT_TRUE(answerAll(12));
    EXPECT_EQ(server.connections.size(), 6);
    clock.advance(200);
    EXPECT_EQ(connected(), 6) << "each has a file";
    ASSERT_TRUE(answerAll(18));
    EXPECT_GT(server.connections.size(), 6);
    server.speakAgain();
    ASSERT_TRUE(waitUntil([this] { return heard.contains("DISCONNECT"); }));
    EXPECT_EQ(manager.completeCount(), 20);
    EXPECT_EQ(heard.filter("INFO"), QStringList());
}

TEST_F(DownloadManagerTest, AServerThatOnlySaysSoHasBroughtNothing)
{
    server.isSilent = true;
    manager.AddJob("job", {file("a", "1")});
    manager.DownloadStart();
    ASSERT_TRUE(waitUntil([this] { return server.asked.size() == 1; }));
    for (const char *cmd : {"debug", "disconnect_retry", "job_finished", "queue_finished"}) {
        KXMessage claim(cmd);
        for (const char *name : {"jobId", "strId"})
            claim.put(name, "job");
        for (const char *name : {"nRead", "nLength"})
            claim.put(name, 5);
        server.connections.first()->write(claim.getBytes());
    }
    server.missing = {"/s/a"};
    server.speakAgain();
    ASSERT_TRUE(waitUntil([this] { return heard.contains("QUEUE_FINISH"); }));
    EXPECT_EQ(server.asked.size(), 3);
    EXPECT_TRUE(manager.hasFailed(file("a").LOCAL_PATH));
    EXPECT_FALSE(QFile::exists(file("a.ver1").LOCAL_PATH));
}

TEST_F(DownloadManagerTest, AServerThatGoesAwayFailsTheJobsOnce)
{
    server.isSilent = true;
    manager.AddJob("first", {file("a"), file("b")});
    manager.AddJob("second", {file("c")});
    manager.DownloadStart();
    ASSERT_TRUE(waitUntil([this] { return server.asked.size() == 2; }));
    server.close();
    for (QTcpSocket *connection : std::as_const(server.connections))
        connection->disconnectFromHost();
    ASSERT_TRUE(waitUntil([this] { return heard.contains("DISCONNECT"); }));
    EXPECT_EQ(heard.mid(heard.size() - 3), QStringList({"ERROR second", "ERROR first", "DISCONNECT"}));
    EXPECT_TRUE(manager.hasFailed(file("a").LOCAL_PATH) && manager.hasFailed(file("b").LOCAL_PATH));
}

TEST_F(DownloadManagerTest, ConnectionsThatStandStillAreNoSilentServerWhileAnotherMoves)
{
    MovedClock clock;
    clock.serverIsSilent = true;
    server.isSilent = true;
    manager.AddJob("job", {file("a"), file("b"), file("c")});
    manager.DownloadStart();
    ASSERT_TRUE(waitUntil([this] { return server.asked.size() == 3; }));
    KXMessage reply("download");
    reply.put("fileLength", 40'000);
    server.connections.first()->write(reply.getBytes());
    for (int second = 0; second < 20; ++second) {
        server.connections.first()->write(QByteArray(2000, 'x'));
        ASSERT_TRUE(server.connections.first()->waitForBytesWritten());
        clock.advance(1000);
    }
    ASSERT_TRUE(waitUntil([this] { return server.asked.size() == 5; }));
    server.speakAgain();
    ASSERT_TRUE(waitUntil([this] { return heard.contains("DISCONNECT"); }));
    EXPECT_FALSE(heard.contains("TIMEOUT"));
    EXPECT_EQ(heard.count("INFO job"), 2);
}

TEST_F(DownloadManagerTest, WithoutAServerEveryJobFails)
{
    server.close();
    manager.AddJob("first", {file("a")});
    ASSERT_TRUE(fetch("second", {file("b")}));
    EXPECT_EQ(heard, QStringList({"ERROR second", "ERROR first", "DISCONNECT"}));
}

TEST_F(DownloadManagerTest, WithoutANetworkEveryJobFailsAfterItsStart)
{
    DownloadManager offline(unreachableServer);
    QStringList failed;
    offline.listen(DownloadEvent::DownLoadEventResult, &offline, [&](DownloadEvent &event) {
        if (event.downloadEnum == DownloadEnum::ERROR)
            failed.append(event.jobId);
    });
    offline.AddJob("job", {file("a")});
    offline.DownloadStart();
    EXPECT_EQ(failed, QStringList());
    EXPECT_TRUE(waitUntil([&] { return failed == QStringList("job"); }));
}

TEST_F(DownloadManagerTest, WhatASilentServerOwesComesWithTheNextStart)
{
    MovedClock clock;
    clock.serverIsSilent = true;
    server.isSilent = true;
    manager.AddJob("first", {file("a"), file("b")});
    manager.AddJob("second", {file("c")});
    manager.DownloadStart();
    for (int attempt = 1; attempt <= 3; ++attempt) {
        ASSERT_TRUE(waitUntil([&] { return server.asked.size() == 2 * attempt; }));
        clock.advance(17'000);
    }
    EXPECT_EQ(heard.count("INFO first"), 1) << "this one could have been alone";
    EXPECT_EQ(heard.count("TIMEOUT"), 5);
    server.isSilent = false;
    manager.DownloadStart();
    ASSERT_TRUE(waitUntil([this] { return heard.contains("QUEUE_FINISH"); }));
    for (const char *name : {"a", "b", "c"})
        EXPECT_EQ(onDevice(name), FileServer::contentOf("/s/" + QString(name)));
}

TEST_F(DownloadManagerTest, AJobAddedByAHandlerJoinsTheRun)
{
    onEvent = [this](const DownloadEvent &event) {
        const QString next = event.downloadEnum == DownloadEnum::QUEUE_FINISH ? "third" : "second";
        const bool adds = event.jobId == "first" ? event.downloadEnum == DownloadEnum::JOB_FINISH
                                                 : next == "third" && server.asked.size() == 2;
        if (!adds)
            return;
        manager.AddJob(next, {file(next)});
        manager.DownloadStart();
    };
    ASSERT_TRUE(fetch("first", {file("a")}));
    ASSERT_TRUE(waitUntil([this] { return heard.contains("DISCONNECT"); }));
    EXPECT_EQ(server.asked, QStringList({"/s/a", "/s/second", "/s/third"}));
    EXPECT_EQ(server.connections.size(), 1);
}

TEST_F(DownloadManagerTest, RefusesWhatIsNoJobAndPathsThatLeaveTheDataFolder)
{
    manager.AddJob({}, {file("a")});
    manager.AddJob("empty", {});
    manager.AddJob("evil", {{"/s/a", file("../../../evil").LOCAL_PATH}, {"/s/a", {}}});
    manager.AddJob("job", {file("a", "../../../v")});
    manager.AddJob("job", {file("a")});
    EXPECT_EQ(
        heard, QStringList({"ERROR", "JOB_FINISH empty", "INFO evil", "INFO evil", "JOB_FINISH evil", "ERROR job"}));
    manager.DownloadStart();
    ASSERT_TRUE(waitUntil([this] { return heard.contains("DISCONNECT"); }));
    EXPECT_EQ(server.asked, QStringList("/s/a"));
    EXPECT_EQ(
        QDir(AppDirInfoExtend::instance().clientData()).entryList(QDir::Files), QStringList({"a", "a.ver.._.._.._v"}));
}
