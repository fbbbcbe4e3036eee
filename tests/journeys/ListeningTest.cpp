#include "journeys/Screen.h"
#include "pages/focuslistening/FocusListeningPageV1.h"
#include "pages/focuslistening/ShedListeningPage.h"
#include "pages/listeningquiz/QuizContainerPage.h"
#include "pages/midlistening/FocusListeningMiddlePageV1.h"
#include "pages/script/ListeningOriginalPage.h"
#include "popups/LastPress.h"
#include "popups/PopupLayer.h"

#include <QQuickItem>

#include <gtest/gtest.h>

using focuslistening::FocusListeningPageV1;
using focuslistening::ShedListeningPage;
using listeningquiz::QuizContainerPage;

namespace
{

/// The listening quiz on the screen, past its notice.
QuizContainerPage &quizOn(Screen &screen)
{
    QuizContainerPage *page = nullptr;
    const auto isThere = [&] { return page = dynamic_cast<QuizContainerPage *>(screen.shell().pages()->page()); };
    if (!screen.waitFor(isThere) || !screen.press("btnConfirm")
        || !screen.waitFor([&] { return !page->questions().isEmpty(); }))
        qFatal("the quiz does not come");
    return *page;
}

void answer(Screen &screen, const QuizContainerPage &page, int place, bool isRight)
{
    const QuizControls &question = *page.questions().at(place);
    const int right = question.quiz().answerIndex;
    const QString label = question.examples().at(isRight ? right : (right + 1) % 3)->label;
    const QString button = "btn" + QString::number(question.number()) + label;
    ASSERT_TRUE(screen.waitFor([&] { // the list follows the questions
        const QQuickItem *item = screen.find(button);
        return item && QRectF(0, 80, 1280, 590).contains(item->mapRectToScene(item->boundingRect()));
    }));
    ASSERT_TRUE(screen.press(button));
}

/// The first question is answered wrong and the application left after the first script. `mark`: of first answers, in
/// percent.
void doHomework(const Screen::Call &call, int questions, int mark)
{
    Screen screen;
    screen.study(call);
    auto *page = &quizOn(screen);
    answer(screen, *page, 0, false);
    answer(screen, *page, 1, true);
    ASSERT_TRUE(screen.waitFor([&] { return page->scriptNumber() == 2; }));
    ASSERT_TRUE(screen.leaveBy("ibeClose"));

    screen.study(call);
    page = &quizOn(screen);
    EXPECT_EQ(page->scriptNumber(), 2);
    while (page->phase() < QuizContainerPage::Finished && !testing::Test::HasFatalFailure()) {
        const int script = page->scriptNumber();
        for (int place = 0; place < page->questions().size(); ++place)
            answer(screen, *page, place, true);
        ASSERT_TRUE(screen.waitFor(
            [&] { return page->scriptNumber() != script || page->phase() >= QuizContainerPage::Finished; }));
    }
    ASSERT_TRUE(screen.press("btnNextStudy"));

    page = &quizOn(screen);
    EXPECT_TRUE(page->isQuestionSolve());
    EXPECT_EQ(page->place(), 0);
    answer(screen, *page, 0, true);
    ASSERT_TRUE(screen.press("btnCheck"));
    ASSERT_TRUE(screen.press("btnNextScript"));
    ASSERT_TRUE(screen.press("btnNextStudy"));
    ASSERT_TRUE(screen.leaveBy("btn_EndStudy"));

    const auto row = [&](const QString &sql) { return screen.academy.value(sql, {call.homework}); };
    EXPECT_EQ(row("select PROGRESS || ' ' || QUIZ_MARK from USER_HOMEWORK_TRX where RAWID = ?"),
        "100 " + QString::number(mark));
    // ten for each right answer, the first or the second, and the bonus of the homework
    EXPECT_EQ(
        row("select TOTAL_POINT from USER_POINT_TRX where HOMEWORK_RAWID = ?"), QString::number(questions * 10 + 150));
    EXPECT_EQ(screen.academy.value("select LISTENING_ITEM_CNT || ' ' || LISTENING_ANSWER_CNT"
                                   " from USER_QUIZ_RPT_TRX"),
        QStringLiteral("%1 %2").arg(questions).arg(questions - 1));
    const QString report = screen.academy.value("select QUIZE_BODY from USER_QUIZ_RPT_TRX");
    EXPECT_EQ(report.count("정답 : T"), questions - 1) << qPrintable(report);
    EXPECT_EQ(report.count("정답 : F"), 1);
}

} // namespace

TEST(Listening, AQuizIsLeftHalfWaySolvedAgainAndHandedIn)
{
    doHomework({.contents = "10000", .homework = "9008"}, 5, 80);
}

TEST(Listening, AQuizOfTheMiddleLevelIsHandedIn)
{
    doHomework({.user = "haeun", .contents = "13000", .homework = "9014", .level = "MID"}, 3, 67);
}

TEST(Listening, AWholeScriptIsHeardByOneselfAndLeadsOn)
{
    Screen screen;
    screen.study({.user = "haeun", .contents = "14000", .level = "MID"});
    ASSERT_TRUE(screen.press("btnConfirm"));
    ASSERT_TRUE(screen.press("ibeLeftMenuToggle")); // there is the map of the scripts
    auto &page = screen.page<script::ListeningOriginalPage>();
    const LearningStepHistory &history = *page.learningStepHistory();
    for (int script = 1; script <= 2; ++script) {
        if (script > 1)
            ASSERT_TRUE(screen.press("script" + QString::number(script)));
        ASSERT_TRUE(screen.waitFor([&] { return page.script()->player()->wasHeard(); }));
    }
    EXPECT_EQ(history.progressRate(), 100);
    ASSERT_TRUE(screen.press("btn_nextStudy"));
    EXPECT_TRUE(
        screen.waitFor([&] { return !dynamic_cast<script::ListeningOriginalPage *>(screen.shell().pages()->page()); }));
}

TEST(Listening, TheMapOfTheScriptsGoesWhereNoneIsStudied)
{
    Screen screen;
    screen.study({.contents = "10000"});
    ASSERT_TRUE(screen.press("btnConfirm"));
    ASSERT_TRUE(screen.choose("집중 듣기"));
    ASSERT_TRUE(screen.press("btnConfirm"));
    EXPECT_TRUE(screen.sees("script1"));
    ASSERT_TRUE(screen.choose("단어"));
    ASSERT_TRUE(screen.choose("뜻과 철자"));
    EXPECT_FALSE(screen.sees("script1")) << "nor while its page is on its way";
    ASSERT_TRUE(screen.press("btnConfirm"));
    EXPECT_FALSE(screen.sees("script1"));
}

TEST(Listening, ATutorWritesOnAScriptAndItsQuizzes)
{
    Screen screen;
    screen.study({.user = "sora", .contents = "10000", .type = "T"});
    ASSERT_TRUE(screen.press("btnConfirm"));
    ASSERT_TRUE(screen.choose("집중 듣기"));
    ASSERT_TRUE(screen.press("btnConfirm"));
    auto &script = *screen.page<script::ListeningOriginalPage>().script();
    ASSERT_TRUE(screen.press("ibeBoard"));
    ASSERT_TRUE(screen.press("drawingSurface"));
    EXPECT_EQ(script.textBoard()->digitalBoard()->drawings().size(), 1);
    ASSERT_TRUE(screen.press("ibeExit"));
    EXPECT_FALSE(screen.sees("drawingSurface"));
    ASSERT_TRUE(screen.press("btnQuizView"));
    EXPECT_TRUE(screen.reads("정답 : "));
    ASSERT_TRUE(screen.press("btnQuizView"));
    ASSERT_TRUE(screen.press("btn_nextStudy"));
}

TEST(Listening, ADoubleTapOpensWhatTheNextTapCloses)
{
    Screen screen;
    screen.study({.user = "sora", .contents = "10000", .type = "T"});
    ASSERT_TRUE(screen.press("btnConfirm"));
    const auto expectOpens = [&](const char *button, const char *words) {
        SCOPED_TRACE(button);
        ASSERT_TRUE(screen.waitFor([&] { return screen.sees(button); }));
        const QQuickItem *item = screen.find(button);
        const QPointF place = item->mapToScene(item->boundingRect().center());
        EXPECT_FALSE(screen.reads(words));
        screen.pressAt(place);
        screen.pressAt(place);
        EXPECT_TRUE(screen.reads(words));
        screen.clock.advance(LastPress::QuickPressMs);
        screen.pressAt(place);
        EXPECT_FALSE(screen.reads(words));
        screen.clock.advance(LastPress::QuickPressMs);
    };
    expectOpens("btnDirection", "문제 보기");
    expectOpens("btnAnswers", "정답 : ");
    ASSERT_TRUE(screen.choose("집중 듣기"));
    ASSERT_TRUE(screen.press("btnConfirm"));
    expectOpens("ibtShowUnitInfo", "반짝반짝 듣기");
    expectOpens("btnQuizView", "정답 : ");
    expectOpens("pcbStudyType", "무자막");
}

TEST(Listening, SentencesAreHeardThroughAllScriptsAlsoWhenTheApplicationIsKilled)
{
    Screen screen;
    QString flow;
    for (const char *step : {"LIFOLI", "LISHLI"})
        flow += QString("<LOGICALSTEP USE_YN=\"Y\"><PHYSICALSTEP USE_YN=\"Y\" STEPCD=\"%1\"/></LOGICALSTEP>").arg(step);
    screen.academy.change("update USER_HOMEWORK_TRX set LC_STUDY_CD = 'FD', OPT_HOMEWORK = ? where RAWID = 9008",
        {"<HOMEWORK><FLOW SMODE=\"Normal\">" + flow + "</FLOW></HOMEWORK>"});
    const Screen::Call call{.contents = "10000", .homework = "9008"};
    screen.study(call);
    ASSERT_TRUE(screen.press("btnConfirm"));
    auto *page = &screen.page<FocusListeningPageV1>();
    for (int sentence = 0; sentence < 3; ++sentence)
        ASSERT_TRUE(screen.press("btnNext"));
    EXPECT_EQ(page->sentence(), 3);
    screen.clock.advance(15'000); // it is saved meanwhile

    screen.study(call);
    ASSERT_TRUE(screen.press("btnConfirm"));
    page = &screen.page<FocusListeningPageV1>();
    EXPECT_EQ(page->sentence(), 2) << "the last one that was recorded is heard again";
    const int sentences = page->learningStepHistory()->selectedQuestCount;
    const int scripts = page->walk()->count();
    const auto goOn = [&] { // past the splash
        return screen.waitFor([] { return PopupLayer::instance().popups().isEmpty(); })
            && screen.press("btn_nextStudy");
    };
    for (int script = 0; script < scripts; ++script) {
        ASSERT_TRUE(screen.waitFor([&] { return page->walk()->index() == script; }));
        while (!page->isFinished())
            ASSERT_TRUE(screen.press("btnNext"));
        ASSERT_TRUE(goOn());
    }
    ASSERT_TRUE(screen.press("btnConfirm"));
    auto &shed = screen.page<ShedListeningPage>();
    for (int script = 0; script < scripts; ++script) {
        ASSERT_TRUE(screen.press("imgCoin"));
        EXPECT_EQ(shed.walk()->index(), script);
        ASSERT_TRUE(goOn());
    }
    ASSERT_TRUE(screen.leaveBy("btn_EndStudy"));
    EXPECT_EQ(screen.academy.value("select PROGRESS from USER_HOMEWORK_TRX where RAWID = 9008"), "100");
    EXPECT_EQ(screen.academy.value("select TOTAL_POINT from USER_POINT_TRX where HOMEWORK_RAWID = 9008"),
        QString::number(5 * sentences + 5 + 30 * scripts + 150));
}

TEST(Listening, TheMiddleLevelReadsWhatItHasHeard)
{
    using midlistening::FocusListeningMiddlePageV1;
    Screen screen;
    screen.academy.change("update USER_HOMEWORK_TRX set LC_STUDY_CD = 'FD', OPT_HOMEWORK = ? where RAWID = 9014",
        {"<HOMEWORK><FLOW SMODE=\"Normal\"><LOGICALSTEP USE_YN=\"Y\"><PHYSICALSTEP USE_YN=\"Y\" STEPCD=\"LIFOLIM\"/>"
         "</LOGICALSTEP></FLOW></HOMEWORK>"});
    const Screen::Call call{.user = "haeun", .contents = "13000", .homework = "9014", .level = "MID"};
    screen.study(call);
    ASSERT_TRUE(screen.press("btnConfirm"));
    auto *page = &screen.page<FocusListeningMiddlePageV1>();
    EXPECT_EQ(page->walk()->index(), 0);
    for (int sentence = 0; sentence < 2; ++sentence) {
        ASSERT_TRUE(screen.press("btn_txtView"));
        ASSERT_TRUE(screen.press("btn_nextSentence"));
    }
    screen.clock.advance(15'000); // it is saved meanwhile

    screen.study(call);
    ASSERT_TRUE(screen.press("btnConfirm"));
    page = &screen.page<FocusListeningMiddlePageV1>();
    EXPECT_EQ(page->sentence(), 1);
    const int scripts = page->walk()->count();
    for (int script = 0; script < scripts; ++script) {
        ASSERT_TRUE(screen.waitFor([&] { return page->walk()->index() == script; }));
        while (page->phase() == FocusListeningMiddlePageV1::Sentences) {
            ASSERT_TRUE(screen.press("btn_txtKrView"));
            ASSERT_TRUE(screen.press("btn_nextSentence"));
        }
        ASSERT_TRUE(screen.press("btn_nextStudy"));
    }
    ASSERT_TRUE(screen.leaveBy("btn_EndStudy"));
    EXPECT_EQ(screen.academy.value("select PROGRESS from USER_HOMEWORK_TRX where RAWID = 9014"), "100");
    EXPECT_EQ(screen.academy.value("select TOTAL_POINT from USER_POINT_TRX where HOMEWORK_RAWID = 9014"), "150");
}
