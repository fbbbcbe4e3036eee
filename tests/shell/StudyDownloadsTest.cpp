#include "shell/StudyDownloads.h"

#include "downloads/LearningStartChecker.h"
#include "foundation/AppDirInfoExtend.h"
#include "globals/AppSkinInfo.h"
#include "media/SoundPlayer.h"
#include "study/TestScripts.h"
#include "support/FileServer.h"
#include "support/MovedClock.h"

#include <QFile>

#include <gtest/gtest.h>

TEST(StudyDownloads, ASkinTableThatComesWithAnotherJobCountsAtOnce)
{
    const auto table = [](const QByteArray &colour) {
        return R"(<skin><skins level_cd="ELE"><main><top_area title_color=")" + colour + R"("/></main></skins></skin>)";
    };
    const AppDirInfoExtend &layout = AppDirInfoExtend::instance();
    layout.initializeDirectory();
    QFile old(layout.dataImages() + "/appskin.xml");
    ASSERT_TRUE(old.open(QIODevice::WriteOnly) && old.write(table("#000000")) > 0);
    old.close();
    FileServer server;
    server.contents.insert(layout.serverAppHome() + "/images/appskin.xml", table("#123456"));
    server.contents.insert(
        layout.serverAppHome() + "/app_resource_list_v2", "new_appskin_xml|/images/appskin.xml|2\r\n");

    LastNotice lastNotice;
    StudyDownloads downloads(lastNotice);
    bool hasCome = false;
    QObject::connect(
        &downloads, &StudyDownloads::jobEnded, [&](const QString &job) { hasCome |= job == "new_appskin_xml"; });
    downloads.begin({"127.0.0.1", server.serverPort()}, false);
    ASSERT_TRUE(waitUntil([&] { return hasCome; }));
    EXPECT_EQ(AppSkinInfo::colour("top_area", "title_color", {}), QColor("#123456"));
}

TEST(StudyDownloads, AFullDeviceIsToldAsAtTheStart)
{
    AppDirInfoExtend::instance().initializeDirectory();
    const FileServer server;
    LastNotice lastNotice;
    StudyDownloads downloads(lastNotice);
    downloads.begin({"127.0.0.1", server.serverPort()}, false);
    ASSERT_TRUE(waitUntil([&] {
        QFile::link("/dev/full", AppDirInfoExtend::instance().clientData() + "/app_resource_list_v2_temp");
        return lastNotice.isTold();
    }));
    EXPECT_EQ(lastNotice.topText, LastNotice::SpaceNeeded);
}

TEST(StudyDownloads, AScriptThatIsOnItsWayIsWaitedForAndOneThatWasGivenUpIsNot)
{
    AppDirInfoExtend::instance().initializeDirectory();
    LearningStartChecker::getInstnace().setLearningRunning(true);
    TestAcademy academy;
    const auto unit = loadScripts(academy, {0, 0, 0});
    const QString missing = unit->mp3OtherList().last().SERVER_PATH;
    FileServer server;
    server.isSilent = true;
    server.missing = {missing};
    LastNotice lastNotice;
    StudyDownloads downloads(lastNotice);
    downloads.begin({"127.0.0.1", server.serverPort()}, false);
    downloads.downloadScripts(*unit);
    downloads.downloadImageForSPG("LIQUIZ", {}, "Quiz");

    SoundPlayer player;
    bool isGivenUp = false;
    player.listen(SoundPlayer::SOUND_NO_EXIST, &player, [&](Event &) { isGivenUp = true; });
    player.play(unit->mp3OtherList().last().LOCAL_PATH);
    EXPECT_FALSE(isGivenUp);
    EXPECT_TRUE(LoadingPopup::getInstance().isOpen());
    EXPECT_TRUE(StudyClock::instance().isStanding());
    server.speakAgain();
    ASSERT_TRUE(waitUntil([&] { return isGivenUp; }));
    EXPECT_FALSE(LoadingPopup::getInstance().isOpen());
    EXPECT_FALSE(StudyClock::instance().isStanding());
    const QStringList asked = server.asked.filter("/SR/");
    EXPECT_EQ(asked.first(3),
        QStringList({unit->mp3OneList().first().SERVER_PATH, unit->mp3OtherList().first().SERVER_PATH, missing}));
}

TEST(StudyDownloads, LaterScriptsComeBehindThePicturesOfTheFirstPage)
{
    const AppDirInfoExtend &layout = AppDirInfoExtend::instance();
    layout.initializeDirectory();
    TestAcademy academy;
    const auto unit = loadScripts(academy, {0, 0, 0});
    const QList<DownloadData> &others = unit->mp3OtherList();
    FileServer server;
    LastNotice lastNotice;
    StudyDownloads downloads(lastNotice);
    downloads.begin({"127.0.0.1", server.serverPort()}, false);
    downloads.downloadScripts(*unit);
    ASSERT_TRUE(waitUntil([&] { return downloads.jobCount() == 0; }));
    EXPECT_EQ(server.asked.filter("/SR/"), QStringList(unit->mp3OneList().first().SERVER_PATH));

    server.asked.clear();
    StudyPageGroup::DownloadJobs jobs;
    jobs.put("pictures", {{"/a.png", layout.clientData() + "/a.png"}, {"/b.png", layout.clientData() + "/b.png"}});
    downloads.downloadImageForSPG("LIQUIZ", jobs, "Quiz");
    for (const QString &path : {others.last().LOCAL_PATH, layout.getFullPathOfSoundScriptQuiz("q2.mp3")})
        EXPECT_TRUE(ComingFiles::instance().isComing(path)) << qPrintable(path);
    ASSERT_TRUE(waitUntil([&] { return downloads.jobCount() == 0; }));
    EXPECT_EQ(server.asked.first(2).filter(".png").size(), 2);
    EXPECT_EQ(server.asked.last(2), QStringList({others.first().SERVER_PATH, others.last().SERVER_PATH}));
    EXPECT_FALSE(ComingFiles::instance().isComing(others.last().LOCAL_PATH));
}
