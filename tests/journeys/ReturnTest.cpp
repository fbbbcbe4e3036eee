/*
 * Plays homeworks through Screen and checks that a learner who quits finds his work again. Each
 * Return test runs two ways: begin() opens the homework, the test answers up to the last question,
 * and comeBack() quits there or first sees the end, then starts the application anew and compares
 * work() from before and after. As comeBack() replaces the application, a test has to fetch its
 * page again afterwards. The Looking tests check the opposite: opening a step, or answering part
 * of a quiz, leaves the saved records as they were.
 */
#include "journeys/Screen.h"
#include "pages/focuslistening/ShedListeningPage.h"
#include "pages/grammarquiz/GrammarQuizPage.h"
#include "pages/listeningquiz/QuizContainerPage.h"
#include "pages/quiz/ReadingQuizPage.h"
#include "pages/wordcards/WordViewPage.h"
#include "pages/wordcheckup/WordCheckUpPage.h"
#include "pages/wordchoice/WordChoicePage.h"
#include "popups/PopupLayer.h"
#include "records/LearningManager.h"

#include <gtest/gtest.h>

using focuslistening::ShedListeningPage;
using grammarquiz::GrammarQuizPage;
using listeningquiz::QuizContainerPage;
using wordcards::WordViewPage;
using wordcheckup::WordCheckUpPage;
using wordchoice::WordChoicePage;

namespace
{

/// What a learner would miss: the mark of his quiz, and each step's progress, points and chosen words.
QString work()
{
    // Yields one line by which two runs can be compared, such as "mark 80, GRQUIZ 100% 40, GRQT 0%
    // 0". It speaks of whichever LearningManager is current, so the same call describes the old
    // application before a restart and the new one after it.
    LearningManager &study = *LearningManager::current();
    QString work = "mark " + QString::number(study.currentUserStudyInfo()->quizMark);
    for (const auto &group : study.currentMenuStep()->submenus().values()) {
        for (const auto &step : group->submenus().values()) {
            work += QStringLiteral(", %1 %2% %3").arg(step->stepCode).arg(step->progressRate()).arg(step->kxpoint());
            for (const auto &question : step->learningStepHistory->stepQuestions().values()) {
                // The cast gives null for questions of other kinds, which then add nothing to the
                // line.
                const auto *word = dynamic_cast<const VocaStepQuestion *>(question.get());
                work += word && word->selected == "Y" ? " " + word->qId : "";
            }
        }
    }
    return work;
}

// Puts the given steps into a single logical step, so a test has to name only its PHYSICALSTEP
// elements.
QString flowOf(const QString &steps)
{
    return "<HOMEWORK><FLOW SMODE=\"Normal\"><LOGICALSTEP USE_YN=\"Y\">" + steps + "</LOGICALSTEP></FLOW></HOMEWORK>";
}

/// A learner who leaves each step of his homework behind its last answer, or only when he has seen its end.
struct Return : testing::TestWithParam<bool> {
    void begin(const Screen::Call &call, const QString &steps = {})
    {
        m_call = call;
        // Has to happen before study(), which opens the homework. Without steps the homework keeps
        // the flow that the sample data gives it.
        if (!steps.isEmpty())
            screen.academy.change(
                "update USER_HOMEWORK_TRX set OPT_HOMEWORK = ? where RAWID = ?", {flowOf(steps), call.homework});
        screen.study(m_call);
    }
    /// What was answered is saved while he is asked whether to quit.
    void comeBack(const std::function<void()> &seeEnd)
    {
        screen.shell().closeApplication();
        screen.clock.advance(15'000);
        // Cancelling takes him back to the page he was on, so seeEnd() can go on with the page its
        // test has fetched. The other way ends the application right behind the last answer, and
        // seeEnd() is never called.
        if (GetParam()) {
            ASSERT_TRUE(screen.press("btnCancel"));
            seeEnd();
            ASSERT_TRUE(screen.waitFor([] { return PopupLayer::instance().popups().isEmpty(); })); // the splash
            ASSERT_TRUE(screen.leaveBy("ibeClose"));
        } else {
            ASSERT_TRUE(screen.press("btnOk"));
            ASSERT_TRUE(screen.waitFor([&] { return screen.hasEnded(); }));
        }
        // Read while the ended application still stands, because study() tears it down and puts
        // another in its place.
        const QString left = work();
        screen.study(m_call);
        EXPECT_EQ(work(), left);
    }
    void turnCards(int count)
    {
        ASSERT_TRUE(screen.press("btnConfirm"));
        auto &cards = screen.page<WordViewPage>();
        // The number of cards shows whether the choice of words made in the step before has
        // outlived the restart.
        EXPECT_EQ(cards.count(), count);
        for (int card = 0; card < count; ++card) {
            // A card is turned once it is Heard. The last one is turned too, which is the point
            // where comeBack() takes over.
            ASSERT_TRUE(screen.waitFor([&] { return cards.phase() == WordViewPage::Phase::Heard; }));
            cards.turnPage();
        }
        comeBack([&] { ASSERT_TRUE(screen.waitFor([&] { return cards.isOver(); })); });
    }

    Screen screen;

private:
    Screen::Call m_call;
};
INSTANTIATE_TEST_SUITE_P(
    From, Return, testing::Bool(), [](const auto &info) { return info.param ? "TheEnd" : "TheLastAnswer"; });

} // namespace

TEST_P(Return, APerfectListeningQuizKeepsItsBonusAndTheShortWay)
{
    begin({.contents = "10000", .homework = "9008"},
        R"(<PHYSICALSTEP USE_YN="Y" STEPCD="LIQUIZ"/><PHYSICALSTEP USE_YN="Y" STEPCD="LIFOLI"/>)");
    ASSERT_TRUE(screen.press("btnConfirm"));
    auto &quiz = screen.page<QuizContainerPage>();
    for (int script = 1; script <= QuizContainerPage::scriptCount(); ++script) {
        // Script numbers count from 1. Waiting for the number as well as the questions keeps the
        // answers from going to the script before or to an empty list.
        ASSERT_TRUE(screen.waitFor([&] { return quiz.scriptNumber() == script && !quiz.questions().isEmpty(); }));
        for (QuizControls *question : quiz.questions())
            question->choose(question->quiz().answerIndex);
    }
    comeBack([&] { ASSERT_TRUE(screen.waitFor([&] { return quiz.phase() == QuizContainerPage::Result; })); });
    // The flow names LIFOLI, yet LISHLI is expected in its place, also after the restart. Without
    // a mistake the quiz has mark 100 and 150 points.
    EXPECT_EQ(work(), "mark 100, LIQUIZ 100% 150, LISHLI 0% 0");

    ASSERT_TRUE(screen.press("btnConfirm"));
    auto &talks = screen.page<ShedListeningPage>();
    // Unlike scriptNumber() above, index() counts from 0. The last talk is finished but not gone
    // on from.
    for (int script = 0; script < talks.walk()->count(); ++script) {
        ASSERT_TRUE(screen.waitFor([&] { return talks.walk()->index() == script && talks.canFinish(); }));
        talks.finish();
        if (!talks.walk()->isLast())
            talks.nextStudy();
    }
    // Finishing the last talk was already the end, so nothing is left to be seen.
    comeBack([] {});
}

TEST_P(Return, AGrammarQuizKeepsItsMark)
{
    begin({.contents = "9000", .homework = "9004"});
    // Answers one question for each mark, O for right and X for wrong, so the string has to be as
    // long as the quiz. The page is fetched inside, since the second call meets a new application.
    const auto answer = [&](const QString &marks) {
        ASSERT_TRUE(screen.press("btnConfirm"));
        auto &page = screen.page<GrammarQuizPage>();
        ASSERT_TRUE(screen.waitFor([&] { return page.question() && !page.building()->isRebuilding(); }));
        for (const QChar mark : marks) {
            // Goes on just before the next answer and not after the last one, so the loop stops at
            // an answered question and comeBack() decides whether he sees the result.
            if (page.question()->isAnswered()) {
                ASSERT_TRUE(screen.waitFor([&] { return page.way() == GrammarQuizPage::Way::NextQuestion; }));
                page.goOn();
            }
            const KXQuiz &quiz = page.question()->quiz();
            // A wrong choice is the one after the right one, wrapping round: with four choices and
            // the right one at 3, (3 + 1) % 4 gives 0. The typed "be" counts as wrong only where
            // it is not the answer.
            if (page.question()->isTyped())
                page.question()->check(mark == 'O' ? quiz.answerText : "be");
            else
                page.question()->choose(mark == 'O' ? quiz.answerIndex : (quiz.answerIndex + 1) % quiz.choiceCount());
        }
        comeBack([&] {
            ASSERT_TRUE(screen.waitFor([&] { return page.way() == GrammarQuizPage::Way::Result; }));
            page.goOn();
        });
    };
    answer("OOXOO");
    // Four right answers out of five make mark 80 and 40 points. The GRQT step that follows earns
    // 5 points of its own and leaves the mark at 80.
    EXPECT_EQ(work(), "mark 80, GRQUIZ 100% 40, GRQT 0% 0");
    answer("O");
    EXPECT_EQ(work(), "mark 80, GRQUIZ 100% 40, GRQT 100% 5");
}

TEST_P(Return, CheckedWordsKeepTheirBonusAndStayChosen)
{
    begin({.homework = "9001"},
        R"(<PHYSICALSTEP USE_YN="Y" STEPCD="VCCU"><OPTIONS><OPTION id="word_type" value="CU"/>
           <OPTION id="word_rate" value="50"/></OPTIONS></PHYSICALSTEP><PHYSICALSTEP USE_YN="Y" STEPCD="VCVW"/>)");
    ASSERT_TRUE(screen.press("btnConfirm"));
    auto &page = screen.page<WordCheckUpPage>();
    for (int word = 0; word < page.wordCount(); ++word) {
        // Each word is asked twice, first for its meaning and then for its spelling. isSpelling()
        // tells the halves apart, so no answer is given to the wrong one.
        ASSERT_TRUE(screen.waitFor([&] { return page.isAnswerable() && !page.isSpelling(); }));
        page.choose(int(page.examples().indexOf(page.koreaWord())));
        ASSERT_TRUE(screen.waitFor([&] { return page.isAnswerable() && page.isSpelling(); }));
        page.spell(true);
    }
    // Toggling six words on the result leaves six cards for the next step. He who quits before the
    // result has toggled none and gets twelve.
    comeBack([&] {
        ASSERT_TRUE(screen.waitFor([&] { return page.viewState() == "result"; }));
        for (const QString &word : page.selection()->passWord().first(6))
            page.selection()->toggle(word);
    });
    // Compares just the beginning, because the ids of chosen words follow the points and differ
    // between the two ways.
    EXPECT_TRUE(work().startsWith("mark 0, VCCU 100% 340")) << qPrintable(work());
    turnCards(GetParam() ? 6 : 12); // who has not chosen studies all
}

TEST_P(Return, WordsThatWereLeftOutStayOut)
{
    begin({.homework = "9001"}, R"(<PHYSICALSTEP USE_YN="Y" STEPCD="VCCU"/><PHYSICALSTEP USE_YN="Y" STEPCD="VCVW"/>)");
    ASSERT_TRUE(screen.press("btnConfirm"));
    auto &page = screen.page<WordChoicePage>();
    ASSERT_TRUE(screen.waitFor([&] { return page.rows().last()->isHeard(); }));
    comeBack([&] {
        ASSERT_TRUE(screen.waitFor([&] { return page.isFinished(); }));
        page.toggle(page.rows().first());
    });
    // One of the twelve words is toggled at the end and drops out. Who quits earlier never toggles
    // it and keeps twelve.
    turnCards(GetParam() ? 11 : 12);
}

/// Who studies it on another device meanwhile would be led out.
TEST(Looking, AtAStepWritesNothing)
{
    for (const Screen::Call &call : {Screen::Call{.contents = "10000", .homework = "9008"},
             {.user = "haeun", .contents = "21000", .homework = "9014", .level = "MID"}}) {
        SCOPED_TRACE(call.contents.toStdString());
        Screen screen;
        // Matters to the second call, which studies homework 9014. The first studies 9008 and is
        // not touched by it.
        screen.academy.change(
            "update USER_HOMEWORK_TRX set CONTENTS_RAWID = 21000, OPT_HOMEWORK = ? where RAWID = 9014",
            {flowOf(R"(<PHYSICALSTEP USE_YN="Y" STEPCD="LMVD"/>)")});
        screen.study(call);
        ASSERT_TRUE(screen.press("btnConfirm"));
        // A minute goes by on the step, so that a save driven by the clock would leave a row
        // behind.
        screen.clock.advance(60'000);
        ASSERT_TRUE(screen.leaveBy("ibeClose"));
        EXPECT_EQ(screen.academy.value("select count(*) from USER_STUDY_TRX"), "0");
    }
}

TEST(Looking, AtAQuizAndAnsweringHalfOfItWritesNothingNew)
{
    Screen screen;
    screen.academy.change("update USER_HOMEWORK_TRX set OPT_HOMEWORK = ? where RAWID = 9001",
        {flowOf(R"(<PHYSICALSTEP USE_YN="Y" STEPCD="VCCU"/><PHYSICALSTEP USE_YN="Y" STEPCD="QUIZ"><OPTIONS>
                   <OPTION id="quiz_type" value="test"/></OPTIONS></PHYSICALSTEP>)")});
    screen.study({.homework = "9001"});
    ASSERT_TRUE(screen.press("btnConfirm"));
    ASSERT_TRUE(screen.press("btnNext"));
    ASSERT_TRUE(screen.press("btnConfirm"));
    auto &page = screen.page<quiz::ReadingQuizPage>();
    // Taken once the quiz is open, so that what the way there has saved is not held against it.
    const QString saved = screen.academy.value("select STUDY_TMP from USER_STUDY_TRX");
    Q_EMIT page.step()->answered({.number = 1});
    // Shows that the answer has counted in memory. Without this the comparison at the end would
    // prove little.
    EXPECT_GT(page.learningStepHistory()->progressRate(), 0);
    ASSERT_TRUE(screen.leaveBy("ibeClose"));
    EXPECT_EQ(screen.academy.value("select STUDY_TMP from USER_STUDY_TRX"), saved);
}
