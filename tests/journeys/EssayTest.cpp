#include "journeys/Screen.h"
#include "link/SQLExecutor.h"
#include "pages/essay/EssayPage.h"
#include "pages/lineup/ListeningLineUpPage.h"
#include "popups/PopupLayer.h"
#include "records/EssaySending.h"
#include "support/ScriptedServer.h"

#include <gtest/gtest.h>

namespace
{

/// Fills the blanks, the first ones wrong, and submits.
void lineUp(Screen &screen, int wrong)
{
    auto &page = screen.page<lineup::ListeningLineUpPage>();
    ASSERT_TRUE(screen.waitFor([&] { return screen.sees("btnSubmit"); }));
    for (int i = 0; i < page.sentences().size(); ++i) {
        const lineup::SentenceEntity &sentence = *page.sentences().at(i);
        if (!sentence.isBlank())
            continue;
        const int right = int(sentence.examples().indexOf(sentence.title));
        page.toggle(i);
        page.choose(--wrong < 0 ? right : (right + 1) % int(sentence.examples().size()));
    }
    ASSERT_TRUE(screen.press("btnSubmit"));
}

void write(Screen &screen, const QString &text)
{
    for (const QString &word : text.split(' '))
        screen.type(word + ' ');
}

/// The essay comes after a line-up.
Screen::Call callOf(Screen &screen)
{
    screen.academy.change("update USER_HOMEWORK_TRX set OPT_HOMEWORK = ? where RAWID = 9011",
        {R"(<HOMEWORK><FLOW SMODE="Normal"><LOGICALSTEP USE_YN="Y"><PHYSICALSTEP USE_YN="Y" STEPCD="LRLU"/>
            </LOGICALSTEP></FLOW></HOMEWORK>)"});
    return {.user = "haeun", .contents = "3000", .homework = "9011", .level = "MID", .essay = "9501"};
}

void goToEssay(Screen &screen)
{
    ASSERT_TRUE(screen.press("btnConfirm"));
    lineUp(screen, 0);
    ASSERT_TRUE(screen.waitFor([] { return PopupLayer::instance().popups().isEmpty(); })); // the splash
    ASSERT_TRUE(screen.press("btnNextStage"));
    ASSERT_TRUE(screen.press("UserText"));
}

} // namespace

TEST(Essay, IsWrittenAfterALineUpAndHandedInOnceTheServerTakesIt)
{
    Screen screen;
    const auto essay = [&] {
        return screen.academy.value("select WRITING || WRITING_YN from WRITING_USER_TRX where RAWID = 9501");
    };
    const Screen::Call call = callOf(screen);
    screen.study(call);
    ASSERT_TRUE(screen.press("btnConfirm"));
    lineUp(screen, 1);
    ASSERT_TRUE(screen.press("btnConfirm"));
    ASSERT_TRUE(screen.leaveBy("ibeClose"));

    screen.study(call);
    goToEssay(screen);
    write(screen, "I would hide in a coffee cup and");
    ASSERT_TRUE(screen.press("btnDic"));
    screen.type("둥");
    ASSERT_TRUE(screen.press("ibeSearch"));
    ASSERT_TRUE(screen.press("hgItem1"));
    ASSERT_TRUE(screen.press("hgItem1"));
    ASSERT_TRUE(screen.waitFor([&] { return screen.reads("■ 명사   nest"); }));
    ASSERT_TRUE(screen.press("imgClose"));
    ASSERT_TRUE(screen.leaveBy("ibeClose"));
    EXPECT_EQ(essay(), "I would hide in a coffee cup and N");

    screen.study(call);
    ASSERT_TRUE(screen.press("UserText"));
    write(screen, "build a nest of spoons, where nobody looks for eight arms.");
    screen.academy.change("update WRITING_USER_TRX set RAWID = 1 where RAWID = 9501");
    ASSERT_TRUE(screen.press("btnSubmit"));
    ASSERT_TRUE(screen.waitFor([&] { return screen.reads("저장이 되지 않았습니다."); }));
    ASSERT_TRUE(screen.press("btnConfirm"));
    screen.academy.change("update WRITING_USER_TRX set RAWID = 9501 where RAWID = 1");
    ASSERT_TRUE(screen.press("btnSubmit"));
    ASSERT_TRUE(screen.waitFor([&] { return screen.reads("제출하였습니다."); }));
    ASSERT_TRUE(screen.press("btnOk"));
    ASSERT_TRUE(screen.leaveBy("btn_EndStudy"));
    EXPECT_EQ(essay(), "I would hide in a coffee cup and build a nest of spoons, where nobody looks for eight arms. Y");
    EXPECT_EQ(screen.academy.value("select PROGRESS from USER_HOMEWORK_TRX where RAWID = 9011"), "100");
}

TEST(Essay, ThatCannotBeSavedIsNotLeftInSilenceAndSentOnceMore)
{
    Screen screen;
    const Screen::Call call = callOf(screen);
    for (const bool comesBack : {false, true}) {
        screen.study(call);
        if (!comesBack)
            goToEssay(screen);
        else
            ASSERT_TRUE(screen.press("UserText"));
        write(screen, "Help!");
        screen.academy.change("update WRITING_USER_TRX set RAWID = 1 where RAWID = 9501");
        ASSERT_TRUE(screen.press("ibeClose"));
        ASSERT_TRUE(screen.press("btnOk"));
        ASSERT_TRUE(screen.waitFor([&] { return screen.reads("저장에 실패했습니다."); }));
        EXPECT_FALSE(screen.hasEnded());
        if (comesBack)
            screen.academy.change("update WRITING_USER_TRX set RAWID = 9501 where RAWID = 1");
        ASSERT_TRUE(screen.press("btnConfirm"));
        const qint64 start = screen.clock.milliseconds();
        EXPECT_TRUE(screen.waitFor([&] { return screen.hasEnded(); }));
        EXPECT_LT(screen.clock.milliseconds() - start, 3000) << "the academy has answered";
        screen.academy.change("update WRITING_USER_TRX set RAWID = 9501 where RAWID = 1");
        EXPECT_EQ(
            screen.academy.value("select WRITING from WRITING_USER_TRX where RAWID = 9501"), comesBack ? "Help! " : "");
    }
}

TEST(Essay, ThatArrivesWhileTheLearnerReadsOfAFailureCounts)
{
    Screen screen;
    screen.study(callOf(screen));
    goToEssay(screen);
    write(screen, "I would hide in a coffee cup and build a nest of spoons, where nobody looks for eight arms.");
    screen.academy.change("update WRITING_USER_TRX set RAWID = 1 where RAWID = 9501");
    screen.page<essay::EssayPage>().submit();
    screen.shell().pages()->endStudy(); // he moves on before he hears of it
    ASSERT_TRUE(screen.press("ibeClose"));
    ASSERT_TRUE(screen.press("btnOk"));
    ASSERT_TRUE(screen.waitFor([&] { return screen.reads("저장에 실패했습니다."); }));
    screen.academy.change("update WRITING_USER_TRX set RAWID = 9501 where RAWID = 1");
    ASSERT_TRUE(screen.waitFor(
        [&] { return screen.academy.value("select WRITING_YN from WRITING_USER_TRX where RAWID = 9501") == "Y"; }));
    ASSERT_TRUE(screen.press("btnConfirm"));
    EXPECT_TRUE(screen.waitFor([&] { return screen.hasEnded(); }));
    EXPECT_EQ(screen.academy.value("select PROGRESS from USER_HOMEWORK_TRX where RAWID = 9011"), "100");
}

TEST(Essay, ThatFailedJustBeforeTheLineCameBackIsHandedInOnceTheStudyIsSaved)
{
    Screen screen;
    screen.study(callOf(screen));
    ASSERT_TRUE(screen.press("btnConfirm"));
    ASSERT_TRUE(screen.choose("Essay"));
    ASSERT_TRUE(screen.press("UserText"));
    write(screen, "I would hide in a coffee cup and build a nest of spoons, where nobody looks for eight arms.");
    SQLExecutor::getInstance().setServerInfo({"127.0.0.1", 1}); // where nobody is
    screen.page<essay::EssayPage>().submit();
    screen.shell().pages()->endStudy(); // he moves on before he hears of it
    ASSERT_TRUE(screen.choose("Listening and Reading"));
    lineUp(screen, 0);
    ASSERT_TRUE(screen.waitFor([] { return PopupLayer::instance().popups().isEmpty(); })); // the splash
    ASSERT_TRUE(screen.press("ibeClose"));
    ASSERT_TRUE(screen.press("btnOk"));
    ASSERT_TRUE(screen.waitFor([&] { return screen.reads("저장에 실패했습니다."); }));
    ASSERT_TRUE(screen.press("btnConfirm"));
    EXPECT_FALSE(EssaySending::getInstance().isUnderWay());
    SQLExecutor::getInstance().setServerInfo(screen.academy.serverInfo());
    EXPECT_TRUE(screen.waitFor([&] { return screen.hasEnded(); }));
    EXPECT_EQ(screen.academy.value("select WRITING_YN from WRITING_USER_TRX where RAWID = 9501"), "Y");
    EXPECT_EQ(screen.academy.value("select PROGRESS from USER_HOMEWORK_TRX where RAWID = 9011"), "100");
}

/// It may greet or not.
struct SilentServer : testing::TestWithParam<bool> {
};
INSTANTIATE_TEST_SUITE_P(That, SilentServer, testing::Bool());

TEST_P(SilentServer, KeepsNobodyLongerBecauseOfAnEssay)
{
    Screen screen;
    screen.study(callOf(screen));
    const ScriptedServer mute({}, GetParam());
    SQLExecutor::getInstance().setServerInfo({"127.0.0.1", mute.serverPort()});
    screen.clock.serverIsSilent = true;
    goToEssay(screen);
    write(screen, "Help!");
    ASSERT_TRUE(screen.press("ibeClose"));
    ASSERT_TRUE(screen.press("btnOk"));
    const qint64 start = screen.clock.milliseconds();
    ASSERT_TRUE(screen.waitFor([&] { return screen.reads("저장에 실패했습니다."); }));
    ASSERT_TRUE(screen.press("btnConfirm"));
    ASSERT_TRUE(screen.waitFor([&] { return screen.hasEnded(); }));
    EXPECT_LT(screen.clock.milliseconds() - start, GetParam() ? 100'000 : 70'000);
}

TEST(Essay, ThatWasHandedInElsewhereIsWrittenNoFurther)
{
    Screen screen;
    screen.study(callOf(screen));
    goToEssay(screen);
    screen.academy.change("update WRITING_USER_TRX set WRITING = 'Done.', WRITING_YN = 'Y' where RAWID = 9501");
    write(screen, "Not yet");
    ASSERT_TRUE(screen.waitFor([&] { return screen.reads("다른 기기에서 학습이 계속되었습니다."); }));
    ASSERT_TRUE(screen.press("btnConfirm"));
    EXPECT_TRUE(screen.waitFor([&] { return screen.hasEnded(); }));
    EXPECT_EQ(screen.academy.value("select WRITING from WRITING_USER_TRX where RAWID = 9501"), "Done.");
}
