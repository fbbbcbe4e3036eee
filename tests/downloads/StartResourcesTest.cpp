#include "downloads/StartResources.h"

#include "downloads/LearningStartChecker.h"
#include "downloads/PictureList.h"
#include "downloads/downloadMainResourceList.h"
#include "foundation/AppDirInfoExtend.h"
#include "support/FileServer.h"
#include "support/MovedClock.h"

#include <QDirIterator>
#include <QFile>

#include <gtest/gtest.h>

namespace
{

struct StartResourcesTest : testing::Test {
    StartResourcesTest() { setList("appskin_xml|/images/appskin.xml|1\r\nskin|/images/{0}/a.png|1\r\n"); }

    void setList(const QByteArray &list)
    {
        server.contents.insert(AppDirInfoExtend::instance().serverAppHome() + "/app_resource_list_v2", list);
    }

    /// A run of the application, until nothing is left to fetch.
    void start()
    {
        DownloadManager manager({"127.0.0.1", server.serverPort()});
        StartResources resources(manager);
        fetch(manager, resources);
        EXPECT_TRUE(LearningStartChecker::getInstnace().isReadyComplete());
        EXPECT_EQ(resources.failedJobs(), QStringList());
    }
    void fetch(DownloadManager &manager, StartResources &resources)
    {
        server.asked.clear();
        bool isLast = false;
        const auto listener = manager.listen(DownloadEvent::DownLoadEventResult, &manager, [&](DownloadEvent &event) {
            isLast = isLast || (event.jobId == "program_list2" && event.downloadEnum == DownloadEnum::JOB_FINISH);
        });
        resources.fetch();
        ASSERT_TRUE(waitUntil([&] { return isLast && manager.arrJobId().isEmpty(); }));
        manager.stopListening(listener);
    }

    QStringList asked() const
    {
        QStringList files;
        for (const QString &path : server.asked)
            files.append(path.section('/', -1));
        files.removeAll("app_resource_list_v2");
        return files;
    }

    FileServer server;
};

} // namespace

TEST_F(StartResourcesTest, AllFilesComeOverABadConnectionAndLaterOnlyWhatChanged)
{
    server.breaksAtEvery = 7;
    start();
    const AppDirInfoExtend &layout = AppDirInfoExtend::instance();
    QSet<QString> fetched;
    for (QDirIterator found(layout.clientData(), QDir::Files, QDirIterator::Subdirectories); found.hasNext();) {
        QFile file(found.next());
        const QString serverPath = layout.serverAppHome() + file.fileName().mid(layout.clientData().size());
        if (file.fileName().contains(".ver"))
            continue;
        ASSERT_TRUE(file.open(QIODevice::ReadOnly));
        EXPECT_EQ(file.readAll(), FileServer::contentOf(serverPath)) << qPrintable(serverPath);
        fetched.insert(serverPath);
    }
    using Lists = downloadMainResourceList;
    for (const DownloadData &file : Lists::getDownloadGameFileList() + Lists::getDownloadCommonSoundEffectList())
        EXPECT_TRUE(fetched.contains(file.SERVER_PATH)) << qPrintable(file.SERVER_PATH);
    // every list of pictures comes because it exists; that of a page waits until the page opens
    for (const QString &list : PictureList::names()) {
        for (const DownloadData &file : Lists::pictures(list))
            EXPECT_EQ(fetched.contains(file.SERVER_PATH), !list.startsWith("pages/")) << qPrintable(file.SERVER_PATH);
    }

    start();
    EXPECT_EQ(asked(), QStringList());
    setList("appskin_xml|/images/appskin.xml|1\r\nskin|/images/{0}/a.png|2\r\n");
    start();
    EXPECT_EQ(asked(), QStringList("a.png"));
    start();
    EXPECT_EQ(asked(), QStringList());
}

TEST_F(StartResourcesTest, APageAsksForAllPicturesOfItsFolder)
{
    QStringList names;
    for (const DownloadData &file : downloadMainResourceList::picturesOfPage("sample"))
        names.append(file.SERVER_PATH.section("/images/ui/", 1));
    EXPECT_EQ(names, QStringList({"SAMPLE/btn_off.png", "SAMPLE/btn_on.png", "SAMPLE/bg.png"}));
}

TEST_F(StartResourcesTest, AListedJobIsFetchedWholeWhereverItsRowsStand)
{
    start();
    setList("skin|/images/a.png|1\r\nappskin_xml|/images/appskin.xml|2\r\nskin|/images/c.png|1\r\n");
    start();
    for (const char *name : {"a.png", "appskin.xml", "c.png"})
        EXPECT_EQ(asked().count(name), 1) << name;
}

TEST_F(StartResourcesTest, ANewVersionReachesEachLevelThatSharesTheDevice)
{
    const auto startBoth = [this] {
        QStringList fetched;
        for (const char *level : {"ELE", "MID"}) {
            AppDirInfoExtend::instance().setSkinName(level);
            start();
            fetched += server.asked.filter("/a.png");
        }
        return fetched;
    };
    const QStringList pictures = startBoth();
    EXPECT_EQ(pictures.size(), 2);
    EXPECT_EQ(startBoth(), QStringList());
    setList("skin|/images/{0}/a.png|2\r\n");
    EXPECT_EQ(startBoth(), pictures);
}

TEST_F(StartResourcesTest, AListedFileThatFailedIsAskedForAtTheNextStart)
{
    const QString picture = AppDirInfoExtend::instance().serverAppHome() + "/images/ELE/a.png";
    start();
    setList("skin|/images/{0}/a.png|2\r\n");
    server.missing = {picture};
    start();
    server.missing.clear();
    start();
    EXPECT_EQ(asked(), QStringList("a.png"));
}

TEST_F(StartResourcesTest, TheListMayReplaceABuiltInPictureOfAnyJob)
{
    setList("main_skin|/images/main/{0}/bg_topbar.png|1\r\nintro_skin|/images/main/intro/{0}/introbg_v1.png|1\r\n");
    start();
    EXPECT_EQ(asked().count("bg_topbar.png"), 1);
    EXPECT_EQ(asked().count("bg_clock.png"), 1);
    setList("main_skin|/images/main/{0}/bg_topbar.png|2\r\nintro_skin|/images/main/intro/{0}/introbg_v1.png|2\r\n");
    start();
    EXPECT_EQ(asked(), QStringList({"introbg_v1.png", "bg_topbar.png"}));
    start();
    EXPECT_EQ(asked(), QStringList());
}

TEST_F(StartResourcesTest, AListThatNamesItselfComesOnce)
{
    setList("app_resource_list_v2|/a.png|1\r\nskin|/app_resource_list_v2|1\r\n|/b.png|1\r\n");
    start();
    EXPECT_EQ(server.asked.filter("app_resource_list_v2").size(), 1);
}

TEST_F(StartResourcesTest, WhatCameEmptyIsAskedForAgain)
{
    const QStringList files{"/images/ELE/a.png", "/message.xml", "/images/main/ELE/bg_topbar.png", "/sounds/Click.mp3"};
    const QString home = AppDirInfoExtend::instance().serverAppHome();
    for (const QString &file : files)
        server.contents.insert(home + file, "");
    start();
    for (const QString &file : files)
        server.contents.remove(home + file);
    start();
    EXPECT_EQ(asked(), QStringList({"message.xml", "a.png", "bg_topbar.png", "Click.mp3"}));
}

TEST_F(StartResourcesTest, ARequiredJobThatBroughtNothingHoldsTheStartBackUntilItIsTriedAgain)
{
    DownloadManager manager({"127.0.0.1", server.serverPort()});
    StartResources resources(manager);
    const quint16 port = server.serverPort();
    server.close();
    resources.fetch();
    ASSERT_TRUE(waitUntil([&] { return !resources.failedJobs().isEmpty(); }));
    EXPECT_FALSE(LearningStartChecker::getInstnace().isReadyComplete());

    ASSERT_TRUE(server.listen(QHostAddress::LocalHost, port));
    for (const DownloadData &picture : downloadMainResourceList::getDownloadMainFileList())
        server.missing.append(picture.SERVER_PATH);
    fetch(manager, resources);
    EXPECT_FALSE(LearningStartChecker::getInstnace().isReadyComplete());
    EXPECT_EQ(resources.failedJobs(), QStringList("main_skin"));

    server.missing.removeFirst(); // without the others the study can do
    fetch(manager, resources);
    EXPECT_TRUE(LearningStartChecker::getInstnace().isReadyComplete());
    EXPECT_EQ(resources.failedJobs(), QStringList());
}
