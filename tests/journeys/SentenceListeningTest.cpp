/*
 * Studies a homework that goes through its sentences twice, leaves it in the second pass and
 * checks that the next start resumes at the same pass and sentence, then finishes it and expects
 * full progress. A helper answers the questions as they come while the clock runs on, and the test
 * reads pass and sentence from the page.
 */
#include "journeys/Screen.h"
#include "pages/sentencelistening/ListeningPage.h"
#include "popups/PopupLayer.h"
#include "support/TestSounds.h"

#include <QDir>

#include <gtest/gtest.h>

using sentencelistening::ListeningPage;

TEST(SentenceListening, AHomeworkOfTwoPassesIsLeftInTheSecond)
{
    Screen screen;
    screen.academy.change("update USER_HOMEWORK_TRX set CONTENTS_RAWID = 14000, OPT_HOMEWORK = ? where RAWID = 9014",
        {R"(<HOMEWORK><FLOW SMODE="Normal"><LOGICALSTEP USE_YN="Y"><PHYSICALSTEP USE_YN="Y" STEPCD="LIOR"><OPTIONS>
            <OPTION id="read_repeat_all_cnt" value="2"/></OPTIONS></PHYSICALSTEP></LOGICALSTEP></FLOW></HOMEWORK>)"});
    const QDir sounds(screen.academy.filesFolder() + "/data/contents/study/SR/SUN");
    sounds.mkpath(".");
    for (const QString &script : {"14001", "14002"})
        QFile::copy(makeSound("talk.mp3", 60'000), sounds.filePath("SUN_TALK2_2_" + script + ".mp3"));
    const Screen::Call call{.user = "haeun", .contents = "14000", .homework = "9014", .level = "MID"};
    ListeningPage *page = nullptr;
    // Holds page by reference, so it also serves the page fetched after the restart.
    const auto studiesUntil = [&](const std::function<bool()> &isThere) {
        return screen.waitFor([&] {
            // The goal is checked before answering: a question that waits at the wanted sentence
            // stays open, and the learner is not carried past it.
            const bool asks = !isThere() && page->isAsking();
            if (asks)
                page->choose(int(page->choices().indexOf(page->question()->answer)));
            return isThere();
        });
    };
    screen.study(call);
    ASSERT_TRUE(screen.press("btnConfirm"));
    page = &screen.page<ListeningPage>();
    ASSERT_TRUE(studiesUntil([&] { return page->pass() == 2 && page->sentence() == 2; }));
    ASSERT_TRUE(screen.leaveBy("ibeClose"));

    screen.study(call);
    ASSERT_TRUE(screen.press("btnConfirm"));
    // The first page went with its application, so the pointer has to be set again before it is
    // read.
    page = &screen.page<ListeningPage>();
    EXPECT_EQ(page->pass(), 2);
    EXPECT_EQ(page->sentence(), 2);
    ASSERT_TRUE(studiesUntil([&] { return page->isFinished(); }));
    ASSERT_TRUE(screen.waitFor([] { return PopupLayer::instance().popups().isEmpty(); })); // the splash
    ASSERT_TRUE(screen.press("ibeMove"));
    ASSERT_TRUE(screen.leaveBy("btn_EndStudy"));
    EXPECT_EQ(screen.academy.value("select PROGRESS from USER_HOMEWORK_TRX where RAWID = 9014"), "100");
}
