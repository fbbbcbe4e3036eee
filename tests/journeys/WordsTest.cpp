/*
 * Word steps are played through their pages, and the progress and points in the academy are
 * compared with sums worked out by hand. One homework runs through check-up, cards and word study,
 * one self-study skips a word, and one quiz is begun anew without being left. The helpers answer
 * as a learner would, waiting for the page to be answerable before they touch it. Time passes
 * through the Screen, so a test can let a word run out or hold the clock against an open dialog. A
 * page belongs to one study, so it has to be fetched again after study() is called a second time.
 */
#include "journeys/Screen.h"
#include "pages/wordcards/WordViewPage.h"
#include "pages/wordcheckup/WordCheckUpPage.h"
#include "pages/wordquiz/WordEngKorQuizPage.h"
#include "pages/wordstudy/WordStudyPage.h"
#include "popups/PopupLayer.h"

#include <gtest/gtest.h>

using wordcards::WordViewPage;
using wordcheckup::WordCheckUpPage;
using wordcheckup::WordSelection;
using wordquiz::WordEngKorQuizPage;
using wordstudy::WordStudyPage;

namespace
{

void spell(SpellingQuestion &question, const QString &word)
{
    // The first '_' marks the place of the next letter: for "c_t" and the word "cat" it is index
    // 1, so "a" is typed. The loop ends because each right letter fills its blank, so the word
    // must be the one that the question was made from.
    while (!question.isComplete())
        question.type(word.mid(question.question().indexOf('_'), 1));
}

/// Answers the word that is asked; what it does not know it gets wrong.
void checkWord(Screen &screen, WordCheckUpPage &page, bool isKnown)
{
    // A failed assertion leaves just this helper and not the test that called it. Loops around it
    // therefore look at HasFatalFailure(), or they would go on forever.
    ASSERT_TRUE(screen.waitFor([&] { return page.isAnswerable() && !page.isSpelling(); }));
    const int right = int(page.examples().indexOf(page.koreaWord()));
    // The wrong answer is the neighbour of the right one, wrapped at the end: with four examples
    // and the right one at index 3, index 0 is chosen.
    page.choose(isKnown ? right : (right + 1) % int(page.examples().size()));
    // The spelling follows a right meaning, so after a wrong one there is nothing more to wait
    // for.
    if (!isKnown)
        return;
    ASSERT_TRUE(screen.waitFor([&] { return page.isAnswerable() && page.isSpelling(); }));
    spell(*page.spelling(), page.englishWord());
}

} // namespace

TEST(Words, AHomeworkOfWordStepsIsLeftHalfWayAndHandedInWithItsPoints)
{
    Screen screen;
    screen.academy.change("update USER_HOMEWORK_TRX set OPT_HOMEWORK = ? where RAWID = 9001",
        {R"(<HOMEWORK><FLOW SMODE="Normal"><LOGICALSTEP USE_YN="Y">
            <PHYSICALSTEP USE_YN="Y" STEPCD="VCCU"><OPTIONS><OPTION id="word_type" value="CU"/>
            <OPTION id="word_rate" value="50"/></OPTIONS></PHYSICALSTEP>
            <PHYSICALSTEP USE_YN="Y" STEPCD="VCVW"/><PHYSICALSTEP USE_YN="Y" STEPCD="VCMS"/>
            </LOGICALSTEP></FLOW></HOMEWORK>)"});
    const Screen::Call call{.homework = "9001"};
    screen.study(call);
    ASSERT_TRUE(screen.press("btnConfirm"));
    // A pointer, because the second sitting has a page of its own and this is set to it further
    // down.
    auto *checkUp = &screen.page<WordCheckUpPage>();
    checkWord(screen, *checkUp, true);
    checkWord(screen, *checkUp, false);
    // Positions count from 1: with two words answered, the third is being asked. It is left
    // unanswered on purpose.
    ASSERT_TRUE(screen.waitFor([&] { return checkUp->position() == 3 && checkUp->isAnswerable(); }));
    ASSERT_TRUE(screen.press("ibeClose"));
    // Ten minutes go by while the question about leaving is open, far more than a word is given.
    screen.clock.advance(600'000);
    ASSERT_TRUE(screen.press("btnCancel"));
    EXPECT_EQ(checkUp->position(), 3) << "no time runs out while he thinks about leaving";
    ASSERT_TRUE(screen.press("ibeSetting"));
    // This press lands while the settings are open. It closes them and must not count as an answer
    // to the third word.
    ASSERT_TRUE(screen.press("example1"));
    EXPECT_FALSE(screen.sees("volumeSlider"));
    EXPECT_TRUE(checkUp->isAnswerable()) << "the press only closed the settings";
    ASSERT_TRUE(screen.waitFor([&] { return checkUp->position() == 4; })) << "the time runs out";
    ASSERT_TRUE(screen.leaveBy("ibeClose"));

    screen.study(call);
    ASSERT_TRUE(screen.press("btnConfirm"));
    checkUp = &screen.page<WordCheckUpPage>();
    // "result" is tested here and again in the wait below, since after the last word no further
    // one becomes answerable.
    while (checkUp->viewState() != "result" && !HasFatalFailure()) {
        checkWord(screen, *checkUp, true);
        ASSERT_TRUE(screen.waitFor([&] { return checkUp->isAnswerable() || checkUp->viewState() == "result"; }));
    }
    WordSelection &selection = *checkUp->selection();
    // The two failures come from the first sitting, one word answered wrongly and one that ran out
    // of time. They are still there after the homework was left and resumed.
    EXPECT_EQ(selection.failWord().size(), 2);
    EXPECT_EQ(selection.missingCount(), 4);
    // Two failed words and the four missing ones make the six cards counted below. first(4) gives
    // a list of its own, so toggling cannot disturb the loop.
    for (const QString &word : selection.passWord().first(4))
        selection.toggle(word);
    checkUp->goToNextStep();

    ASSERT_TRUE(screen.press("btnConfirm"));
    WordViewPage &cards = screen.page<WordViewPage>();
    EXPECT_EQ(cards.count(), 6);
    while (!cards.isOver()) {
        // A card is turned after it has been heard. isOver() is part of the wait because the cards
        // may end without reaching that phase again.
        ASSERT_TRUE(screen.waitFor([&] { return cards.phase() == WordViewPage::Phase::Heard || cards.isOver(); }));
        cards.turnPage();
    }
    cards.moveOn();

    ASSERT_TRUE(screen.press("btnConfirm"));
    WordStudyPage &study = screen.page<WordStudyPage>();
    for (int word = 0; word < 6; ++word) {
        const auto isAsked = [&](WordStudyPage::Step step) {
            return screen.waitFor([&] { return study.step() == step && !study.isBlocked(); });
        };
        ASSERT_TRUE(isAsked(WordStudyPage::Word));
        study.choose(int(study.choices().indexOf(study.koreaWord())));
        ASSERT_TRUE(isAsked(WordStudyPage::Spell));
        // Two spellings are asked for each word. blankQuestion() is read anew for the second,
        // because spell() returns at once on a question that is already complete.
        spell(*study.blankQuestion(), study.englishWord());
        spell(*study.blankQuestion(), study.englishWord());
    }
    ASSERT_TRUE(screen.waitFor([&] { return study.step() == WordStudyPage::Result && !study.isBlocked(); }));
    EXPECT_EQ(study.yesWords().size(), 6);
    study.nextStage();

    ASSERT_TRUE(screen.leaveBy("btn_EndStudy"));
    EXPECT_EQ(screen.academy.value("select PROGRESS from USER_HOMEWORK_TRX where RAWID = 9001"), "100");
    // ten words known for 20 points, six cards for 2, six meanings and spellings for 5 each, and the bonus
    EXPECT_EQ(screen.academy.value("select TOTAL_POINT from USER_POINT_TRX where HOMEWORK_RAWID = 9001"),
        QString::number(10 * 20 + 6 * 2 + 6 * (5 + 5) + 150));
}

TEST(Words, ASelfStudyGoesOnPastASkippedWord)
{
    Screen screen;
    // start() is given contents and no homework, so the points are read from the study row further
    // down and not from the points of a homework.
    screen.start({.contents = "24000"});
    ASSERT_TRUE(screen.press("btnStart"));
    ASSERT_TRUE(screen.press("btnCheckupType"));
    ASSERT_TRUE(screen.press("btnConfirm"));
    WordCheckUpPage &page = screen.page<WordCheckUpPage>();
    ASSERT_TRUE(screen.waitFor([&] { return page.property("canGoOn").toBool(); }));
    // The first word is passed over without an answer. It counts as failed, which gives the one
    // failed word beside five passed ones.
    page.next();
    while (page.viewState() != "result" && !HasFatalFailure()) {
        checkWord(screen, page, true);
        ASSERT_TRUE(screen.waitFor([&] { return page.isAnswerable() || page.viewState() == "result"; }));
    }
    EXPECT_EQ(page.selection()->passWord().size(), 5);
    EXPECT_EQ(page.selection()->failWord().size(), 1);
    page.goToNextStep();
    EXPECT_EQ(screen.shell().leftMenu()->contentsMenuControl()->rows().first()->progress, 100);
    // The row may arrive after the page has moved on, so it is waited for before its columns are
    // read.
    ASSERT_TRUE(screen.waitFor([&] { return screen.academy.value("select count(*) from USER_STUDY_TRX") == "1"; }));
    EXPECT_EQ(screen.academy.value("select PROGRESS from USER_STUDY_TRX"), "100");
    // five words known for 6 points, and the bonus
    EXPECT_EQ(screen.academy.value("select STUDY_POINT from USER_STUDY_TRX"), QString::number(5 * 6 + 20));
}

TEST(Words, AQuizThatIsKilledGoesOnWithTheMarksOfTheWordsThatWereAsked)
{
    Screen screen;
    screen.academy.change("update USER_HOMEWORK_TRX set OPT_HOMEWORK = ? where RAWID = 9011",
        {R"(<HOMEWORK><FLOW SMODE="Normal"><LOGICALSTEP USE_YN="Y"><PHYSICALSTEP USE_YN="Y" STEPCD="VOEK"/>
            </LOGICALSTEP></FLOW></HOMEWORK>)"});
    const Screen::Call call{.user = "haeun", .contents = "3000", .homework = "9011", .level = "MID", .machine = "PC"};
    screen.study(call);
    ASSERT_TRUE(screen.press("btnConfirm"));
    auto *page = &screen.page<WordEngKorQuizPage>();
    // Holds the English words in the order in which they were asked, so number 1 is at index 0.
    // The marks are looked up through it later.
    QStringList asked;
    const auto waitFor = [&](int number) {
        ASSERT_TRUE(screen.waitFor([&] { return page->isOpen() && page->number() == number; }));
        asked.append(page->englishWord());
    };
    // Worked out at each call, because the choices and the word change with every question.
    const auto right = [&] { return int(page->choices().indexOf(page->koreaWord())); };
    waitFor(1);
    screen.type(page->koreaWord());
    screen.key(Qt::Key_Return);
    waitFor(2); // and let the time run out
    waitFor(3);
    // The modulo expects four choices: if the right one is at index 3, index 0 is taken.
    page->choose((right() + 1) % 4);
    waitFor(4);
    ASSERT_TRUE(screen.press("ibeClose"));
    screen.clock.advance(600'000); // it is saved meanwhile
    ASSERT_TRUE(screen.press("btnCancel"));
    EXPECT_TRUE(page->isOpen()) << "no time runs out while he thinks about leaving";

    // The quiz is begun again without being left first, so it can build on nothing but what was
    // saved while the dialog was open.
    screen.study(call);
    ASSERT_TRUE(screen.press("btnConfirm"));
    page = &screen.page<WordEngKorQuizPage>();
    waitFor(4);
    // The fourth word was on the screen without an answer, so it is asked again: asked now holds
    // it at index 3 and at index 4.
    EXPECT_EQ(asked.last(), asked.at(3));
    // The marks stand in the order of listedWords(), which need not be the order of asking, hence
    // the search by word.
    const auto markOf = [&](int word) { return page->marks().at(page->listedWords().indexOf(asked.at(word))); };
    // The first word was typed rightly, the second ran out and the third was answered wrongly. The
    // fourth adds an empty mark, so four words give three letters.
    EXPECT_EQ(markOf(0) + markOf(1) + markOf(2) + markOf(3), "OXX");
    // Needed for the points at the end. With ten words, for example, eight right ones give 40, the
    // two wrong ones take off 2 and the bonus adds 150, which makes 188.
    const int count = page->wordCount();
    while (!page->isFinished() && !HasFatalFailure()) {
        if (page->isOpen())
            page->choose(right());
        else if (screen.reads("문항을 틀렸네요."))
            screen.press("btnConfirm");
        // The clock moves on in every round, also when neither a question nor the message is
        // there, so that the page can get from one word to the next.
        screen.clock.advance(100);
    }
    ASSERT_TRUE(screen.waitFor([] { return PopupLayer::instance().popups().isEmpty(); })); // the splash
    ASSERT_TRUE(screen.press("btnNext"));
    ASSERT_TRUE(screen.leaveBy("btn_EndStudy"));
    EXPECT_EQ(screen.academy.value("select PROGRESS from USER_HOMEWORK_TRX where RAWID = 9011"), "100");
    // two words wrong, and the bonus
    EXPECT_EQ(
        screen.academy.value("select STUDY_POINT from USER_STUDY_TRX"), QString::number((count - 2) * 5 - 2 + 150));
}
