/*
 * Checks a listening quiz that leads through scripts with two, one and one questions, as homework,
 * in class and as a second step in which wrong answers are solved again. The fixture opens a page
 * on a shared study unit, answers by place and moves a test clock until a script or phase is
 * reached. Marks, histories and the current script outlive a page, so many tests close one and
 * open another to see what was kept. The events heard are gathered in one string, whose order is
 * compared.
 */
#include "pages/listeningquiz/QuizContainerPage.h"

#include "globals/AppGlobalInfos.h"
#include "media/SoundJournal.h"
#include "panels/TopMainMenu.h"
#include "records/QuizReport.h"
#include "study/PageTest.h"
#include "study/PageWindow.h"
#include "study/ScriptManager.h"
#include "study/TestScripts.h"
#include "support/TestSounds.h"

#include <QRegularExpression>

using listeningquiz::QuizContainerPage;
using listeningquiz::QuizSettings;

namespace
{

/// Three scripts with two, one and one questions. Most sounds are missing, which keeps nobody waiting.
struct ListeningQuiz : PageTest {
    ListeningQuiz() { study->currentContents()->setStudyUnit(loadScripts(academy, {2, 1, 1})); }

    std::unique_ptr<QuizContainerPage> open(const QuizSettings &settings)
    {
        // Chosen before the page is built, so that the page finds the option already in place.
        study->learningOptions().optionType =
            settings.isHomework ? LearningOptions::HomeworkLearningOption : LearningOptions::ClassLearningOption;
        auto page = std::make_unique<QuizContainerPage>(settings);
        page->setStepCode(settings.isQuestionSolve ? "LIQT" : "LIQUIZ");
        // The history is looked up by the page's own step code, so the quiz and the step that
        // solves wrong answers keep separate ones within the same study.
        page->setLearningStepHistory(study.history(page->stepCode()));
        page->listen(LearningEvent::MENU_CHANGE, page.get(), [this](LearningEvent &) { events += "menu "; });
        page->listen(SPGCommandEvent::SPGCommands, page.get(), [this](SPGCommandEvent &event) {
            if (event.command.commandEnums == SPGCommandEnums::CompleteAnimation)
                events += "complete ";
        });
        page->listen(LearningEvent::STUDY_PROGRESS, page.get(),
            [this](const LearningEvent &event) { shownProgress = event.progressRate; });
        page->listen(LearningEvent::STUDY_END, page.get(), [this](LearningEvent &) { events += "end "; });
        return page;
    }
    KXStudyUnit &unit() const { return study->currentContents()->studyUnit(); }
    static void answer(const QuizContainerPage &page, int place, bool isRight)
    {
        QuizControls &question = *page.questions().at(place);
        // Taking the index from 1 gives the other choice, which holds for questions with two
        // choices: 0 turns into 1 and 1 into 0.
        question.choose(isRight ? question.quiz().answerIndex : 1 - question.quiz().answerIndex);
    }
    bool comesTo(const QuizContainerPage &page, int script)
    {
        // The number alone would not do, since it may still name a script when the quiz is over;
        // hence the phase must lie before Finished. Where a test expects false, the clock really
        // moves on by the whole 5000.
        return clock.advanceUntil([&] { return page.scriptNumber() == script && page.phase() < page.Finished; }, 5000);
    }
    bool comesTo(const QuizContainerPage &page, QuizContainerPage::Phase phase)
    {
        return clock.advanceUntil([&] { return page.phase() == phase; }, 5000);
    }

    TestAcademy academy;
    const TestStudy study{"MLIQUIZ MLIQUIZ/LIQUIZ\nMLIQT MLIQT/LIQT", StudyTypeEnum::LC};
    // Grows over the pages of a test and is not emptied between them, so a later comparison
    // includes what earlier pages raised.
    QString events;
    // Stays at -1 until a progress event is heard, which tells "nothing sent" from a progress of
    // 0.
    int shownProgress = -1;
};

} // namespace

TEST_F(ListeningQuiz, LeadsThroughAHomeworkAndItsWrongAnswers)
{
    auto page = open({.isHomework = true});
    page->startStudy();
    answer(*page, 0, true); // before anything is heard
    answer(*page, 1, false);
    EXPECT_TRUE(comesTo(*page, 2)) << "once the passage is over";
    // Two of the four questions are answered, which is 50, but one of them is right, which marks
    // 25.
    EXPECT_EQ(study.history("LIQUIZ")->progressRate(), 50);
    EXPECT_EQ(study.record().quizMark, 25);
    end(*page);
    clock.advance(5000);

    page = open({.isHomework = true});
    page->startStudy();
    // The homework resumes at the first script that still lacks answers.
    EXPECT_EQ(page->scriptNumber(), 2);
    answer(*page, 0, false);
    ASSERT_TRUE(comesTo(*page, 3));
    answer(*page, 0, true);
    answer(*page, 0, false); // he may think better of it
    answer(*page, 0, true);
    ASSERT_TRUE(comesTo(*page, QuizContainerPage::Result));
    EXPECT_EQ(events, "menu complete ");
    // The last choice counts: the third script ends up right and, with the first question, makes
    // two right out of four.
    EXPECT_EQ(study.record().quizMark, 50);
    page->nextStudy();
    EXPECT_EQ(events, "menu complete end ");
    EXPECT_EQ(unit().currentScriptIndex, 2);
    end(*page);
    EXPECT_EQ(unit().currentScriptIndex, 0) << "where the next step begins";
    // Set by hand to show that ending the same page a second time doesn't put the index back to 0
    // again.
    unit().currentScriptIndex = 1;
    end(*page);
    EXPECT_EQ(unit().currentScriptIndex, 1);

    page = open({.isQuestionSolve = true, .isHomework = true});
    shownProgress = -1;
    page->startStudy();
    EXPECT_EQ(shownProgress, -1) << "nothing has changed yet";
    // The first question was right in the quiz, so solving starts at the second, the wrong one.
    EXPECT_EQ(page->place(), 1);
    answer(*page, 0, true); // solved already
    ASSERT_FALSE(comesTo(*page, QuizContainerPage::Checkable));
    answer(*page, 1, true);
    ASSERT_TRUE(comesTo(*page, QuizContainerPage::Checkable));
    page->check();
    EXPECT_EQ(page->questions().first()->mark(), "");
    EXPECT_EQ(page->questions().last()->mark(), "O");
    EXPECT_EQ(page->phase(), QuizContainerPage::Checked);
    page->goOnAfterCheck();
    EXPECT_EQ(page->scriptNumber(), 2);
    answer(*page, 0, false);
    ASSERT_TRUE(comesTo(*page, QuizContainerPage::Checkable));
    page->check();
    page->goOnAfterCheck();
    ASSERT_TRUE(comesTo(*page, QuizContainerPage::Result)) << "the third script has nothing to solve";
    // Of the two questions that were wrong, one is now solved and earns 5, and the other is wrong
    // again. Both are done, so the progress is 100, while the mark of the quiz stays at 50.
    EXPECT_EQ(study.history("LIQT")->kxPoint(), 5);
    EXPECT_EQ(study.history("LIQT")->progressRate(), 100);
    EXPECT_EQ(study.record().quizMark, 50);
    EXPECT_EQ(events, "menu complete end complete ");
    end(*page);
    page = open({.isQuestionSolve = true, .isHomework = true});
    page->startStudy();
    EXPECT_EQ(shownProgress, 0) << "wrong answers are solved anew";
}

TEST_F(ListeningQuiz, TheFirstOfTheMarksIsSeen)
{
    // Solving asks what was answered wrong, so both questions are marked wrong beforehand instead
    // of playing a quiz first.
    for (const auto &quiz : unit().scriptList().first()->quizList)
        quiz->correct = "F";
    const auto page = open({.isQuestionSolve = true});
    page->startStudy();
    answer(*page, 0, false);
    answer(*page, 1, true);
    ASSERT_TRUE(comesTo(*page, QuizContainerPage::Checkable));
    EXPECT_EQ(page->place(), 1);
    EXPECT_FALSE(LastPress::isQuestionNew());
    page->check();
    // Checking leads back from the second question to the first, where the marks begin.
    EXPECT_EQ(page->place(), 0);
    EXPECT_TRUE(LastPress::isQuestionNew()) << "a second tap on the button doesn't go on";
}

TEST_F(ListeningQuiz, AnswersToQuestionsThatHaveGoneStillCount)
{
    auto page = open({.isHomework = true});
    page->startStudy();
    answer(*page, 0, true);
    answer(*page, 1, true);
    ASSERT_TRUE(comesTo(*page, 2));
    answer(*page, 0, true);
    end(*page);
    unit().scriptList().at(1)->quizList.clear();
    page = open({.isHomework = true});
    // Three of the four questions had been answered, which is 75. Counting the two answers among
    // the three questions that remain would give about 67.
    EXPECT_EQ(study.history("LIQUIZ")->progressRate(), 75);
}

TEST_F(ListeningQuiz, ATextWithQuestionsIsAskedScriptByScript)
{
    study->currentContents()->contentsEntity()->studyType = StudyTypeEnum::Reading;
    const auto page = open({});
    page->startStudy();
    answer(*page, 0, true);
    answer(*page, 1, true);
    EXPECT_TRUE(comesTo(*page, 2));
}

TEST_F(ListeningQuiz, AHomeworkLeftInTheMiddleOfAScriptKeepsItsAnswers)
{
    auto page = open({.isHomework = true});
    page->startStudy();
    answer(*page, 0, true);
    EXPECT_EQ(study.record().quizMark, 0) << "a mark of 0 is never written, so none is given for what may change";
    answer(*page, 0, false); // he thinks better of it
    EXPECT_EQ(shownProgress, 25);
    end(*page);

    // Wipes the answers from the unit and restores them from the record, so the reopened page
    // can't live on what was left in memory.
    unit().userAnswerClear();
    QuizReport::restoreMarks(*study);
    page = open({.isHomework = true});
    page->startStudy();
    const QuizControls &first = *page->questions().first();
    EXPECT_TRUE(first.examples().at(1 - first.quiz().answerIndex)->isChosen);
    answer(*page, 1, true);
    EXPECT_TRUE(comesTo(*page, 2));
    // The first answer was changed to a wrong one, so the second alone earns points; both count
    // towards the progress of 50.
    EXPECT_EQ(study.history("LIQUIZ")->kxPoint(), 5);
    EXPECT_EQ(study.history("LIQUIZ")->progressRate(), 50);
}

TEST_F(ListeningQuiz, TheLastAnswerIsRecordedTogetherWithWhatFollowsFromIt)
{
    const auto page = open({.isHomework = true});
    page->startStudy();
    answer(*page, 0, true);
    answer(*page, 1, true);
    ASSERT_TRUE(comesTo(*page, 2));
    answer(*page, 0, true);
    ASSERT_TRUE(comesTo(*page, 3));
    answer(*page, 0, true);
    const auto history = study.history("LIQUIZ");
    EXPECT_EQ(history->progressRate(), 75) << "a killed run would go on behind the quiz";
    end(*page);
    // Ending the page records the pending last answer with its bonus and mark, although the quiz
    // never got as far as its result and no "complete" was raised.
    EXPECT_EQ(history->progressRate(), 100);
    EXPECT_GT(history->bonusKXPoint, 0);
    EXPECT_EQ(study.record().quizMark, 100);
    EXPECT_EQ(events, "menu ");
}

TEST_F(ListeningQuiz, APassageThatWasBrokenOffIsMadeUpFor)
{
    const SoundJournal journal;
    unit().scriptList().first()->mp3LocalPath = makeSound("talk.wav", 8000);
    // The order matters: the quiz round answers both questions wrong, which gives the solving
    // round something to ask.
    for (const bool isQuestionSolve : {false, true}) {
        const auto page = open({.isQuestionSolve = isQuestionSolve});
        page->startStudy();
        clock.advance(2500);
        EXPECT_TRUE(page->isPassageSounding());
        page->questions().last()->pressSpeaker();
        EXPECT_FALSE(page->isPassageSounding());
        answer(*page, 0, false);
        answer(*page, 1, false);
        EXPECT_TRUE(isQuestionSolve ? comesTo(*page, QuizContainerPage::Checkable) : comesTo(*page, 2));
        end(*page);
        // The quiz round has moved on to the second script, while the long sound belongs to the
        // first.
        unit().currentScriptIndex = 0;
    }
}

TEST_F(ListeningQuiz, GoesOnAfterAPauseAndStaysWhileTheTutorWrites)
{
    const auto command = [](QuizContainerPage &page, SPGCommandEnums command, const QVariant &data = {}) {
        SPGCommand order(command, data);
        page.runCommand(order);
    };
    auto tutor = std::make_unique<UserEntity>();
    tutor->userType = UserTypeEnum::Tutor;
    AppGlobalInfos::getInstance().setCurrentUser(std::move(tutor));
    TopMainMenu menu;
    TopMainMenu::topMenu = &menu;
    // A reference and not a copy, so the later checks see the menu as it is at that moment.
    const bool &isBoardOffered = menu.getMenuControl(TopMainMenu::MENU_BOARD)->isVisible;
    const auto page = open({});
    page->startStudy();
    answer(*page, 0, true);
    answer(*page, 1, true);
    // Far enough to be waiting after the answers, but not so far that the next script has come;
    // the pause has to hold up that wait.
    clock.advance(2100);
    command(*page, SPGCommandEnums::StudyPause, true);
    EXPECT_FALSE(comesTo(*page, 2));
    command(*page, SPGCommandEnums::StudyPause, false);
    EXPECT_TRUE(comesTo(*page, 2));

    command(*page, SPGCommandEnums::StartPaintBoard);
    answer(*page, 0, true);
    EXPECT_FALSE(comesTo(*page, 3));
    // An open board holds back the quiz's own moving on, but not a step taken by hand.
    page->nextScript();
    EXPECT_EQ(page->scriptNumber(), 3);
    answer(*page, 0, true);
    EXPECT_FALSE(comesTo(*page, QuizContainerPage::Result));
    EXPECT_TRUE(isBoardOffered);
    command(*page, SPGCommandEnums::Exit);
    EXPECT_TRUE(comesTo(*page, QuizContainerPage::Result));
    EXPECT_FALSE(isBoardOffered) << "there is nothing to write on";
    ScriptManager::getInstance().choose(0);
    EXPECT_EQ(page->phase(), QuizContainerPage::Answering);
    EXPECT_TRUE(isBoardOffered);
}

TEST_F(ListeningQuiz, AFinishedOneIsAnsweredAnewByOneself)
{
    // A failed ASSERT returns from this lambda alone, and the test goes on after the call.
    const auto answerAll = [this](QuizContainerPage &page, bool isRight) {
        page.startStudy();
        for (int script = 1; script <= 3; ++script) {
            ASSERT_TRUE(comesTo(page, script));
            for (int place = 0; place < page.questions().size(); ++place)
                answer(page, place, isRight);
        }
        ASSERT_TRUE(comesTo(page, QuizContainerPage::Result));
    };
    auto page = open({});
    answerAll(*page, false);
    end(*page);

    page = open({});
    page->startStudy();
    // An unfinished homework resumes by itself, but here nothing may move for the whole wait until
    // a new answer is given.
    EXPECT_FALSE(comesTo(*page, 2)) << "by itself";
    answer(*page, 0, true);
    end(*page);
    EXPECT_EQ(listeningquiz::QuizAnswers::answerPercentage(), 25);
    EXPECT_EQ(unit().getWrongQuizCount(), 3) << "what was not answered again stays as it was";

    page = open({});
    answerAll(*page, true);
    EXPECT_EQ(study.record().quizMark, 100);
    end(*page);
    // Question ids count from 0 through the scripts. The first answer remains the wrong one of the
    // first round, though the mark now follows the new answers.
    EXPECT_EQ(study.history("LIQUIZ")->getStepQuestion("0")->firstAnswer()->correct, "F");
}

TEST_F(ListeningQuiz, IsWalkedThroughFreelyByOneself)
{
    const auto page = open({});
    PageWindow window(*page);
    page->startStudy();
    window.pressIn("btn1A");
    EXPECT_EQ(unit().scriptList().first()->quizList.first()->userCheckIndex, 0);
    EXPECT_EQ(page->place(), 1);
    window.pressIn("btnDirection");
    EXPECT_TRUE(window.shows("quizDirection"));
    EXPECT_EQ(page->direction()->lines().first(), "Ann runs.");
    window.pressIn("btn2A"); // it lies below
    // The open direction covers the second question, so the press doesn't reach it and its choice
    // stays at -1, meaning none.
    EXPECT_EQ(unit().scriptList().first()->quizList.last()->userCheckIndex, -1);
    page->nextQuiz();
    EXPECT_EQ(page->scriptNumber(), 2);
    EXPECT_FALSE(window.shows("quizDirection"));
    EXPECT_FALSE(window.shows("btnAnswers"));
    page->previousQuiz();
    EXPECT_EQ(page->scriptNumber(), 1);
    EXPECT_TRUE(page->questions().first()->examples().first()->isChosen);

    window.pressIn("btn2B");
    ASSERT_TRUE(comesTo(*page, 2));
    ScriptManager &map = ScriptManager::getInstance();
    // The map counts scripts from 0, so 2 leads to script 3 and leaves the second one unanswered.
    // Buttons number the questions through the scripts, which makes the one asked there the
    // fourth.
    map.choose(2);
    EXPECT_EQ(page->scriptNumber(), 3);
    window.pressIn("btn4B");
    ASSERT_TRUE(comesTo(*page, 2)) << "it was passed over";
    answer(*page, 0, false);
    // Going back and on again must leave the question open to another choice: the right answer
    // given next replaces the wrong one and is recorded as the first.
    page->walk()->previous();
    page->nextScript();
    answer(*page, 0, true);
    ASSERT_TRUE(comesTo(*page, 3));
    EXPECT_EQ(study.history("LIQUIZ")->getStepQuestion("2")->firstAnswer()->correct, "T");
    ASSERT_TRUE(comesTo(*page, QuizContainerPage::Finished));
    window.pressIn("btnPassage");
    // With the quiz finished and the result about to come, the button no longer starts the
    // passage.
    EXPECT_FALSE(page->isPassageSounding());
    ASSERT_TRUE(comesTo(*page, QuizContainerPage::Result));
    EXPECT_EQ(study.history("LIQUIZ")->progressRate(), 100);
    EXPECT_TRUE(window.shows("rate1"));

    // Each of the three scripts has one such picture.
    EXPECT_EQ(map.pictures().filter(QRegularExpression("wrong|answer")).size(), 3);
    map.choose(0);
    EXPECT_EQ(page->scriptNumber(), 1);
    // Returning from the result to a script clears its marks, so that it can be answered anew.
    EXPECT_EQ(unit().scriptList().first()->quizList.first()->correct, "");
    EXPECT_FALSE(window.shows("btnNextStudy"));
}
