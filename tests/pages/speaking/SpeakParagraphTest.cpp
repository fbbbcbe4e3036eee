/*
 * Runs the page on which a learner reads a text aloud paragraph by paragraph, and checks its
 * phases, times, points and levels. Sentences are sent one after another; those that fail are read
 * again before the paragraph is passed and its result shown. The final result then lets the
 * learner choose paragraphs to repeat. Pages opened in one test share a history, which decides
 * where the next page begins. Some tests put the page in a window, to press its controls or look
 * at its items.
 */
#include "pages/speaking/SpeakParagraphMobilePage.h"
#include "pages/speaking/SpeakingTest.h"
#include "records/TestStudy.h"
#include "study/PageWindow.h"

using speaking::SpeakParagraphMobilePage;
using speaking::SpeakTimeEntity;

namespace
{

struct SpeakParagraphTest : SpeakingTest {
    std::unique_ptr<SpeakParagraphMobilePage> open(const QStringList &sentences, int seconds = 2)
    {
        const auto data = std::make_shared<DefaultStudyInfo>();
        // The seconds are the native speaker's time for a sentence; the page derives the learner's
        // time limit from them.
        data->kxTexts = linesOf(sentences, seconds);
        auto page = std::make_unique<SpeakParagraphMobilePage>();
        page->setStepCode("SPPG");
        page->setStudyStepEntity(data);
        page->setLearningStepHistory(study.history("SPPG"));
        follow(*page);
        page->startStudy();
        return page;
    }
    void comeTo(const SpeakParagraphMobilePage &page, SpeakParagraphMobilePage::Phase phase)
    {
        ASSERT_TRUE(clock.advanceUntil([&] { return page.phase() == phase; })) << phase;
    }
    /// The learner reads so many sentences, each for a second.
    void read(SpeakParagraphMobilePage &page, int count)
    {
        // Doesn't wait for the reply to the last sentence, so scores must be set before the call
        // and results checked after reaching a later phase.
        for (int sentence = 0; sentence < count; ++sentence) {
            comeTo(page, SpeakParagraphMobilePage::Reading);
            clock.advance(1000);
            page.sendSentence();
        }
    }
    /// Each sentence with its paragraph, points and both speakers' times.
    QString recorded() const
    {
        QStringList records;
        for (const auto &question : study.history("SPPG")->stepQuestions().values()) {
            // A cast to a reference throws when a record is of another type, so a wrong record
            // can't slip through as an empty one.
            const auto &of = dynamic_cast<const ParagraphStepQuestion &>(*question);
            records.append(QStringLiteral("%1/%2 %3 %4:%5")
                               .arg(of.currentParagraphNumber, of.qId)
                               .arg(of.kxPoint())
                               .arg(of.studentTime, of.nativeTime));
        }
        return records.join(", ");
    }

    const TestStudy study{"MSP MSPPG/SPPG"};
};

// Six sentences make two paragraphs: the first five, then the last one alone. In the records they
// are 1/0 to 1/4 and 2/5, as sentence numbers run on across paragraphs.
const QStringList Six{"One a.", "Two b!", "Three - c", "Four d", "Five e", "Six f"};

} // namespace

TEST_F(SpeakParagraphTest, WhatWentWrongIsReadAgainUntilTheParagraphIsRight)
{
    const auto page = open({"One a.", "Two - b!", "..."});
    // The words average (25 + 26) / 2 = 25.5, just under the pass mark, so this sentence alone is
    // read again.
    scores = {{"Two", 25}, {"b!", 26}};
    read(*page, 2);
    comeTo(*page, SpeakParagraphMobilePage::Retrying);
    EXPECT_EQ(judged, QStringList({"One a.", "Two b!"}));
    EXPECT_EQ(recorded(), "1/0 10 1:2, 1/2 0 0:2, 1/1 0 1:2") << "25.5 is below 26";
    scores = {{"Two", 45}, {"b!", 46}};
    read(*page, 1);
    comeTo(*page, SpeakParagraphMobilePage::Passed);
    EXPECT_EQ(judged.size(), 3);
    // A sentence put right on the retry earns 2 points instead of 10. The one made of dots keeps 0
    // points and no time.
    EXPECT_EQ(recorded(), "1/0 10 1:2, 1/2 0 0:2, 1/1 2 1:2");
    // Counts words by level, from 0 to 4: "Two" with 45 is at 1, "b!" with 46 at 2, and both words
    // of the first sentence, with 70 each, at 4. The percents are shares of these four words.
    EXPECT_EQ(page->paragraph()->wordCounts(), QList<int>({0, 1, 1, 0, 2}));
    EXPECT_EQ(page->paragraph()->wordPercents(), QList<int>({0, 25, 25, 0, 50}));
    // The average runs over the words, not the sentences: (70 + 70 + 45 + 46) / 4.
    EXPECT_EQ(page->paragraph()->level(), 3) << "57.75";
    comeTo(*page, SpeakParagraphMobilePage::Result);
    page->showFinalResult();
    EXPECT_EQ(page->phase(), SpeakParagraphMobilePage::FinalResult);
    EXPECT_EQ(study.history("SPPG")->progressRate(), 100);
}

TEST_F(SpeakParagraphTest, WhoTakesTooLongIsAskedToReadTheSameAgain)
{
    const auto page = open({"One a.", "Two b."}, 3);
    PageWindow window(*page);
    read(*page, 1);
    // The limit for a sentence of three native seconds is nine: it is still open at 8.9 and over
    // at 9.0.
    clock.advance(8900);
    EXPECT_EQ(page->phase(), SpeakParagraphMobilePage::Reading);
    clock.advance(100);
    EXPECT_EQ(page->message(), "시간 초과 입니다. 다시 읽어주세요.");
    EXPECT_TRUE(window.item("sentence1")->property("isCurrent").toBool()) << "he sees which one";
    // After a time-out there is nothing to send, and the call must not disturb the new start.
    page->sendSentence();
    clock.advance(4000);
    EXPECT_EQ(page->phase(), SpeakParagraphMobilePage::Reading) << "he knows how to begin";
    clock.advance(1000);
    SPGCommand back(SPGCommandEnums::NotEnd);
    // The learner was asked whether to quit and stays. The second already used up is given back:
    // timeLeft is 1, the full time, when the sentence begins anew.
    page->runCommand(back);
    comeTo(*page, SpeakParagraphMobilePage::Reading);
    EXPECT_EQ(page->timeLeft(), 1);
    read(*page, 1);
    comeTo(*page, SpeakParagraphMobilePage::Result);
    // Neither the timed-out reading nor the one broken off was sent to be judged, so each sentence
    // appears once.
    EXPECT_EQ(judged, QStringList({"One a.", "Two b."})) << "the first wasn't lost";
}

TEST_F(SpeakParagraphTest, AChildHasEightSecondsForTheShortestSentence)
{
    const auto page = open({"Domino!"}, 1);
    comeTo(*page, SpeakParagraphMobilePage::Reading);
    // Eight seconds is the least a learner gets, even where the native speaker needs only one.
    clock.advance(7900);
    EXPECT_EQ(page->phase(), SpeakParagraphMobilePage::Reading);
    clock.advance(100);
    EXPECT_EQ(page->phase(), SpeakParagraphMobilePage::TimeOut);
}

TEST_F(SpeakParagraphTest, AHomeworkGoesOnAtTheParagraphThatLacksAnswers)
{
    auto page = open(Six);
    EXPECT_EQ(study.history("SPPG")->maxKXPoint, 20);
    read(*page, 5);
    comeTo(*page, SpeakParagraphMobilePage::Result);
    page->showFinalResult();
    page->nextParagraph();
    comeTo(*page, SpeakParagraphMobilePage::Reading);
    end(*page);
    // A page that was ended sends nothing more, however long the clock runs.
    clock.advance(60'000);
    EXPECT_EQ(judged.size(), 5);

    page = open(Six);
    EXPECT_EQ(page->paragraph()->paragraphIndex, 1);
    {
        // The inner block destroys the window before the page it shows is replaced below.
        PageWindow window(*page);
        const QQuickItem *spinner = window.item("currentParagraph");
        // A point near the right edge of the spinner, turned into window coordinates. Clicking
        // there skips the paragraph, and as it is the last one, the final result follows.
        const QPointF skip = spinner->mapToScene({spinner->width() - 10, spinner->height() / 2});
        window.click(int(skip.x()), int(skip.y()));
        EXPECT_EQ(page->phase(), SpeakParagraphMobilePage::FinalResult);
        window.pressIn("btnParagraph");
        window.pressIn("btnShowFinalResult");
        EXPECT_EQ(page->phase(), SpeakParagraphMobilePage::FinalResult);
    }
    // Taken from the fifth record on. The skipped sentence is saved with 0 points and no time on
    // either side.
    EXPECT_EQ(recorded().section(", ", 4), "1/4 10 1:2, 2/5 0 0:0");

    // The skipped sentence has a record now, so no paragraph lacks answers and the page begins
    // with both again.
    page = open(Six);
    EXPECT_EQ(page->paragraphs().size(), 2) << "all over again";
    page->skipParagraph();
    EXPECT_EQ(recorded().section(", ", 4), "1/4 10 1:2, 2/5 0 0:0") << "that costs nothing";

    open({});
    EXPECT_EQ(ends, 1);
}

TEST_F(SpeakParagraphTest, ChosenParagraphsAreReadOnceMore)
{
    const auto page = open(Six);
    read(*page, 5);
    comeTo(*page, SpeakParagraphMobilePage::Result);
    page->nextParagraph();
    read(*page, 1);
    comeTo(*page, SpeakParagraphMobilePage::Result);
    page->showFinalResult();
    // Six sentences were read for one second each.
    EXPECT_EQ(page->totalTimes().studentTimeS, "06");

    // The paragraphs start out selected, so one toggle clears them all and leaves nothing to
    // study.
    page->toggleAll();
    page->studySelected();
    EXPECT_EQ(notice(), "선택한 문단이 없습니다.");
    page->toggle(1);
    page->studySelected();
    ASSERT_EQ(page->paragraphs().size(), 1);
    // 50 is enough to pass without a retry, but its level is 2, below the 4 reached with 70.
    score = 50;
    read(*page, 1);
    comeTo(*page, SpeakParagraphMobilePage::Result);
    page->showFinalResult();
    EXPECT_EQ(page->paragraphs().first()->paragraphIndex, 1);
    EXPECT_EQ(page->paragraphs().first()->bestLevel(), 4) << "what was shown never falls";
    // Counts within the chosen paragraphs: 0 is the only one here, though its paragraphIndex is
    // still 1.
    page->showParagraph(0);
    EXPECT_EQ(page->paragraph()->level(), 2);
    EXPECT_TRUE(page->isLast());
    EXPECT_EQ(recorded().section(", ", 5), "2/5 10 1:2") << "nor what was earned";
}

TEST_F(SpeakParagraphTest, WithoutAMicrophoneTheStepIsPassedOver)
{
    setMicrophone(false);
    const auto page = open(Six);
    // Nobody reads here; the failures come by themselves as the clock runs, until the notice
    // appears.
    ASSERT_TRUE(clock.advanceUntil([&] { return !notice().isEmpty(); }));
    EXPECT_EQ(ends, 1);
    EXPECT_EQ(study.history("SPPG")->studySkip, "T");
    EXPECT_EQ(recorded(), "") << "it costs no mark";
    setMicrophone(true); // the learner has stayed
    read(*page, 4);
    comeTo(*page, SpeakParagraphMobilePage::Retrying);
    read(*page, 2);
    comeTo(*page, SpeakParagraphMobilePage::Passed);
    // The skip lasts only until the learner's reading can be judged again.
    EXPECT_EQ(study.history("SPPG")->studySkip, "");
}

TEST(SpeakTimeEntityTest, TimesHaveTwoDigitsOrMore)
{
    const SpeakTimeEntity times(65, 6000);
    EXPECT_EQ(times.studentTimeM + ':' + times.studentTimeS, "01:05");
    // Minutes don't turn into hours: 6000 seconds are 100 minutes, and the field grows to three
    // digits.
    EXPECT_EQ(times.nativeTimeM + ':' + times.nativeTimeS, "100:00");
}
