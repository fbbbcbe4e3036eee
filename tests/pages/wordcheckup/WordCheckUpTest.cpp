/*
 * Checks the page that asks for a word's meaning and then its spelling, and at the end lets the
 * learner choose words for further study. start() builds a page on the fixture's history and
 * enters the step; choose(), spell() and pass() wait until the page accepts an answer and then
 * give a right or wrong one. A wrong answer or lapsed time fails the word, failed words count as
 * chosen, and known ones can be ticked in the result. Pages opened one after another in a test
 * share the history, so a later one goes on where the earlier stopped. Some tests call the page
 * directly, others press and type in a window.
 */
#include "pages/wordcheckup/WordCheckUpPage.h"

#include "globals/AppGlobalInfos.h"
#include "panels/LeftMainMenu.h"
#include "study/PageTest.h"
#include "study/PageWindow.h"
#include "study/StagedPage.h"

using wordcheckup::WordCheckUpPage;
using wordcheckup::WordCheckUpSettings;

namespace
{

struct WordCheckUp : PageTest {
    // The current user is set before a test body runs, so the pages are opened for a student.
    // Ownership of the user passes on with the move.
    WordCheckUp()
    {
        auto user = std::make_unique<UserEntity>();
        user->userType = UserTypeEnum::Student;
        user->userId = "minjun";
        AppGlobalInfos::getInstance().setCurrentUser(std::move(user));
    }

    std::unique_ptr<WordCheckUpPage> start(const QStringList &texts, const WordCheckUpSettings &settings = {})
    {
        auto words = std::make_shared<QList<WordEntity>>();
        // Each meaning contains its word, so no two are alike and the right one can be found by
        // its text.
        for (const QString &text : texts)
            words->append({text, "뜻 " + text, {}, text + ".mp3"});
        const auto data = std::make_shared<WordStudyInfo>();
        data->setWordList(words);
        auto page = std::make_unique<WordCheckUpPage>(settings);
        page->setStudyStepEntity(data);
        page->setLearningStepHistory(history);
        // Followed before the step is entered, because a page without words ends while entering.
        follow(*page);
        page->enterStep();
        return page;
    }
    /// Chooses the right meaning, or another.
    void choose(WordCheckUpPage &page, bool isRight)
    {
        // A failed assertion leaves only this helper, not the test that called it, which runs on
        // to its own checks.
        ASSERT_TRUE(clock.advanceUntil([&] { return page.isAnswerable() && !page.isSpelling(); }));
        const int right = int(page.examples().indexOf(page.koreaWord()));
        // The wrong choice is the one after the right one, going round at the end: with four
        // meanings and the right one at 3 it is 0. With a single meaning this would be the right
        // one again, so a wrong choice needs two or more.
        page.choose(isRight ? right : (right + 1) % int(page.examples().size()));
    }
    void spell(WordCheckUpPage &page, bool isRight)
    {
        ASSERT_TRUE(clock.advanceUntil([&] { return page.isAnswerable() && page.isSpelling(); }));
        // The question is read anew for each letter, since the first blank moves on as blanks are
        // filled. The loop ends when the page stops taking answers, be it after the last right
        // letter or after a wrong one.
        while (page.isAnswerable()) {
            const auto blank = page.spelling()->question().indexOf('_');
            page.type(isRight ? page.englishWord().mid(blank, 1) : "#");
        }
    }
    void pass(WordCheckUpPage &page)
    {
        choose(page, true);
        spell(page, true);
    }
    bool comesToResult(WordCheckUpPage &page)
    {
        return clock.advanceUntil([&] { return page.viewState() == "result"; });
    }
    /// The words with their answers and marks in the record.
    QString recorded() const
    {
        QStringList marks;
        // "cloudTN" is cloud, answered rightly and not chosen; Y in the last place means chosen.
        // The pieces follow the order in which the records were made, not the order of the page's
        // list.
        for (const auto &question : history->stepQuestions().values())
            marks.append(question->qId + question->firstAnswer()->correct
                + dynamic_cast<const VocaStepQuestion &>(*question).selected);
        return marks.join(' ');
    }

    // One history for the whole test. Pages come and go, and their records stay here.
    const std::shared_ptr<LearningStepHistory> history =
        StepRecords(StudyStepCodeEnum::VocaCheckUp).createStudyStepInfo({});
};

const WordCheckUpSettings Homework{10, 10, 100, true, 80};

} // namespace

TEST_F(WordCheckUp, AsksMeaningThenSpellingAndLetsTheLearnerChooseAmongWhatHeKnew)
{
    // Must exist before the page, because the checks below go through LEFT_MENU.
    LeftMainMenu menu;
    const auto page = start({"cloud", "storm", "boots", "wet", "rain"}, Homework);
    EXPECT_EQ(page->examples().size(), 4);
    pass(*page);
    // Storm fails at its meaning and is not spelled at all, so the next choice is already for
    // boots, which then fails at the spelling.
    choose(*page, false);
    choose(*page, true);
    spell(*page, false);
    // Wet gets no answer. Position 5 can be reached only by its time running out.
    ASSERT_TRUE(clock.advanceUntil([&] { return page->position() == 4; }));
    ASSERT_TRUE(clock.advanceUntil([&] { return page->position() == 5; })) << "the time runs out";
    pass(*page);
    ASSERT_TRUE(comesToResult(*page));
    EXPECT_EQ(recorded(), "cloudTN stormFN bootsFN wetFN rainTN");
    EXPECT_EQ(history->kxPoint(), 40);
    EXPECT_EQ(history->maxKXPoint, 200);
    EXPECT_TRUE(Const::isCheckUpEnd);
    EXPECT_FALSE(LeftMainMenu::LEFT_MENU->enabled());

    // With the 80 of Homework, four of the five words are to be chosen. Storm, boots and wet
    // failed and count already, so one is lacking.
    page->goToNextStep();
    EXPECT_EQ(notice(), "1개의 단어를 더 선택해야 합니다");
    EXPECT_EQ(ends, 0);
    page->selection()->toggle("cloud");
    page->selection()->toggle("rain");
    // The second toggle takes cloud back, which leaves rain as the fourth word.
    page->selection()->toggle("cloud");
    EXPECT_FALSE(Const::isCheckUpEnd) << "enough are chosen";
    page->goToNextStep();
    EXPECT_EQ(ends, 1);
    end(*page);
    EXPECT_EQ(recorded(), "cloudTN stormFY bootsFY wetFY rainTY");
    EXPECT_FALSE(Const::isCheckUpEnd);
    EXPECT_TRUE(LeftMainMenu::LEFT_MENU->enabled());
}

TEST_F(WordCheckUp, NoEffectDrownsAWord)
{
    giveEffect("TimeOver.mp3");
    const QString word = AppGlobalInfos::getFullPathOfWord("storm.mp3");
    // The folder of the word has to be there, because QFile::copy() does not create it.
    QDir().mkpath(QFileInfo(word).path());
    QFile::copy(makeSound("word.mp3", 500), word);
    const SoundJournal journal;
    const auto page = start({"cloud", "storm"});
    // Cloud is left unanswered, so the effect for lapsed time comes just before storm. The word
    // may begin only when nothing else sounds.
    EXPECT_TRUE(beginsAlone("storm.mp3", journal)) << "the time for the first word is over";
    // If the seconds ran from the moment the question changed, the wait for the effect would have
    // used up part of them.
    clock.advance(4900);
    EXPECT_TRUE(page->isAnswerable()) << "the seconds begin with the word";
}

TEST_F(WordCheckUp, TakesOneAnswerForEachQuestionAndNoneBetweenTwo)
{
    const auto page = start({"cloud", "storm", "boots"});
    choose(*page, true);
    // The meaning is answered and its card is leaving. Choices, the way on and keys must be
    // dropped until the spelling takes answers.
    page->choose(0);
    page->choose(1);
    page->next();
    page->type("1");
    // isSpelling() turns true before isAnswerable() does. The two tries that follow fall into this
    // gap.
    ASSERT_TRUE(clock.advanceUntil([&] { return page->isSpelling(); }));
    const QString question = page->spelling()->question();
    page->type("#"); // while the cards turn
    page->spelling()->choose(page->spelling()->letters().first());
    EXPECT_EQ(page->spelling()->question(), question);
    // A right meaning alone writes nothing; the record is made when the spelling is decided.
    EXPECT_EQ(recorded(), "");
    spell(*page, true);
    EXPECT_EQ(recorded(), "cloudTN");

    // the keys count as soon as the meanings are there, and what was to come with the cards is gone
    ASSERT_TRUE(clock.advanceUntil([&] { return page->isAnswerable() && !page->isSpelling(); }));
    // There are three meanings, so 4 points past the last one, and an empty text names none.
    // Neither may use up the question.
    page->type("4");
    page->type("");
    EXPECT_TRUE(page->isAnswerable());
    // Keys count from 1 while the index counts from 0.
    page->type(QString::number(page->examples().indexOf(page->koreaWord()) + 1));
    EXPECT_FALSE(page->isAnswerable());
    // Anything still planned for the turning of the cards must not open the answered question
    // again.
    clock.advance(900);
    EXPECT_FALSE(page->isAnswerable());
}

TEST_F(WordCheckUp, GoesOnWithTheWordsThatWereNotAsked)
{
    auto page = start({"cloud", "storm", "boots"}, Homework);
    choose(*page, false);
    pass(*page);
    end(*page);
    // Boots was open when the page ended, and its time must not run out afterwards and leave a
    // record.
    clock.advance(20'000);
    EXPECT_EQ(recorded(), "cloudFN stormTN");

    // the list has changed meanwhile
    page = start({"rain", "cloud", "storm", "boots"}, Homework);
    // Cloud and storm have records and count as the first two, though rain now stands before them
    // in the list. Rain and boots are left to ask.
    EXPECT_EQ(page->position(), 3);
    EXPECT_EQ(page->englishWord(), "rain");
    pass(*page);
    pass(*page);
    ASSERT_TRUE(comesToResult(*page));
    end(*page);
    // Three of the four words are marked: the failed cloud and then the known ones, storm and
    // rain, until the number is reached.
    EXPECT_EQ(recorded(), "cloudFY stormTY rainTY bootsTN") << "who leaves without a choice has the first words";
    EXPECT_FALSE(Const::isCheckUpEnd);

    // With a record for each word there is nothing left to ask, and the page opens at its result.
    page = start({"rain", "cloud", "storm", "boots"}, Homework);
    EXPECT_EQ(page->viewState(), "result");
}

TEST_F(WordCheckUp, InSelfStudyWordsArePassedOver)
{
    LeftMainMenu menu;
    const auto page = start({"cloud", "storm"});
    const auto pressWhenReady = [&](int position, auto button) {
        // The position alone is not enough, because it changes before the new question takes a
        // press.
        ASSERT_TRUE(clock.advanceUntil([&] { return page->position() == position && page->isAnswerable(); }));
        clock.advance(500);
        (page.get()->*button)();
    };
    page->next();
    page->next(); // the same word: it is leaving
    pressWhenReady(2, &WordCheckUpPage::previous);
    ASSERT_TRUE(clock.advanceUntil([&] { return page->position() == 1; }));
    // Passing cloud on the second visit does not change the F it got when it was passed over.
    pass(*page);
    EXPECT_EQ(recorded(), "cloudFN") << "the first answer stands";
    pressWhenReady(2, &WordCheckUpPage::next);
    EXPECT_EQ(page->viewState(), "result");
    EXPECT_EQ(page->selection()->failWord(), QStringList({"cloud", "storm"}));
    EXPECT_FALSE(LeftMainMenu::LEFT_MENU->enabled());
    // Both words failed and are therefore chosen, so the step may end without a tick.
    page->goToNextStep();
    EXPECT_EQ(ends, 1);
    EXPECT_TRUE(LeftMainMenu::LEFT_MENU->enabled()) << "when no step follows, he may stay";
}

TEST_F(WordCheckUp, APauseStopsTheTimeAlsoOfTheNextQuestion)
{
    const auto page = start({"cloud", "storm"});
    const auto pause = [&](bool isPaused) {
        // The command is a named object, so that it can be handed to runCommand() as an lvalue.
        SPGCommand command(SPGCommandEnums::StudyPause, isPaused);
        page->runCommand(command);
    };
    pause(true);
    clock.advance(60'000);
    // Answers are still taken during the pause. The spelling that follows must begin with its time
    // stopped too, although it was not there when the pause was set.
    choose(*page, true);
    clock.advance(60'000);
    EXPECT_TRUE(page->isSpelling());
    EXPECT_EQ(recorded(), "");
    pause(false);
    clock.advance(6000);
    EXPECT_EQ(recorded(), "cloudFN");
}

TEST_F(WordCheckUp, PraisesWhoKnowsAllAndLeadsOnWithoutWords)
{
    auto page = start({"cloud"});
    // There are no other words to take wrong meanings from, so the right one stands alone.
    EXPECT_EQ(page->examples().size(), 1);
    pass(*page);
    ASSERT_TRUE(comesToResult(*page));
    EXPECT_EQ(history->kxPoint(), 16);
    // A word that was known is not chosen by itself, so even the best result needs a tick.
    page->goToNextStep();
    EXPECT_EQ(notice(), "1개의 단어를 더 선택해야 합니다");
    end(*page);

    // The history is shared, and cloud's record would otherwise reach the page without words.
    history->clearStepQuestion();
    page = start({});
    EXPECT_EQ(ends, 1);
}

TEST_F(WordCheckUp, IsPlayedByItsButtonsAndKeys)
{
    const auto page = start({"wet", "cloud", "storm"});
    PageWindow window(*page);
    // Worked out at each call, because the order of the meanings belongs to the current question.
    // The items and keys are numbered from 1.
    const auto rightNumber = [&] { return QString::number(page->examples().indexOf(page->koreaWord()) + 1); };
    const auto waitForSpelling = [&] {
        return clock.advanceUntil([&] { return page->isSpelling() && page->isAnswerable(); });
    };

    window.pressIn("example" + rightNumber());
    ASSERT_TRUE(waitForSpelling());
    window.pressIn("letter"); // a short word has one blank, so any letter decides
    EXPECT_FALSE(page->isAnswerable());

    ASSERT_TRUE(clock.advanceUntil([&] { return page->isAnswerable(); }));
    window.type(rightNumber());
    ASSERT_TRUE(waitForSpelling());
    page->selectStudyCase("Typing");
    window.picture();
    window.key(Qt::Key_Return, "\r");
    EXPECT_TRUE(page->isAnswerable()) << "nothing is typed yet";
    // The shown text has an underscore for each blank; with x in their place it is complete but
    // wrong. In this mode nothing is decided before the Return key.
    window.type(window.item("typing")->property("text").toString().replace('_', 'x'));
    window.key(Qt::Key_Return, "\r");
    EXPECT_FALSE(page->isAnswerable());

    // spell() gives letters and never a Return, so the page goes back to the mode in which letters
    // decide by themselves.
    page->selectStudyCase("Click");
    pass(*page);
    ASSERT_TRUE(comesToResult(*page));
    const QQuickItem *row = window.item("knownWord");
    window.pressIn("knownWord");
    EXPECT_EQ(page->selection()->userSelect().size(), 1);
    // The pointers are compared to show that the row is the same item and was not built anew by
    // the tick.
    EXPECT_EQ(window.item("knownWord"), row) << "a tick leaves the list where it stands";
    window.pressIn("ibeNextStep");
    EXPECT_EQ(ends, 1);
}

TEST_F(WordCheckUp, ArrowsAndTheWayOnTakeTheFirstPress)
{
    const auto page = start({"wet", "cloud"});
    StagedPage window(*page);
    const auto pressArrow = [&](bool isNext) {
        window.picture();
        const QQuickItem &arrows = *window.item("sbStudyPosition");
        // The arrows have no items of their own here, so the press is aimed 17 inside the left or
        // right edge, at half the height.
        const QPointF place = arrows.mapToScene({isNext ? arrows.width() - 17 : 17, arrows.height() / 2});
        window.click(int(place.x()), int(place.y()));
    };
    choose(*page, true);
    const auto canGo = [&](const char *where) {
        return clock.advanceUntil([&] { return page->property(where).toBool(); });
    };
    // The flag is awaited first, since an arrow pressed during a change of cards would have no
    // effect.
    ASSERT_TRUE(canGo("canGoOn"));
    pressArrow(true);
    ASSERT_TRUE(canGo("canGoBack"));
    pressArrow(false);
    ASSERT_TRUE(clock.advanceUntil([&] { return page->position() == 1; }));

    pass(*page);
    pass(*page);
    ASSERT_TRUE(comesToResult(*page));
    page->selection()->toggle("wet");
    window.pressIn("ibeNextStep");
    EXPECT_EQ(ends, 1);
}
