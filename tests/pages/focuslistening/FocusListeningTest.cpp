/*
 * Plays through a listening page that repeats each sentence and then waits until the learner
 * confirms it. The tests open it over scripts with one second per sentence, push a simulated clock
 * until a sentence has been heard, and move on by methods, commands or buttons. Then they compare
 * two traces: the sentences in the sound journal and the points in the step history. That history
 * outlives a page, so a second page over the same step shows how a homework is resumed.
 */
#include "pages/focuslistening/FocusListeningPageV1.h"

#include "pages/focuslistening/ListeningPageTest.h"
#include "study/PageWindow.h"
#include "study/ScriptManager.h"

using focuslistening::FocusListeningPageV1;

namespace
{

struct FocusListening : ListeningPageTest {
    bool isHeard(const FocusListeningPageV1 &page)
    {
        return clock.advanceUntil([&] { return page.isHeard(); }, 10'000);
    }
    /// Hears this sentence and confirms it.
    void pass(FocusListeningPageV1 &page, int sentence)
    {
        // A failed ASSERT leaves only this helper; the calling test runs on after it.
        ASSERT_EQ(page.sentence(), sentence);
        ASSERT_TRUE(isHeard(page));
        page.confirm();
    }
};

} // namespace

TEST_F(FocusListening, EachSentenceWaitsForTheLearner)
{
    giveScripts({3, 1});
    FocusListeningPageV1 page({.repeat = 2});
    open(page, "LIFOLI");
    // Four sentences in both scripts at 2 points each: the maximum covers the whole unit, not only
    // the open script.
    EXPECT_EQ(study.history("LIFOLI")->maxKXPoint, 8);
    ASSERT_TRUE(isHeard(page));
    EXPECT_TRUE(page.sentences().first()->words()->isUnderlined());
    clock.advance(5000);
    EXPECT_EQ(heard(), "00");
    page.translate();
    page.confirm(); // in the middle of it
    ASSERT_TRUE(comesTo(page, 1));
    page.nextSentence();
    ASSERT_TRUE(isHeard(page));
    // Read as 00 for the two plays that repeat asks for, 0 for the play begun by translate(), 1
    // for the sentence left during its first play, and 22 for both plays of the next.
    EXPECT_EQ(heard(), "000122") << "a sentence that was passed over takes no plays from the next one";
    page.previousSentence();
    ASSERT_TRUE(comesTo(page, 1));
    EXPECT_EQ(records("LIFOLI"), "0.0=2k 0.1=2+2");
    page.nextSentence();
    page.nextSentence();
    EXPECT_TRUE(page.isFinished());
    EXPECT_EQ(completions, 0);

    page.studyAgain();
    page.nextSentence();
    // The first points stay at 2, and what later rounds earn adds up behind the plus, here 4 for
    // sentence 1.
    EXPECT_EQ(records("LIFOLI"), "0.0=2+2k 0.1=2+4 0.2=2");
    ScriptManager::getInstance().choose(1);
    EXPECT_EQ(page.sentence(), 0);
    pass(page, 0);
    EXPECT_EQ(completions, 1);
    EXPECT_EQ(study.history("LIFOLI")->progressRate(), 100);
    page.nextStudy();
    EXPECT_EQ(ends, 1);
}

TEST_F(FocusListening, TheMedalDrownsNoFirstWord)
{
    giveEffect("Listening_medal_click.mp3");
    giveScripts({2});
    FocusListeningPageV1 page({});
    open(page, "LIFOLI");
    pass(page, 0);
    EXPECT_TRUE(beginsAlone("script.mp3", journal));
}

TEST_F(FocusListening, WhatIsDoneCanBeHeardAgain)
{
    giveScripts({3});
    FocusListeningPageV1 page({});
    open(page, "LIFOLI");
    pass(page, 0);
    clock.advance(600);
    // Sentence 1 has already begun within the 600 ms. The replay breaks it off, takes back its
    // underlining and lets it start anew afterwards.
    page.replay(0);
    EXPECT_EQ(page.sentences().at(1)->words()->underlined(), 0);
    ASSERT_TRUE(comesTo(page, 1));
    ASSERT_TRUE(isHeard(page));
    page.replay(0);
    clock.advance(5000);
    EXPECT_TRUE(page.isHeard()) << "the sentence at hand still waits";
    // 0 passed, 1 broken off, 0 replayed, 1 in full, 0 replayed while sentence 1 keeps waiting.
    EXPECT_EQ(heard(), "01010");
    page.previousSentence();
    page.translate(); // before it has ended
    clock.advance(5000);
    EXPECT_TRUE(page.isHeard());
    page.nextSentence();
    pass(page, 1);
    pass(page, 2);
    EXPECT_TRUE(page.isFinished());
    page.replay(2);
    ASSERT_TRUE(comesTo(page, 0)) << "and once more from the first sentence";
}

TEST_F(FocusListening, AHomeworkGoesOnWhereItWasLeft)
{
    makeHomework();
    giveScripts({2, 4});
    const auto open = [this](FocusListeningPageV1 &page) { ListeningPageTest::open(page, "LIFOLI"); };
    {
        FocusListeningPageV1 page({.points = 5});
        open(page);
        page.nextSentence();
        page.nextSentence();
        end(page);
        unit().currentScriptIndex = 1;
        SPGCommand next(SPGCommandEnums::ScriptNext);
        page.runCommand(next); // the shell brings it back
        for (int sentence = 0; sentence < 3; ++sentence)
            pass(page, sentence);
        end(page);
    }
    unit().currentScriptIndex = 0; // as after a start
    {
        FocusListeningPageV1 page({.points = 5});
        open(page);
        // Resuming goes by the records and not by currentScriptIndex, which was set back to 0:
        // with 1.0 to 1.2 on record, the page opens the second script at its last recorded
        // sentence.
        EXPECT_EQ(page.walk()->index(), 1);
        EXPECT_EQ(page.sentence(), 2) << "the last one is heard again";
        EXPECT_EQ(page.doneCount(), 2);
        EXPECT_TRUE(page.sentences().at(1)->words()->isUnderlined());
        end(page);
    }
    study.history("LIFOLI")->delStepQuestionById("1.1");
    FocusListeningPageV1 page({.points = 5});
    open(page);
    EXPECT_EQ(page.sentence(), 1) << "there is a gap";
    for (int sentence = 1; sentence < 4; ++sentence)
        pass(page, sentence);
    // 1.1 was removed and earned anew, so it now stands behind 1.2; and 1.2 was passed a second
    // time, hence 5+5.
    EXPECT_EQ(records("LIFOLI"), "0.0=5 0.1=5 1.0=5 1.2=5+5 1.1=5 1.3=5");
    page.studyAgain();
    EXPECT_EQ(page.sentence(), 0);
}

TEST_F(FocusListening, WhatCannotBeHeardHoldsNobody)
{
    giveScripts({2});
    unit().scriptList().first()->mp3LocalPath = "missing.mp3";
    FocusListeningPageV1 page({});
    open(page, "LIFOLI");
    clock.advance(2500);
    EXPECT_FALSE(page.isHeard()) << "it takes its time";
    pass(page, 0);
    pass(page, 1);
    end(page);
    unit().scriptList().first()->kxTextListDictation.clear();
    study.history("LIFOLI")->clearStepQuestion();
    FocusListeningPageV1 empty({});
    open(empty, "LIFOLI");
    EXPECT_EQ(ends, 1);
    EXPECT_TRUE(empty.isFinished()) << "who stays can only go on";
}

TEST_F(FocusListening, ShowsKeyWordsAsBlanksAndTheQuizzesOverThem)
{
    giveScripts({2, 1, 0});
    study->currentContents()->contentsEntity()->studyTypeCode = "LQSB";
    FocusListeningPageV1 page({});
    open(page, "LIFOLI");
    PageWindow window(page);
    ASSERT_TRUE(isHeard(page));
    page.selectKeyWords(true);
    // The text with blanks from giveScripts() has one gap per sentence, hence one box.
    EXPECT_EQ(page.sentences().first()->words()->boxes().size(), 1);
    EXPECT_TRUE(page.sentences().first()->words()->isUnderlined());
    window.pressIn("ibeTranslation");
    EXPECT_FALSE(window.shows("ibeTranslation"));
    window.pressIn("btnNext");
    EXPECT_EQ(page.sentence(), 1);
    window.pressIn("btnSentencePlay");
    // marked() tells the sentence being played and may differ from sentence(), which btnNext has
    // just moved to 1.
    EXPECT_EQ(page.marked(), 0);
    window.pressIn("btnQuizView");
    EXPECT_TRUE(window.shows("quizView"));
    page.walk()->next();
    EXPECT_FALSE(window.shows("quizView"));
    EXPECT_EQ(page.sentences().first()->words()->boxes().size(), 1) << "also in the next script";
    // Leaving the script through walk() gives no points for sentence 1, which was reached but not
    // confirmed.
    EXPECT_EQ(records("LIFOLI"), "0.0=2k");
    window.pressIn("btnQuizView");
    page.walk()->next();
    EXPECT_FALSE(window.shows("quizView")) << "also over a script without sentences";
}
