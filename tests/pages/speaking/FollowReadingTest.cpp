/*
 * Runs the page on which a learner hears sentences and reads them aloud, and checks what is
 * recorded about each one. A homework fixes the number of passes and skips nothing; a self study
 * lets the learner move about. The tests open a page over one shared history, wait for a phase on
 * the test clock, give a score and finish the reading. Because the history outlives the pages, a
 * second page shows what was saved by the first and where it goes on.
 */
#include "pages/speaking/FollowReadingMobilePage.h"
#include "pages/speaking/SpeakingTest.h"
#include "records/StepAnswers.h"
#include "records/TestStudy.h"
#include "study/TestScripts.h"

using speaking::FollowReadingMobilePage;
using speaking::FollowReadingSettings;

namespace
{

struct FollowReadingTest : SpeakingTest {
    std::unique_ptr<FollowReadingMobilePage> open(
        const FollowReadingSettings &settings, const QStringList &sentences = {"One cat.", "Two dogs!"})
    {
        auto page = std::make_unique<FollowReadingMobilePage>(settings);
        page->setStepCode("FWRD");
        page->setStudyStepEntity(stepWith(sentences));
        page->setLearningStepHistory(study.history("FWRD"));
        follow(*page);
        // Comes last, since the start needs the sentences and the history; with no sentences the
        // study ends at once.
        page->startStudy();
        return page;
    }
    static FollowReadingSettings homework(const QString &repeats = "1")
    {
        LearningOptions options(LearningOptionTypeEnums::HomeworkLearningOption);
        options.addOptions("FWRD", {});
        options.setOption(StudyStepCodeEnum::FollowReading, "read_repeat_all_cnt", repeats);
        return FollowReadingSettings::of(options);
    }
    void comeTo(const FollowReadingMobilePage &page, FollowReadingMobilePage::Phase phase)
    {
        // A failed ASSERT leaves only this helper, not the test that called it, so the test's
        // later lines still run.
        ASSERT_TRUE(clock.advanceUntil([&] { return page.phase() == phase; }));
    }
    void read(FollowReadingMobilePage &page, int score)
    {
        // Set before the reading is sent, because the reply is made from it. Once the loading has
        // stopped, the notice and the records can be checked.
        this->score = score;
        comeTo(page, FollowReadingMobilePage::Reading);
        page.finishReading();
        ASSERT_TRUE(clock.advanceUntil([&] { return !page.attempt()->loading()->isRunning(); }));
    }
    /// Each sentence with its mark, points, those of retries, the try and the passes.
    QString recorded() const
    {
        QStringList records;
        for (const auto &question : study.history("FWRD")->stepQuestions().values()) {
            const auto *answer = dynamic_cast<const FollowReadingUserAnswer *>(question->firstAnswer());
            records.append(QStringLiteral("%1%2 %3+%4 %5/%6")
                               .arg(question->qId, answer->correct)
                               .arg(answer->kxLearingPoint())
                               .arg(answer->retryKXpoint())
                               .arg(answer->tryCount, answer->currentRepeatCount));
        }
        return records.join(", ");
    }

    const TestStudy study{"MLR MFWRD/FWRD"};
};

} // namespace

TEST_F(FollowReadingTest, PassesOfAHomeworkGoOnWhereTheyWereLeft)
{
    auto page = open(homework("2"));
    read(*page, 45);
    EXPECT_EQ(judged, QStringList("one cat"));
    EXPECT_EQ(recorded(), "0T 10+0 1/1");
    // 45 was enough for the first sentence and 44 isn't for the second. The first failure asks for
    // another try, the next one moves on with an F and two tries.
    read(*page, 44);
    EXPECT_EQ(page->notice(), FollowReadingMobilePage::Again);
    read(*page, 44);
    EXPECT_EQ(page->notice(), FollowReadingMobilePage::GoingOn);
    EXPECT_EQ(recorded(), "0T 10+0 1/1, 1F 0+0 2/1") << "saved before it goes on";
    read(*page, 80);
    // Two sentences in two passes make four readings, of which three are done: 3 / 4 = 75. The
    // sentence that failed counts as read.
    EXPECT_EQ(study.history("FWRD")->progressRate(), 75);
    end(*page);
    clock.advance(20'000);
    EXPECT_EQ(judged.size(), 4);

    // The new page starts before the assignment deletes the old one, so the old one was ended
    // above. It begins at sentence 1, the only one that still lacks its second pass.
    page = open(homework("2"));
    comeTo(*page, FollowReadingMobilePage::Reading);
    EXPECT_EQ(page->sentence(), 1);
    page->nextSentence();
    EXPECT_EQ(page->sentence(), 1) << "a homework skips nothing";
    read(*page, 80);
    comeTo(*page, FollowReadingMobilePage::Printed);
    EXPECT_TRUE(page->isWellRead());
    EXPECT_EQ(study.history("FWRD")->progressRate(), 100);

    page->readAgain();
    read(*page, 80);
    read(*page, 20);
    read(*page, 20);
    // The good retry adds 3 points to the first sentence. The two bad ones take nothing from the
    // second, and the passes stay at 2.
    EXPECT_EQ(recorded(), "0T 10+3 1/2, 1T 10+0 1/2") << "it only adds";
}

TEST_F(FollowReadingTest, ATextThatHasChangedCostsNoPass)
{
    const QStringList sentences{"One cat.", "Two dogs.", "A bird.", "No fish."};
    auto page = open(homework("2"), sentences.first(3));
    // One full pass over three sentences, which leaves one of the two.
    for (int sentence = 0; sentence < 3; ++sentence)
        read(*page, 80);
    end(*page);
    page->startStudy(); // the learner has come back
    EXPECT_EQ(page->repeatsLeft(), 1);
    comeTo(*page, FollowReadingMobilePage::Listening);
    end(*page);

    // The text has lost its third sentence, yet the finished pass still counts: two more readings
    // complete the homework.
    page = open(homework("2"), sentences.first(2));
    EXPECT_EQ(page->repeatsLeft(), 1);
    EXPECT_LT(study.history("FWRD")->progressRate(), 100);
    read(*page, 80);
    read(*page, 80);
    EXPECT_EQ(study.history("FWRD")->progressRate(), 100);
    end(*page);

    page = open(homework("2"), sentences);
    // The added sentence is the only one without a pass, so the page starts there and asks for
    // both of its passes.
    EXPECT_EQ(page->sentence(), 3);
    read(*page, 80);
    read(*page, 80);
    comeTo(*page, FollowReadingMobilePage::Printed);
    // The third sentence shows two passes though it was read once: the homework had been completed
    // while it was out of the text.
    EXPECT_EQ(recorded(), "0T 10+0 1/2, 1T 10+0 1/2, 2T 10+0 1/2, 3T 10+0 1/2");
    EXPECT_EQ(study.history("FWRD")->progressRate(), 100);
}

TEST_F(FollowReadingTest, ASentenceOfAScriptIsReadOnceForAllRepeats)
{
    TestAcademy academy;
    study->currentContents()->contentsEntity()->studyType = StudyTypeEnum::LC;
    // Done before the page is opened, because opening starts the study. One reading then completes
    // the homework, although its option asks for two passes.
    study->currentContents()->setStudyUnit(loadScripts(academy, {1}));
    const auto page = open(homework("2"));
    comeTo(*page, FollowReadingMobilePage::Listening);
    page->hear(0);
    read(*page, 80);
    comeTo(*page, FollowReadingMobilePage::Printed);
    EXPECT_TRUE(page->isWellRead());
    EXPECT_EQ(study.history("FWRD")->progressRate(), 100);
}

TEST_F(FollowReadingTest, WhenTheTimeIsUpWhatWasReadCountsAndSilenceIsATry)
{
    const auto page = open(homework(), {"One cat.", "...", "Two dogs."});
    score = 0;
    // From here the sentence is sent by the time limit: at 7999 ms it is still being read, at 8000
    // ms it waits for its score.
    letMicrophoneSleep(*page);
    comeTo(*page, FollowReadingMobilePage::Reading);
    clock.advance(7999);
    EXPECT_EQ(page->phase(), FollowReadingMobilePage::Reading);
    clock.advance(1);
    EXPECT_EQ(page->phase(), FollowReadingMobilePage::Waiting);
    // A score of 0 gets its own notice, not the one for a poor reading, but it is a try all the
    // same: the good second one earns 5 points instead of 10.
    ASSERT_TRUE(clock.advanceUntil([&] { return page->notice() == FollowReadingMobilePage::NotUnderstood; }));
    score = 80;
    comeTo(*page, FollowReadingMobilePage::Reading);
    clock.advance(8000);
    comeTo(*page, FollowReadingMobilePage::Listening);
    read(*page, 80);
    // The sentence of dots is passed by itself with a T and no points, so it never holds up the
    // learner.
    EXPECT_EQ(recorded(), "0T 5+0 2/1, 1T 0+0 1/1, 2T 10+0 1/1") << "the second one can't be said";
}

TEST_F(FollowReadingTest, TheHomeworkOfAnAbsentChildIsNotDone)
{
    const auto page = open(homework());
    // Nobody finishes a reading here. The time limits send three silent tries in a row, and the
    // third passes the step over instead of marking the sentence.
    score = 0;
    EXPECT_EQ(nextNotice().left(3), "목소리");
    EXPECT_EQ(judged.size(), 3);
    EXPECT_EQ(study.history("FWRD")->studySkip, "T");
    EXPECT_EQ(recorded(), "");
    EXPECT_EQ(ends, 1);
}

TEST_F(FollowReadingTest, InASelfStudyTheLearnerGoesWhereHeLikes)
{
    const auto page = open({});
    page->hear(1);
    EXPECT_EQ(page->phase(), FollowReadingMobilePage::Opening);
    // A good reading earns 3 points in a self study, where a homework gives 10.
    read(*page, 80);
    EXPECT_TRUE(page->isWellRead()) << "what was only heard is not held against him";
    page->nextSentence(); // it goes on by itself
    comeTo(*page, FollowReadingMobilePage::Listening);
    // Leaving a sentence while it is only being played adds no record.
    page->previousSentence();
    page->nextSentence();
    EXPECT_EQ(recorded(), "0T 3+0 1/1") << "leafing costs nothing";
    page->stop();
    clock.advance(10'000);
    EXPECT_EQ(page->phase(), FollowReadingMobilePage::Stopped);
    // While the page is stopped, the number given here doesn't choose the sentence: it resumes
    // with sentence 1, where it was.
    page->hear(0);
    clock.advance(3000);
    EXPECT_EQ(page->phase(), FollowReadingMobilePage::Listening) << "to the sentence at hand";
    comeTo(*page, FollowReadingMobilePage::Reading);
    EXPECT_EQ(page->sentence(), 1);
    // Leaving during the recording is different from leafing: it stops the microphone and counts
    // as a failed try.
    page->nextSentence();
    EXPECT_FALSE(page->attempt()->isRecording());
    EXPECT_EQ(recorded(), "0T 3+0 1/1, 1F 0+0 1/1");
    comeTo(*page, FollowReadingMobilePage::Printed);
    EXPECT_FALSE(page->isWellRead()) << "a good one and a bad one";
    page->readAgain();
    read(*page, 20);
    read(*page, 20);
    read(*page, 80);
    comeTo(*page, FollowReadingMobilePage::Printed);
    // The retry adds its 3 points, but the F of the first reading stays.
    EXPECT_EQ(recorded(), "0T 3+0 1/1, 1F 0+3 1/1");
    EXPECT_FALSE(page->isWellRead()) << "as the medals say that he sees";
    page->nextStudy();
    EXPECT_EQ(ends, 1);

    // The returned page is kept by nobody and dies with this statement, so the study has to end
    // within it.
    open({}, {});
    EXPECT_EQ(ends, 2) << "nothing to read";
}
