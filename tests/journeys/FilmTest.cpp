#include "globals/AppGlobalInfos.h"
#include "journeys/Screen.h"
#include "pages/film/FlashMediaPage.h"
#include "pages/film/VodListeningVDPage.h"
#include "popups/PopupLayer.h"
#include "server/StreamServer.h"

#include <QDir>
#include <QElapsedTimer>
#include <QProcess>

#include <gtest/gtest.h>

using namespace film;

TEST(Film, AHomeworkOfSixSecondsIsWatchedTwice)
{
    Screen screen;
    const QDir films(screen.academy.filesFolder());
    films.mkpath("SUN");
    ASSERT_EQ(QProcess::execute("ffmpeg",
                  {"-v", "error", "-f", "lavfi", "-i", "testsrc=size=64x36:rate=10:duration=6", "-pix_fmt", "yuv420p",
                      "-g", "5", "-flvflags", "add_keyframe_index", films.filePath("SUN/volcano.flv")}),
        0);
    const StreamServer stream(films.path(), QHostAddress::LocalHost, 0);
    streamServer.set(stream.address());
    screen.academy.change(
        "update CONTENTS_MST set TEXT_TIME = ? where RAWID = 21000", {"0,1\r\n1,2\r\n2,3\r\n3,4\r\n4,5\r\n5,6"});
    screen.academy.change("update USER_HOMEWORK_TRX set CONTENTS_RAWID = 21000, OPT_HOMEWORK = ? where RAWID = 9014",
        {R"(<HOMEWORK><FLOW SMODE="Normal"><LOGICALSTEP USE_YN="Y"><PHYSICALSTEP USE_YN="Y" STEPCD="LMVD"><OPTIONS>
            <OPTION id="read_repeat_all_cnt" value="2"/></OPTIONS></PHYSICALSTEP></LOGICALSTEP></FLOW></HOMEWORK>)"});
    screen.study({.user = "haeun", .contents = "21000", .homework = "9014", .level = "MID"});
    ASSERT_TRUE(screen.press("btnConfirm"));
    auto &page = screen.page<VodListeningVDPage>();
    QStringList seen;
    QObject::connect(&page, &VodListeningVDPage::sentenceChanged,
        [&] { seen.append(QStringLiteral("%1:%2").arg(page.repeatsLeft()).arg(page.sentence())); });
    const auto watchesUntil = [&](const std::function<bool()> &isThere) {
        QElapsedTimer real; // which films go by
        real.start();
        return waitUntil([&] {
            screen.clock.advance(real.restart());
            return isThere();
        });
    };
    ASSERT_TRUE(watchesUntil([&] { return page.sentence() == 2; }));
    page.previousSentence();
    ASSERT_TRUE(watchesUntil([&] { return page.isFinished(); }));
    EXPECT_EQ(seen.join(' '), "2:1 2:2 2:1 2:2 2:3 2:4 2:5 1:0 1:1 1:2 1:3 1:4 1:5");
    ASSERT_TRUE(screen.waitFor([] { return PopupLayer::instance().popups().isEmpty(); })); // the splash
    ASSERT_TRUE(screen.press("btnNext"));
    ASSERT_TRUE(screen.leaveBy("btn_EndStudy"));
    EXPECT_EQ(screen.academy.value("select PROGRESS from USER_HOMEWORK_TRX where RAWID = 9014"), "100");
}

TEST(Film, ALectureThatDoesNotExistNeverCountsAsSeen)
{
    Screen screen;
    screen.academy.change("update CONTENTS_MST set STREAM_URL = '/nowhere/Lecture.flv' where RAWID = 22000");
    screen.study({.user = "haeun", .contents = "22000", .level = "MID"});
    ASSERT_TRUE(screen.press("btnConfirm"));
    auto &page = screen.page<FlashMediaPage>();
    screen.clock.advance(150'000);
    EXPECT_EQ(page.player()->state(), "playbackError");
    ASSERT_TRUE(screen.press("ibeLeftMenuToggle"));
    ASSERT_TRUE(screen.press("fullScreenButton2"));
    EXPECT_FALSE(screen.sees("topMainMenu") || screen.sees("lmmStudyMenu"));
    ASSERT_TRUE(screen.press("videoDisplay"));
    ASSERT_TRUE(screen.press("fullScreenButton2"));
    EXPECT_TRUE(screen.sees("topMainMenu") && screen.sees("lmmStudyMenu"));
    ASSERT_TRUE(screen.leaveBy("btn_EndStudy"));
    EXPECT_EQ(screen.academy.value("select count(*) from USER_STUDY_TRX where PROGRESS > 0"), "0");
}
