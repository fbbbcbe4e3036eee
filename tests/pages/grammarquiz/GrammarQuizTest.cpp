/*
 * Takes a grammar quiz from the first question to its result, and through the step in which wrong
 * answers are solved again. The fixture loads a unit, opens a page for one step as homework or
 * self-study, and answers by a string of marks, moving a simulated clock past the second that
 * follows each answer. Study, records and collected events belong to the fixture, so a page opened
 * later continues from what an earlier one left. Other tests press the buttons in a window, build
 * the result page alone or change the contents between two pages.
 */
#include "pages/grammarquiz/GrammarQuizPage.h"

#include "panels/LeftMainMenu.h"
#include "panels/TopMainMenu.h"
#include "popups/Shown.h"
#include "records/StepAnswers.h"
#include "records/TestStudy.h"
#include "study/PageTest.h"
#include "study/PageWindow.h"
#include "study/StagedPage.h"
#include "support/TestAcademy.h"

using grammarquiz::GrammarControl;
using grammarquiz::GrammarQuizPage;
using grammarquiz::GrammarQuizResultPage;
using Way = GrammarQuizPage::Way;

namespace
{

/// A grammar quiz of five questions, the last two of them typed.
struct GrammarQuiz : PageTest {
    GrammarQuiz()
    {
        bool isLoaded = false;
        auto unit = std::make_unique<KXStudyUnit>();
        // Listening has to begin before getStudyUnit(), or a load that ends at once would be
        // missed. The unit is handed over only after the wait.
        unit->listen(KXStudyUnit::SCRIPT_SETTING_COMPLETED, unit.get(), [&isLoaded](Event &) { isLoaded = true; });
        unit->getStudyUnit("9000");
        EXPECT_TRUE(waitUntil([&isLoaded] { return isLoaded; }));
        study->currentContents()->setStudyUnit(std::move(unit));
    }

    std::unique_ptr<GrammarQuizPage> open(StudyStepCodeEnum step, bool isHomework = true)
    {
        const LearningOptions options(
            isHomework ? LearningOptions::HomeworkLearningOption : LearningOptions::ClassLearningOption);
        // Points depend on the step as well as the options: a right answer gives 10 in the
        // homework quiz, but 5 in self-study and in the step for wrong answers.
        auto page = std::make_unique<GrammarQuizPage>(grammarquiz::GrammarQuizSettings::of(options, step));
        page->setStepCode(value(step));
        page->setLearningStepHistory(study.history(value(step)));
        // Registered before startStudy(), so that events sent by the start are collected too. The
        // list is not emptied here; tests clear it where they compare it whole.
        for (const auto *type : {&LearningEvent::STUDY_PROGRESS, &LearningEvent::GRAMMAR_MENU_CHANGE,
                 &LearningEvent::GRAMMAR_MENU_ADD_VIEW, &LearningEvent::STUDY_END})
            page->listen(*type, page.get(), [this](LearningEvent &event) { events.append(event.type); });
        page->startStudy();
        return page;
    }
    /// Answers the questions one after the other, by marks "O" and "X", and waits for the way on.
    void answer(GrammarQuizPage &page, const QString &marks)
    {
        for (const QChar mark : marks) {
            // Goes on before a question and not after it, so the last answer leaves the page at
            // its way on, for the caller to check.
            if (page.way() == Way::NextQuestion)
                page.goOn();
            GrammarControl &question = *page.question();
            const KXQuiz &quiz = question.quiz();
            // A wrong choice is the next of three, wrapping round: with a right index of 2 it
            // takes 0.
            if (question.isTyped())
                question.check(mark == 'O' ? quiz.answerText : "be");
            else
                question.choose(mark == 'O' ? quiz.answerIndex : (quiz.answerIndex + 1) % 3);
            // The way on opens 1000 ms after an answer; without this wait the next mark would meet
            // the old question.
            clock.advance(1000);
        }
    }
    /// The questions on record with their marks, points and tries.
    QString recorded(const QString &step) const
    {
        QStringList answers;
        for (const auto &question : study.history(step)->stepQuestions().values()) {
            // A cast to a reference, so an answer of another type throws. "1X0/1" reads: question
            // 1, wrong, 0 points, first try.
            const auto &answer = dynamic_cast<const GrammarUserAnswer &>(*question->firstAnswer());
            answers.append(question->qId + answer.correct + QString::number(answer.kxpoint()) + '/' + answer.tryCount);
        }
        return answers.join(' ');
    }

    TestAcademy academy;
    TestStudy study{"MGRQUIZ MGRQUIZ/GRQUIZ\nMGRQT MGRQT/GRQT"};
    QStringList events;
};

} // namespace

TEST_F(GrammarQuiz, WrongAnswersAreSolvedAgainUntilAllAreRight)
{
    auto page = open(StudyStepCodeEnum::GrammarQuiz);
    answer(*page, "OXOO");
    EXPECT_EQ(page->way(), Way::NextQuestion);
    page->goOn();
    events.clear();
    page->question()->check("be");
    // a learner who leaves now finds the step for wrong answers again
    EXPECT_EQ(events, (QStringList{"grammrMenuFlowChange", "progressStudy"}));
    clock.advance(1000);
    page->goOn();
    EXPECT_EQ(recorded("GRQUIZ"), "0O10/1 1X0/1 2O10/1 3O10/1 4X0/1");
    EXPECT_EQ(study.history("GRQUIZ")->maxKXPoint, 50);
    // Three right answers out of five make 60.
    EXPECT_EQ(page->result()->firstRate(), 60);
    EXPECT_EQ(study.record().quizMark, 60);
    const QuizReportEntity &report = *study->currentQuizResultData();
    EXPECT_EQ(report.grammaItemCnt, 5);
    EXPECT_EQ(report.grammaAnswerCnt, 3);
    // Seconds on the simulated clock: 1000 ms after each of the five answers.
    EXPECT_EQ(report.grammaStudyTime, 5);
    EXPECT_EQ(report.quizBody.count("문제 : "), 5);
    EXPECT_TRUE(report.quizBody.startsWith("문제 : My puppy ____ hungry.\r\n정답 : is\n학생 : O\n\n"));
    EXPECT_EQ(page->way(), Way::Retry);
    page->goOn();
    EXPECT_EQ(events.last(2), (QStringList{"grammarMenuAddView", "endStudy"}));

    // Retrying within the second step goes through the menu, so the menu and its listener have to
    // exist before that goOn().
    LeftMainMenu menu;
    QStringList choices;
    menu.listen(MenuClickEvent::MENU_CLICK, &menu, [&](MenuClickEvent &event) { choices.append(event.menuKey); });
    // The new page starts while the old one still exists, since the assignment releases the old
    // one only afterwards.
    page = open(StudyStepCodeEnum::GrammarQuestionSolve);
    EXPECT_EQ(study.history("GRQT")->selectedQuestCount, 2);
    EXPECT_EQ(study.history("GRQT")->maxKXPoint, 10);
    EXPECT_EQ(page->question()->number(), 2);
    EXPECT_TRUE(page->waiting()->isRunning());
    answer(*page, "OX");
    EXPECT_FALSE(page->waiting()->isRunning());
    EXPECT_EQ(page->way(), Way::Retry);
    page->goOn();
    EXPECT_EQ(choices, QStringList{"MGRQT"});

    page = open(StudyStepCodeEnum::GrammarQuestionSolve);
    EXPECT_EQ(page->question()->number(), 5);
    answer(*page, "O");
    // Question 1, right at the second try, earns 5. Question 4 failed once more in this step and
    // stays at 0, although it is right in the end.
    EXPECT_EQ(recorded("GRQT"), "1O5/2 4O0/2");
    EXPECT_EQ(study.history("GRQT")->progressRate(), 100);
    page->goOn();
    EXPECT_EQ(page->result()->finalMarks(), (QStringList{"O", "O", "O", "O", "O"}));
    // The final marks are all right by now, but the recorded result stays that of the first round.
    EXPECT_EQ(study.record().quizMark, 60);
    EXPECT_EQ(page->way(), Way::End);

    page = open(StudyStepCodeEnum::GrammarQuestionSolve); // nothing is left
    EXPECT_EQ(page->way(), Way::End);
    events.clear();
    page->goOn();
    EXPECT_EQ(events, QStringList{"endStudy"});
}

TEST_F(GrammarQuiz, GoesOnWhereTheHomeworkWasLeft)
{
    auto page = open(StudyStepCodeEnum::GrammarQuiz);
    answer(*page, "OX");
    page->goOn();
    // The answer counts although the page is left before the way on opens: the next page begins
    // with question 4.
    page->question()->choose(page->question()->quiz().answerIndex);
    end(*page); // before the way on is open
    clock.advance(10'000);
    EXPECT_EQ(page->way(), Way::None);

    page = open(StudyStepCodeEnum::GrammarQuiz);
    EXPECT_EQ(page->question()->number(), 4);
    answer(*page, "OO");
    page->goOn();
    EXPECT_EQ(page->result()->firstRate(), 80);
    EXPECT_EQ(study->currentQuizResultData()->grammaAnswerCnt, 4);
    // The report text holds only the two questions of this sitting, while the count of 4 takes in
    // the earlier answers.
    EXPECT_EQ(study->currentQuizResultData()->quizBody.count("문제 : "), 2);
}

TEST_F(GrammarQuiz, SelfStudyEndsWithItsResult)
{
    for (const auto step : {StudyStepCodeEnum::GrammarQuiz, StudyStepCodeEnum::GrammarQuestionSolve}) {
        const auto page = open(step, false);
        answer(*page, "XOOOO");
        page->goOn();
        // Self-study asks all five questions in both steps, and a wrong answer leads to no retry.
        EXPECT_EQ(recorded(value(step)), "0X0/1 1O5/1 2O5/1 3O5/1 4O5/1");
        EXPECT_EQ(page->way(), Way::End);
    }
}

TEST_F(GrammarQuiz, ATutorHasTheBoardOnlyOverTheExplanationOfTheQuiz)
{
    auto tutor = std::make_unique<UserEntity>();
    tutor->userType = UserTypeEnum::Tutor;
    AppGlobalInfos::getInstance().setCurrentUser(std::move(tutor));
    TopMainMenu menu;
    TopMainMenu::topMenu = &menu;
    // A reference, so each check below reads the current state of the menu entry.
    const bool &isShown = menu.getMenuControl(TopMainMenu::MENU_BOARD)->isVisible;
    menu.visibleBoardMenu(true); // as the shell does it
    auto page = open(StudyStepCodeEnum::GrammarQuiz);
    clock.advance(500);
    EXPECT_TRUE(isShown);
    page->grammarQuestion();
    EXPECT_FALSE(isShown);
    page->grammarRefer();
    // Leaving the explanation hides the board at once, while coming back is given 500 ms to show
    // it.
    clock.advance(500);
    EXPECT_TRUE(isShown);
    answer(*page, "OOOOO");

    page = open(StudyStepCodeEnum::GrammarQuiz);
    // Everything is answered, so the page opens with its result and without the board. The step
    // for wrong answers does open on an explanation, yet the board stays hidden there.
    EXPECT_TRUE(page->result());
    EXPECT_FALSE(isShown);
    page = open(StudyStepCodeEnum::GrammarQuestionSolve, false);
    EXPECT_TRUE(page->explanation()->isReferState());
    clock.advance(500);
    EXPECT_FALSE(isShown);
}

TEST_F(GrammarQuiz, ABubbleLeadsFromTheExplanationThatNobodyTouches)
{
    const auto page = open(StudyStepCodeEnum::GrammarQuiz);
    const auto &explanation = *page->explanation();
    // Each call moves the clock on from where the last one stopped: 3499 + 1 reaches the 3500 ms
    // at which the bubble appears, and after that it goes and comes every 500 ms.
    const auto isShownAfter = [&](int ms) {
        clock.advance(ms);
        return explanation.isUserAlertShown();
    };
    EXPECT_FALSE(isShownAfter(3499));
    EXPECT_TRUE(isShownAfter(1));
    EXPECT_FALSE(isShownAfter(500));
    EXPECT_TRUE(isShownAfter(500));
    page->explanation()->touch();
    EXPECT_FALSE(isShownAfter(3499));
    EXPECT_TRUE(isShownAfter(1));
    // Over the question a touch does not start the wait for the bubble, as it does over the
    // explanation.
    page->grammarQuestion();
    page->explanation()->touch();
    EXPECT_FALSE(isShownAfter(3500));
}

TEST_F(GrammarQuiz, IsPlayedByItsButtonsAndKeys)
{
    const auto page = open(StudyStepCodeEnum::GrammarQuiz);
    PageWindow window(*page);
    window.key(Qt::Key_1); // the question is not to be seen yet
    window.key(Qt::Key_Return);
    EXPECT_FALSE(page->question()->isAnswered());
    clock.advance(3500);
    EXPECT_TRUE(window.shows("gUserAlert"));
    window.hover(300, 300);
    EXPECT_FALSE(window.shows("gUserAlert"));
    clock.advance(3500);
    EXPECT_TRUE(window.shows("gUserAlert"));
    window.pressIn("btnExtention");
    EXPECT_FALSE(window.shows("gUserAlert"));
    EXPECT_TRUE(window.shows("btnReduction"));
    window.pressIn("btnQuestion");
    EXPECT_FALSE(window.shows("btnReduction"));

    window.key(Qt::Key_1);
    EXPECT_TRUE(page->question()->isAnswered());
    window.key(Qt::Key_Return); // too early
    EXPECT_FALSE(window.shows("btnNextQuestion"));
    clock.advance(1000);
    EXPECT_TRUE(window.shows("btnNextQuestion"));
    window.pressIn("btnGrammar");
    EXPECT_TRUE(window.shows("btnReduction"));
    // The explanation is in front, so Return must not go on although the way is open. It does so
    // once btnQuestion has been pressed and 400 ms have passed.
    window.key(Qt::Key_Return);
    EXPECT_EQ(page->question()->number(), 1);
    window.pressIn("btnQuestion");
    clock.advance(400);
    window.key(Qt::Key_Return);
    EXPECT_EQ(page->question()->number(), 2);
    answer(*page, "OO");
    window.pressIn("btnNextQuestion");
    // Return has two tasks in a typed question: it checks the answer and, a second later, goes on.
    // After the fifth question it does not open the result.
    for (int question = 4; question <= 5; ++question) {
        EXPECT_EQ(page->question()->number(), question);
        window.type("is");
        window.key(Qt::Key_Return);
        EXPECT_EQ(page->question()->typedText(), "is");
        clock.advance(1000);
        window.key(Qt::Key_Return);
    }
    EXPECT_FALSE(page->result()); // which has a button of its own
    window.pressIn("btnResult");
    EXPECT_TRUE(page->result());
}

TEST_F(GrammarQuiz, QuickPressesDontPassOverTheResult)
{
    const auto page = open(StudyStepCodeEnum::GrammarQuiz, false);
    StagedPage window(*page);
    window.pressIn("btnQuestion");
    answer(*page, "OOOOO");
    window.pressIn("btnResult");
    ASSERT_TRUE(page->result());
    // Pressed right after btnResult, this must have no effect; the same press works 400 ms later.
    window.pressIn("btnStudyEnd");
    EXPECT_FALSE(events.contains("endStudy"));
    clock.advance(400);
    window.pressIn("btnStudyEnd");
    EXPECT_TRUE(events.contains("endStudy"));
}

TEST(GrammarQuizResult, SaysHowItWent)
{
    struct Case {
        int questions, wrong;
        bool isHomework;
        int rate;
        QString movie;
        DefaultEffectEnum sound;
    };
    using enum DefaultEffectEnum;
    // The number in the movie is the count of questions rounded up to the next ten, with 60 held
    // at 50: 7 gives 10 and 39 gives 40. Mistakes add r in homework and rr in self-study, where
    // the sound is still the one for all correct. One right answer of 8 is 12.5 and shows as 13.
    for (const Case &it : {Case{7, 0, false, 100, "result_10_v3", GRAMMAR_RESUlT_ALL_CORRECT},
             {12, 3, true, 75, "result_20r_v3", GRAMMAR_RESULT_WRONG},
             {12, 3, false, 75, "result_20rr_v3", GRAMMAR_RESUlT_ALL_CORRECT},
             {8, 7, true, 13, "result_10r_v3", GRAMMAR_RESULT_WRONG},
             {39, 0, true, 100, "result_40_v3", GRAMMAR_RESUlT_ALL_CORRECT},
             {60, 0, true, 100, "result_50_v3", GRAMMAR_RESUlT_ALL_CORRECT}}) {
        KXStudyUnit unit;
        unit.arrGrammarQuizResult = QStringList(it.wrong, "X") + QStringList(it.questions - it.wrong, "O");
        unit.arrGrammarFinalResult = unit.arrGrammarQuizResult;
        const GrammarQuizResultPage result(unit, {.isHomework = it.isHomework});
        EXPECT_EQ(result.firstRate(), it.rate);
        EXPECT_EQ(result.movie(), it.movie);
        EXPECT_EQ(result.sound(), it.sound);
        EXPECT_TRUE(result.finalMarks().isEmpty());
    }
}

TEST_F(GrammarQuiz, AnswersToQuestionsThatAreNoLongerAskedKeepTheirPoints)
{
    // The page is a temporary and is gone at the end of this statement; its records stay in the
    // study.
    answer(*open(StudyStepCodeEnum::GrammarQuiz), "OOOOO");
    study->currentContents()->studyUnit().scriptList().last()->quizList.clear();
    const auto page = open(StudyStepCodeEnum::GrammarQuiz);
    // The last script held two of the five questions. Their records remain, so count and points do
    // not drop to those of the three still asked.
    EXPECT_EQ(page->quizCount(), 3);
    EXPECT_EQ(study.history("GRQUIZ")->selectedQuestCount, 5);
    EXPECT_EQ(study.history("GRQUIZ")->kxLearningPoint(), 50);
}

TEST_F(GrammarQuiz, ALongExplanationRepeatsTheMark)
{
    const KXScript &first = *study->currentContents()->studyUnit().scriptList().first();
    // Set before the page opens. The answer below brings up these forty lines, and the mark is
    // then repeated as noteMark.
    first.quizList.first()->questionSolution = QString("Why?\n").repeated(40);
    const auto page = open(StudyStepCodeEnum::GrammarQuiz);
    PageWindow window(*page);
    window.pressIn("btnQuestion");
    answer(*page, "O");
    window.picture();
    EXPECT_TRUE(window.shows("noteMark"));
}
