/*
 * Checks how one spoken try is recorded, judged, dropped or given up, and how raw scores turn into
 * levels and colored words. A small page says "cat" again on demand and notes what the attempt
 * reports, either the first score or "failed". The tests move a clock by hand, so waiting for a
 * reply means advancing it until the expected number of outcomes is there. The fixture hands the
 * page its history before a test starts it.
 */
#include "pages/speaking/Scoring.h"
#include "pages/speaking/SpeakingPage.h"
#include "pages/speaking/SpeakingTest.h"
#include "records/TestStudy.h"

using namespace speaking;

namespace
{

/// Has one word said over and over.
struct SayingPage : SpeakingPage {
    QUrl view() const override { return {}; }
    void startStudy(int) override { sayAgain(); }
    void sayAgain() override
    {
        ++tries;
        // A new try replaces the one before, so a reply still on its way for the old one never
        // reaches the outcomes.
        m_attempt.next();
        m_attempt.record({{"VCSP", "a/b", "1"}, "cat", expected}, [this](const Attempt::Scores &scores) {
            outcomes.append(scores ? QString::number(scores->first()) : "failed");
        });
    }

    // With 0 the reply for "cat" is accepted; with 2 the same reply fails, because its number of
    // scores doesn't fit.
    int expected = 0;
    int tries = 0;
    QStringList outcomes;
};

struct AttemptTest : SpeakingTest {
    AttemptTest()
    {
        page.setLearningStepHistory(study.history("VCSP"));
        follow(page);
    }
    void waitForOutcomes(int count)
    {
        EXPECT_TRUE(clock.advanceUntil([this, count] { return page.outcomes.size() == count; }, 30'000));
    }

    // Declared before the page, so it is built first and destroyed last: the page holds a history
    // that comes from this study.
    const TestStudy study{"MVC MVCSP/VCSP"};
    SayingPage page;
};

} // namespace

TEST_F(AttemptTest, VoiceIsSeenAndJudgedAndALateReplyCountsForNobody)
{
    page.startStudy(-1);
    clock.advance(2500);
    EXPECT_GT(page.attempt()->voice(), 10);
    page.attempt()->submit();
    // Submitting ends the listening, so the meter drops to 1 while the reply is awaited.
    EXPECT_EQ(page.attempt()->voice(), 1);
    EXPECT_TRUE(page.attempt()->loading()->isRunning());
    // A second submit must not send the word twice: one outcome and one judged word are expected
    // below.
    page.attempt()->submit();
    waitForOutcomes(1);
    EXPECT_FALSE(page.attempt()->loading()->isRunning());
    EXPECT_EQ(page.outcomes, QStringList("70"));
    EXPECT_EQ(judged, QStringList("cat"));
    EXPECT_TRUE(QFile::exists(server->pathOf("VCSP_a_b_1.wav")));

    page.sayAgain();
    page.attempt()->submit();
    page.sayAgain();
    clock.advance(20'000);
    EXPECT_EQ(page.outcomes.size(), 1);
    end(page);
    EXPECT_FALSE(page.attempt()->isRecording());
}

TEST_F(AttemptTest, WhenTheTimeIsUpOnlyWhatIsWellSaidCounts)
{
    // A reference into the current study unit, so each assignment changes the level by which the
    // next try is judged.
    QString &speakLevel = LearningManager::current()->currentContents()->studyUnit().speakLevel;
    for (const auto &[level, least] : {std::pair("Normal", 45), {"", 30}}) {
        speakLevel = level;
        page.outcomes.clear();
        // The edge itself counts and one point less doesn't: at Normal 45 is reported as a score
        // and 44 as "failed".
        for (const int said : {least, least - 1}) {
            score = said;
            page.sayAgain();
            page.attempt()->timeIsUp();
            page.attempt()->submit(); // he is too late
            waitForOutcomes(said == least ? 1 : 2);
        }
        EXPECT_EQ(page.outcomes, QStringList({QString::number(least), "failed"}));
    }
}

TEST_F(AttemptTest, WhoIsAskedWhetherToQuitBeginsHisSentenceAnew)
{
    // Stands for a learner who was asked whether to quit and stays. While recording, the word
    // starts anew (tries goes from 1 to 2); once submitted, the pending reply is kept and no third
    // try begins.
    SPGCommand stays(SPGCommandEnums::NotEnd);
    page.startStudy(-1);
    page.runCommand(stays);
    EXPECT_EQ(page.tries, 2);
    page.attempt()->submit();
    page.runCommand(stays);
    EXPECT_EQ(page.tries, 2);
    waitForOutcomes(1);
}

TEST_F(AttemptTest, ThreeFailuresInARowPassTheStepOverUntilItCanBeJudgedAgain)
{
    const auto history = study.history("VCSP");
    setMicrophone(false);
    page.startStudy(-1);
    waitForOutcomes(1);
    setMicrophone(true);
    page.expected = 2; // the reply has another number of scores
    page.sayAgain();
    page.attempt()->submit();
    waitForOutcomes(2);
    // The third cause of failure, after a missing microphone and a reply that doesn't fit. This
    // failure isn't passed to the page's callback: outcomes stays at two, and the step is marked
    // as skipped and ended once.
    server.reset();
    page.sayAgain();
    page.attempt()->submit();
    EXPECT_EQ(nextNotice().left(3), "목소리");
    EXPECT_EQ(history->studySkip, "T");
    EXPECT_EQ(page.outcomes, QStringList({"failed", "failed"}));
    EXPECT_EQ(ends, 1);

    // no other step was left, and the learner stays
    server = makeServer();
    // Must be set before the clock runs, since the next try reads it when it starts. Advancing by
    // 0 is enough for that fourth try to begin by itself.
    page.expected = 0;
    clock.advance(0);
    EXPECT_EQ(page.tries, 4);
    page.attempt()->submit();
    waitForOutcomes(3);
    EXPECT_EQ(history->studySkip, "");
}

TEST_F(AttemptTest, ScoresBecomeLevels)
{
    // An apostrophe vanishes without leaving a gap, while other marks and runs of blanks shrink to
    // one space.
    EXPECT_EQ(plainWords("Hello, Tom! - It's  5 o'clock."), "hello tom its 5 oclock ");
    EXPECT_EQ(sayableWords("Hello, - Tom!"), QStringList({"Hello,", "Tom!"}));
    EXPECT_EQ(plainWords("...  안녕"), "");
    EXPECT_EQ(scoresOf("0\na b"), std::nullopt);
    EXPECT_EQ(averageOf(*scoresOf("0\na b\n70 81")), 75);
    // The trailing blank counts as a third score of 0: (45 + 60 + 0) / 3 = 35. Above, 75.5 is cut
    // to 75.
    EXPECT_EQ(averageOf(*scoresOf("0\na b\n45 60 ")), 35);
    EXPECT_EQ(scoresOf("0\na b\n2147483647 -7"), QList<int>({100, 0}));

    QString &speakLevel = LearningManager::current()->currentContents()->studyUnit().speakLevel;
    const auto levels = [](const QList<double> &scores) {
        QString text;
        for (const double score : scores)
            text += QString::number(levelOf(score));
        return text;
    };
    speakLevel = "Normal";
    // At Normal the levels begin at 26, 46, 56 and 66, so 45 still gives 1 and 46 gives 2.
    EXPECT_EQ(levels({25.9, 26, 45, 46, 55, 56, 65, 66}), "01122334");
    speakLevel = "";
    EXPECT_EQ(levels({15, 16, 30, 31, 45, 46, 60, 61}), "01122334");
    EXPECT_EQ(coloredWords({"a<b", "c"}, {44, 45}, {1, 2}),
        "<font color=\"#f19170\"><u>a&lt;b</u></font> <font color=\"#00bff3\">c</font>");

    // After the given number of repeats one request is refused and the count starts over: 2 gives
    // 110110. Neither 0 nor -1 grants a repeat.
    for (const auto &[most, taken] : {std::pair(-1, "000000"), {0, "000000"}, {1, "101010"}, {2, "110110"}}) {
        ForcedRepeats repeats(most);
        QString text;
        for (int low = 0; low < 6; ++low)
            text += repeats.take() ? '1' : '0';
        EXPECT_EQ(text, taken);
    }
}
