/*
 * Checks a page that plays a whole script without stopping and gives its points only at the end.
 * The tests wait for canFinish(), call finish() and go on with nextStudy(), or leave in between.
 * Points, plays and announcements are then read through the shared listening fixture.
 */
#include "pages/focuslistening/ShedListeningPage.h"

#include "pages/focuslistening/ListeningPageTest.h"
#include "study/PageWindow.h"

using focuslistening::ShedListeningPage;

namespace
{

struct ShedListening : ListeningPageTest {
    bool isHeard(const ShedListeningPage &page)
    {
        return clock.advanceUntil([&] { return page.canFinish(); }, 20'000);
    }
};

} // namespace

TEST_F(ShedListening, AScriptIsHeardInOneGoAndEarnsItsPointsAtTheEnd)
{
    giveScripts({2, 0, 1});
    unit().currentScriptIndex = 2; // where the steps of the scripts have ended
    ShedListeningPage page;
    open(page, "LISHLI");
    EXPECT_TRUE(page.information());
    ASSERT_TRUE(comesTo(page, 0));
    page.toggleKorean();
    ASSERT_TRUE(isHeard(page));
    // Hearing a sentence puts it on record with 0 points; the 30 for the script follow with
    // finish(), on its last sentence.
    EXPECT_EQ(records("LISHLI"), "0.0=0k 0.1=0k");
    page.play(); // once more, which changes nothing
    ASSERT_TRUE(comesTo(page, 1));
    page.finish();
    clock.advance(5000);
    EXPECT_EQ(records("LISHLI"), "0.0=0k 0.1=30k");
    page.studyAgain();
    page.toggleKorean();
    page.toggleKorean();
    ASSERT_TRUE(isHeard(page));
    page.finish();
    EXPECT_EQ(records("LISHLI"), "0.0=0k 0.1=30+15");
    // Three rounds of 01: the first, the extra play and the one after studyAgain(). The 5000 ms
    // after finish() add nothing.
    EXPECT_EQ(heard(), "010101");

    page.nextStudy();
    EXPECT_TRUE(page.isFinished()) << "nothing is to be heard in the second script";
    page.nextStudy();
    ASSERT_TRUE(isHeard(page));
    EXPECT_EQ(completions, 0);
    page.finish();
    EXPECT_EQ(completions, 1);
    EXPECT_EQ(study.history("LISHLI")->progressRate(), 100);
    // 30 for each of the two scripts that have sentences; the 15 from the repetition are not
    // counted in.
    EXPECT_EQ(study.history("LISHLI")->kxLearningPoint(), 60);
    EXPECT_EQ(ends, 0);
    page.nextStudy();
    EXPECT_EQ(ends, 1);
}

TEST_F(ShedListening, TheSpeakerPausesAndTheCounterPassesOver)
{
    giveScripts({3});
    ShedListeningPage page;
    open(page, "LISHLI");
    ASSERT_TRUE(comesTo(page, 0));
    // play() works as a toggle: here it pauses, and the next call lets the sound go on.
    page.play();
    clock.advance(10'000);
    EXPECT_EQ(page.sentence(), 0);
    EXPECT_FALSE(page.isSounding());
    page.play();
    page.nextSentence();
    EXPECT_EQ(page.marked(), 1);
    page.previousSentence();
    EXPECT_EQ(page.marked(), 1);
    end(page);
    clock.advance(10'000);
    EXPECT_EQ(records("LISHLI"), "0.0=0");
}

TEST_F(ShedListening, TheCounterLeadsPastTheLastSentence)
{
    giveScripts({2});
    ShedListeningPage page;
    open(page, "LISHLI");
    PageWindow window(page);
    const QQuickItem *counter = window.item("sbSentenceIndex");
    // A point 10 inside the right edge, at half height, hits the part that counts up. The first
    // press leads to sentence 2, the second past the end.
    const QPointF increase = counter->mapToScene({counter->width() - 10, counter->height() / 2});
    for (int press = 0; press < 3; ++press)
        window.click(int(increase.x()), int(increase.y()));
    EXPECT_TRUE(page.canFinish());
    EXPECT_EQ(counter->property("displayText"), "2/2") << "the last press changes nothing";
}

TEST_F(ShedListening, WhoLeavesAHomeworkBeforeTheButtonKeepsItsPoints)
{
    makeHomework();
    giveScripts({1, 2});
    {
        ShedListeningPage page;
        open(page, "LISHLI");
        ASSERT_TRUE(isHeard(page));
        page.walk()->next();
        EXPECT_EQ(page.walk()->index(), 0) << "a homework leads on by itself";
        end(page);
    }
    ShedListeningPage page;
    open(page, "LISHLI");
    EXPECT_FALSE(page.information());
    ASSERT_TRUE(isHeard(page));
    end(page);
    // Leaving through end() gives the 30 as well. The script with a single sentence has them on
    // 0.0, the longer one on its last, 1.1.
    EXPECT_EQ(records("LISHLI"), "0.0=30 1.0=0 1.1=30");
}
