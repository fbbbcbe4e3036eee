#include "downloads/ControlUtilApi.h"
#include "journeys/OfferedFiles.h"
#include "journeys/Screen.h"
#include "link/SQLExecutor.h"
#include "media/Microphone.h"
#include "popups/PopupLayer.h"
#include "support/ScriptedServer.h"

#include <gtest/gtest.h>

#include <csignal>

namespace
{

/// The homework of the fable, with its first words alone or with other steps after them.
void giveHomework(TestAcademy &academy, const QStringList &steps)
{
    QString flow;
    for (const QString &step : steps)
        flow += "<LOGICALSTEP USE_YN=\"Y\"><PHYSICALSTEP USE_YN=\"Y\" STEPCD=\"" + step + "\"/></LOGICALSTEP>";
    academy.change("update USER_HOMEWORK_TRX set OPT_HOMEWORK = ? where RAWID = 9001",
        {"<HOMEWORK><FLOW SMODE=\"Normal\">" + flow + "</FLOW></HOMEWORK>"});
}

/// What every study of the fable's kind has, in place of the sample's steps.
void makeMenu(TestAcademy &academy, const QString &groups)
{
    academy.change("update TEMPLETE_MST set TEMPLETE_XML = ?", {"<TEMPLETE><MENU>" + groups + "</MENU></TEMPLETE>"});
}

QString menuGroup(const QString &group, const QString &step, const QString &menu = {})
{
    return QStringLiteral("<LOGICALSTEP MENUCD=\"%1\"><PHYSICALSTEP MENUCD=\"%2\" STEPCD=\"%3\" USE_YN=\"Y\"/>"
                          "</LOGICALSTEP>")
        .arg(group, menu.isEmpty() ? "M" + step : menu, step);
}

/// Two steps that no page is made for. Each says so and leads on.
void giveStepsWithoutAPage(TestAcademy &academy)
{
    makeMenu(academy, menuGroup("MTR", "MS") + menuGroup("MWR", "PAWR"));
    giveHomework(academy, {"MS", "PAWR"});
}

/// Hears all words and goes on.
void studyWords(Screen &screen)
{
    ASSERT_TRUE(screen.press("btnConfirm"));
    ASSERT_TRUE(screen.press("btnNext"));
}

/// The line goes before the learner ends his study by this button, and is back while he reads what follows.
void endWithoutLine(Screen &screen, const QString &button, const QStringList &confirmations)
{
    screen.academy.fall();
    ASSERT_TRUE(screen.press(button));
    ASSERT_TRUE(screen.waitFor([&] { return screen.reads("저장에 실패했습니다."); }));
    screen.academy.rise();
    for (const QString &confirmation : confirmations)
        ASSERT_TRUE(screen.press(confirmation));
    EXPECT_TRUE(screen.waitFor([&] { return screen.hasEnded(); }));
}

void takeWordsAway(TestAcademy &academy)
{
    academy.change("delete from CONTENTS_WORD_MST");
    academy.change("delete from CT_SCRIPT_WORD_MST");
}

} // namespace

struct Homework : testing::TestWithParam<QString> {
};
INSTANTIATE_TEST_SUITE_P(On, Homework, testing::Values("MOBILE", "PC"),
    [](const testing::TestParamInfo<QString> &info) { return info.param.toStdString(); });

TEST_P(Homework, FromStartToTheReportIsHandedIn)
{
    Screen screen;
    giveHomework(screen.academy, {"VCCU"});
    screen.study({.homework = "9001", .machine = GetParam()});
    studyWords(screen);
    ASSERT_TRUE(screen.waitFor([&] { return screen.sees("btn_EndStudy"); }));
    const QQuickItem &finish = *screen.find("btn_EndStudy");
    screen.pressAt(finish.mapToScene(finish.boundingRect().center())); // who still means the page before
    EXPECT_FALSE(screen.sees("btnOk"));
    ASSERT_TRUE(screen.leaveBy("btn_EndStudy"));
    EXPECT_EQ(screen.academy.value("select PROGRESS from USER_HOMEWORK_TRX where RAWID = 9001"), "100");
    EXPECT_EQ(screen.academy.value("select count(*) from USER_POINT_TRX where HOMEWORK_RAWID = 9001"), "1");
}

TEST(Study, AStepLeftHalfWayGoesOnWhereItWas)
{
    Screen screen;
    giveHomework(screen.academy, {"VCCU", "TRLT"});
    const Screen::Call call{.homework = "9001"};
    screen.study(call);
    ASSERT_TRUE(screen.press("btnConfirm"));
    ASSERT_TRUE(screen.waitFor([&] { return screen.reads("(5/12)"); }));
    ASSERT_TRUE(screen.leaveBy("ibeClose"));
    // some more may have been heard on the way out
    const auto heard = LearningManager::current()->getCurrentLearningHistory(StudyStepCodeEnum::VocaCheckUp);
    const int count = int(heard->stepQuestions().size());
    EXPECT_GE(count, 4);
    EXPECT_EQ(screen.academy.value("select PROGRESS from USER_HOMEWORK_TRX where RAWID = 9001").toInt(),
        count * 100 / 12 / 2);

    screen.study(call);
    EXPECT_EQ(screen.shell().pages()->page()->property("title"), QString("학습단어선택 (%1/12)").arg(count));
}

TEST(Study, WhatWasAnsweredIsSavedAlsoWhenTheLearnerPauses)
{
    Screen screen;
    giveHomework(screen.academy, {"VCCU"});
    screen.study({.homework = "9001"});
    ASSERT_TRUE(screen.press("btnConfirm"));
    ASSERT_TRUE(screen.waitFor([&] { return screen.sees("btnNext"); }));
    screen.clock.advance(15'000);
    EXPECT_EQ(screen.academy.value("select PROGRESS from USER_STUDY_TRX"), "100");
    EXPECT_EQ(screen.academy.value("select PROGRESS from USER_HOMEWORK_TRX where RAWID = 9001"), "99");
}

TEST(Study, AStepThatWasPassedOverIsStudiedOnceItHasAPage)
{
    Screen screen;
    giveHomework(screen.academy, {"VCCU", "PAWR"});
    makeMenu(screen.academy, menuGroup("MVC", "VCCU") + menuGroup("MPA", "PAWR"));
    const Screen::Call call{.homework = "9001"};
    const auto mark = [](StudyStepCodeEnum step) -> QString & {
        return LearningManager::current()->getCurrentLearningHistory(step)->studySkip;
    };
    screen.study(call);
    ASSERT_TRUE(screen.press("btnConfirm"));
    ASSERT_TRUE(screen.waitFor([&] { return screen.reads("(5/12)"); }));
    mark(StudyStepCodeEnum::VocaCheckUp) = mark(StudyStepCodeEnum::PAWR) = "T";
    ASSERT_TRUE(screen.leaveBy("ibeClose"));
    screen.study(call);
    EXPECT_EQ(mark(StudyStepCodeEnum::VocaCheckUp), "");
    EXPECT_EQ(mark(StudyStepCodeEnum::PAWR), "T");
}

TEST(Study, ATabletTellsWhatTheRestOfAHomeworkNeeds)
{
    Screen screen;
    makeMenu(screen.academy, menuGroup("MVC", "VCSP") + menuGroup("MWR", "PAWR"));
    const Screen::Call call{.homework = "9001"};
    giveHomework(screen.academy, {"PAWR"});
    screen.study(call);
    ASSERT_TRUE(screen.press("btn_nextStudy"));
    EXPECT_TRUE(screen.waitFor([&] { return screen.reads("숙제 완료는 PC 에서"); }));
    ASSERT_TRUE(screen.press("btnConfirm"));

    giveHomework(screen.academy, {"VCSP", "PAWR"});
    microphoneFolderSetting.set("/none");
    const auto speakInVain = [&] {
        for (int notice = 0; notice < 3; ++notice) // two failures, and that the learner can't go on
            ASSERT_TRUE(screen.press("btnConfirm"));
    };
    screen.study(call);
    ASSERT_TRUE(screen.press("btnConfirm"));
    speakInVain();
    ASSERT_TRUE(screen.choose("단어")); // to try once more, but not to the end
    ASSERT_TRUE(screen.choose("쓰기"));
    ASSERT_TRUE(screen.press("btn_nextStudy"));
    speakInVain();
    EXPECT_TRUE(screen.waitFor([&] { return screen.reads("마이크 설정을 확인"); }));
}

TEST(Study, AHomeworkWithoutWordsIsHandedIn)
{
    Screen screen;
    takeWordsAway(screen.academy);
    giveHomework(screen.academy, {"VCCU", "VCVW", "VCMS"});
    screen.study({.homework = "9001"});
    ASSERT_TRUE(screen.leaveBy("btn_EndStudy"));
    EXPECT_EQ(screen.academy.value("select PROGRESS from USER_HOMEWORK_TRX where RAWID = 9001"), "100");
}

TEST(Study, ASelfStudyIsSavedAtItsEndAndTheLearnerMayStay)
{
    Screen screen;
    makeMenu(screen.academy, menuGroup("MVC", "VCMS"));
    takeWordsAway(screen.academy);
    for (const char *contents : {"1000", "10000"}) {
        SCOPED_TRACE(contents);
        screen.academy.change("delete from USER_STUDY_TRX");
        screen.study({.contents = contents});
        ASSERT_TRUE(screen.press("btnCancel"));
        EXPECT_EQ(screen.academy.value("select PROGRESS from USER_STUDY_TRX"), "100");
        EXPECT_TRUE(screen.leaveBy("ibeClose"));
    }
}

TEST(Study, ATutorLooksAroundAndLeavesNothingBehind)
{
    Screen screen;
    makeMenu(screen.academy, menuGroup("MVC", "VCCU") + menuGroup("MWR", "PAWR"));
    screen.start({.user = "sora", .type = "T"});
    ASSERT_TRUE(screen.press("btnStart"));
    ASSERT_TRUE(screen.press("btnChoiceType"));
    ASSERT_TRUE(screen.press("btnConfirm"));
    ASSERT_TRUE(screen.choose("쓰기"));
    EXPECT_TRUE(screen.waitFor([&] { return screen.reads("문단 쓰기") && screen.sees("btn_nextStudy"); }));
    ASSERT_TRUE(screen.leaveBy("ibeClose"));
    EXPECT_EQ(screen.academy.value("select count(*) from USER_STUDY_TRX"), "0");
}

TEST(Study, AHomeworkKeepsItsOrder)
{
    Screen screen;
    giveHomework(screen.academy, {"VCCU", "VCVW", "TRLT", "QUIZ"});
    screen.study({.homework = "9001"});
    ASSERT_TRUE(screen.press("btnConfirm"));
    const auto isRefused = [&](const QString &step, const QString &reason) {
        return screen.choose(step) && screen.waitFor([&] { return screen.reads(reason); })
            && screen.press("btnConfirm");
    };
    EXPECT_TRUE(isRefused("단어 보기", "단어 확인단계를 먼저 해야합니다."));
    EXPECT_TRUE(isRefused("퀴즈", "모든 학습을 완료 후 할 수 있습니다."));
    ASSERT_TRUE(screen.press("btnNext"));
    ASSERT_TRUE(screen.press("btnConfirm")); // the word cards begin
    EXPECT_TRUE(isRefused("단어 확인", "완료한 학습입니다."));
}

TEST(Study, APageThatHasGoneIsHeardNoMore)
{
    Screen screen;
    giveStepsWithoutAPage(screen.academy);
    screen.study({.homework = "9001"});
    StudyPageGroup *page = screen.shell().pages()->page();
    QMetaObject::invokeMethod(page, "nextStudy");
    QMetaObject::invokeMethod(page, "nextStudy");
    EXPECT_EQ(screen.shell().pages()->page()->stepCode(), "PAWR");
    EXPECT_TRUE(screen.press("btn_nextStudy")); // it has started
}

TEST(Study, NothingStartsWhileALearnerIsAskedWhetherToQuit)
{
    Screen screen;
    giveHomework(screen.academy, {"VCCU"});
    for (const bool isPageThere : {true, false}) {
        SCOPED_TRACE(isPageThere);
        screen.start({.homework = "9001"});
        ASSERT_TRUE(screen.press("btnStart")); // the page comes soon
        if (isPageThere)
            ASSERT_TRUE(screen.waitFor([&] { return screen.shell().pages()->page(); }));
        ASSERT_EQ(screen.shell().pages()->page() != nullptr, isPageThere);
        screen.shell().closeApplication();
        screen.clock.advance(1000);
        EXPECT_FALSE(screen.sees("btnConfirm"));
        ASSERT_TRUE(screen.press("btnCancel"));
        EXPECT_TRUE(screen.press("btnConfirm"));
    }
}

TEST(Study, NothingFollowsAConfirmedQuit)
{
    Screen screen;
    makeMenu(screen.academy, menuGroup("MVC", "VCCU") + menuGroup("MQUIZ", "QUIZ"));
    screen.start({});
    ASSERT_TRUE(screen.press("btnStart"));
    ASSERT_TRUE(screen.press("btnChoiceType"));
    studyWords(screen); // the quiz waits for the first save
    screen.shell().closeApplication();
    ASSERT_TRUE(screen.waitFor([&] { return screen.sees("btnOk"); }));
    screen.academy.fall();
    ASSERT_TRUE(screen.press("btnOk"));
    screen.clock.advance(2000);
    EXPECT_EQ(screen.shell().pages()->page()->stepCode(), "VCCU");
    ASSERT_TRUE(screen.press("btnConfirm"));
    EXPECT_TRUE(screen.waitFor([&] { return screen.hasEnded(); }));
}

/// While the learner is asked whether to quit, or told that the save has failed.
struct EndingSession : testing::TestWithParam<bool> {
};
INSTANTIATE_TEST_SUITE_P(That, EndingSession, testing::Bool());

TEST_P(EndingSession, SavesWhatWasStudiedThoughNobodyReads)
{
    Screen screen;
    makeMenu(screen.academy, menuGroup("MVC", "VCCU") + menuGroup("MWR", "PAWR"));
    screen.start({});
    ASSERT_TRUE(screen.press("btnStart"));
    ASSERT_TRUE(screen.press("btnChoiceType"));
    studyWords(screen);
    screen.shell().closeApplication();
    ASSERT_TRUE(screen.waitFor([&] { return screen.sees("btnOk"); }));
    screen.academy.fall();
    if (GetParam())
        ASSERT_TRUE(screen.press("btnOk") && screen.waitFor([&] { return screen.reads("저장에 실패했습니다."); }));
    std::raise(SIGTERM);
    std::raise(SIGHUP); // it sends both
    screen.clock.advance(2000);
    EXPECT_FALSE(screen.hasEnded());
    screen.academy.rise();
    EXPECT_TRUE(screen.waitFor([&] { return screen.hasEnded(); }));
    EXPECT_EQ(screen.academy.value("select PROGRESS from USER_STUDY_TRX"), "50");
}

TEST(Study, HoldsNoEndingSessionUpForASilentServer)
{
    Screen screen;
    giveHomework(screen.academy, {"VCCU"});
    screen.study({.homework = "9001"});
    studyWords(screen);
    const ScriptedServer mute({}, true);
    SQLExecutor::getInstance().setServerInfo({"127.0.0.1", mute.serverPort()});
    screen.clock.serverIsSilent = true;
    std::raise(SIGTERM);
    screen.clock.advance(10'000);
    EXPECT_TRUE(screen.hasEnded());
}

TEST(Study, AStepForDesktopsIsNotAllThatIsSeen)
{
    Screen screen;
    makeMenu(screen.academy, menuGroup("MMF", "LMMF"));
    screen.start({});
    ASSERT_TRUE(screen.press("btnStart"));
    ASSERT_TRUE(screen.waitFor([&] { return screen.reads("PC에서만 학습이 가능합니다."); }));
    ASSERT_TRUE(screen.press("btnCustom2"));
    screen.clock.advance(1000);
    EXPECT_FALSE(screen.shell().startLoading()->isRunning());
}

TEST(Study, ADirectionThatCannotBePlayedIsRead)
{
    Screen screen;
    offerFile(screen.academy, ControlUtilApi::makeDownloadDataForDirectionSound("vocab_choice_ele.mp3").SERVER_PATH,
        "no sound");
    giveHomework(screen.academy, {"VCCU"});
    screen.study({.homework = "9001"});
    ASSERT_TRUE(screen.waitFor([&] { return screen.reads("단어선택을 시작합니다."); }));
    screen.clock.advance(5000);
    EXPECT_TRUE(screen.reads("단어선택을 시작합니다."));
}

TEST(Study, TheTimeOfTheNextScriptCounts)
{
    Screen screen;
    makeMenu(screen.academy, menuGroup("MLIFOLI", "PAWR", "MLIFOLI") + menuGroup("MLIVCGA", "LIVCGA"));
    screen.study({.contents = "10000"});
    PageLife &pages = *screen.shell().pages();
    const auto load = [&pages] { // in its place a step that no page is made for, which asks nothing
        pages.loadStudyPageGroupByStep(StudyStepCodeEnum::PAWR, StudyMenuCodeEnum::MLIFOLI);
    };
    load();
    const auto history = pages.page()->learningStepHistory();
    ASSERT_TRUE(screen.waitFor([&] { return history->wasStarted(); }));
    pages.endStudy();
    LearningManager::current()->getNextMenuInCurrentContents("MLIVCGA");
    ASSERT_TRUE(LearningManager::current()->isNextMenuBGroupFirst());
    load();
    history->selectedQuestCount = 2;
    history->addUserAnswer("0", history->createUserAnswer());
    screen.clock.advance(60'000);
    pages.endStudy();
    EXPECT_EQ(history->learningTime(), 60);
}

TEST(WithoutItsServer, ALearnerIsToldAtTheStart)
{
    Screen screen;
    screen.academy.fall();
    screen.start({});
    ASSERT_TRUE(screen.waitFor([&] { return screen.reads("버전을 읽을 수 없습니다."); }));
    ASSERT_TRUE(screen.press("btnConfirm"));
    EXPECT_TRUE(screen.hasEnded());
}

TEST(WithoutItsServer, ALearnerGetsOutBetweenTwoSteps)
{
    Screen screen;
    giveStepsWithoutAPage(screen.academy);
    screen.study({.homework = "9001"});
    screen.academy.fall();
    ASSERT_TRUE(screen.press("btn_nextStudy"));
    ASSERT_TRUE(screen.waitFor([&] { return screen.reads("네트워크 불안"); }));
    ASSERT_TRUE(screen.press("btnCustom2"));
    EXPECT_TRUE(screen.waitFor([&] { return screen.hasEnded(); }));
}

TEST(WithoutItsServer, AQuizThatWaitsForTheFirstSaveSaysOnceThatItFailed)
{
    Screen screen;
    giveHomework(screen.academy, {"QUIZ"});
    screen.start({.homework = "9001"});
    ASSERT_TRUE(screen.waitFor([&] { return screen.sees("btnStart"); }));
    SQLExecutor::getInstance().setServerInfo(unreachableServer);
    ASSERT_TRUE(screen.press("btnStart"));
    ASSERT_TRUE(screen.waitFor([&] { return screen.reads("저장에 실패했습니다."); }));
    screen.clock.advance(5000);
    EXPECT_EQ(PopupLayer::instance().popups().size(), 1);
}

TEST(WithoutItsServer, AnInterimSaveThatFailsDisturbsNobody)
{
    Screen screen;
    giveHomework(screen.academy, {"VCCU"});
    screen.study({.homework = "9001"});
    ASSERT_TRUE(screen.press("btnConfirm"));
    ASSERT_TRUE(screen.waitFor([&] { return screen.reads("(5/12)"); }));
    screen.academy.fall();
    ASSERT_TRUE(screen.waitFor([&] { return screen.sees("btnNext"); }));
    screen.clock.advance(60'000);
    EXPECT_FALSE(screen.reads("저장에 실패했습니다."));
    ASSERT_TRUE(screen.press("btnNext"));
    EXPECT_TRUE(screen.waitFor([&] { return screen.reads("저장에 실패했습니다."); }));
}

TEST(WithoutItsServer, ALearnerIsToldThatHisWorkWasNotSaved)
{
    Screen screen;
    giveHomework(screen.academy, {"VCCU", "TRLT"});
    screen.study({.homework = "9001"});
    ASSERT_TRUE(screen.press("btnConfirm"));
    ASSERT_TRUE(screen.waitFor([&] { return screen.reads("(5/12)"); }));
    screen.academy.fall();
    ASSERT_TRUE(screen.press("ibeClose"));
    ASSERT_TRUE(screen.press("btnOk"));
    ASSERT_TRUE(screen.waitFor([&] { return screen.reads("저장에 실패했습니다."); }));
    ASSERT_TRUE(screen.press("btnConfirm"));
    const qint64 start = screen.clock.milliseconds();
    EXPECT_TRUE(screen.waitFor([&] { return screen.hasEnded(); }));
    EXPECT_LE(screen.clock.milliseconds() - start, 30'000);
}

TEST(WithoutItsServer, ALearnerWaitsWhileTheLineMayComeBack)
{
    for (const bool breaksDuringSave : {false, true}) {
        SCOPED_TRACE(breaksDuringSave);
        Screen screen;
        giveHomework(screen.academy, {"VCCU"});
        screen.study({.homework = "9001"});
        ASSERT_TRUE(screen.press("btnConfirm"));
        screen.academy.change("alter table USER_STUDY_TRX rename to LOST"); // it hangs up on whoever writes there
        ASSERT_TRUE(screen.press("btnNext"));
        ASSERT_TRUE(screen.waitFor([&] { return screen.reads("저장에 실패했습니다."); }));
        if (!breaksDuringSave) {
            screen.academy.change("alter table LOST rename to USER_STUDY_TRX");
            screen.academy.fall();
        }
        ASSERT_TRUE(screen.press("btnConfirm"));
        for (int second = 0; second < 20; ++second, screen.clock.advance(1000))
            EXPECT_TRUE(screen.reads("저장 중 입니다.") && !screen.hasEnded()) << second;
        if (breaksDuringSave)
            screen.academy.change("alter table LOST rename to USER_STUDY_TRX");
        else
            screen.academy.rise();
        EXPECT_TRUE(screen.waitFor([&] { return screen.hasEnded(); }));
        EXPECT_EQ(screen.academy.value("select count(*) || ' at ' || PROGRESS from USER_STUDY_TRX"), "1 at 100");
        EXPECT_EQ(screen.academy.value("select PROGRESS from USER_HOMEWORK_TRX where RAWID = 9001"), "100");
        EXPECT_EQ(screen.academy.value("select count(*) from USER_POINT_TRX where HOMEWORK_RAWID = 9001"), "1");
    }
}

TEST(WithoutItsServer, AFinishedHomeworkIsSentAgainOnceTheLearnerHasReadThatItFailed)
{
    Screen screen;
    giveHomework(screen.academy, {"VCCU"});
    screen.study({.homework = "9001"});
    ASSERT_TRUE(screen.press("btnConfirm"));
    endWithoutLine(screen, "btnNext", {"btnCustom2", "btnConfirm"}); // the report lacks its pictures, too
    EXPECT_EQ(screen.academy.value("select PROGRESS from USER_HOMEWORK_TRX where RAWID = 9001"), "100");
    EXPECT_EQ(screen.academy.value("select count(*) from USER_POINT_TRX where HOMEWORK_RAWID = 9001"), "1");
}

TEST(WithoutItsServer, ASelfStudyIsSentAgainAlsoWhenLittleOfItCouldBeDone)
{
    Screen screen;
    makeMenu(screen.academy,
        menuGroup("MVC", "VCCU") + menuGroup("MTR", "MS") + menuGroup("MWR", "PAWR") + menuGroup("MSP", "STSP"));
    screen.start({});
    ASSERT_TRUE(screen.press("btnStart"));
    ASSERT_TRUE(screen.press("btnChoiceType"));
    studyWords(screen);
    ASSERT_TRUE(screen.press("btn_nextStudy"));
    ASSERT_TRUE(screen.press("btn_nextStudy"));
    endWithoutLine(screen, "btn_nextStudy", {"btnConfirm"});
    EXPECT_EQ(screen.academy.value("select PROGRESS from USER_STUDY_TRX"), "25");
}
