#include "pages/reading/ReadingPage.h"

#include "globals/AppGlobalInfos.h"
#include "media/SoundJournal.h"
#include "records/StepHistories.h"
#include "study/PageTest.h"
#include "study/PageWindow.h"
#include "support/TestSounds.h"

#include <QDir>

using reading::ReadingPage;
using reading::ReadingReview;
using reading::ReadingSentence;
using reading::ReadingSpeed;

namespace
{

constexpr reading::ReadingSettings Homework{2, 5, 20};

/// A text whose sentences last as many seconds each as a test says.
struct Reading : PageTest {
    Reading() { giveSound(20'000); }

    std::unique_ptr<ReadingPage> open(
        int count, double seconds = 10, const reading::ReadingSettings &settings = Homework)
    {
        const auto data = std::make_shared<DefaultStudyInfo>();
        auto contents = std::make_shared<ContentsEntity>();
        contents->title = "A Rainy Day";
        contents->mp3URL = {"/data/text.mp3"};
        data->contentsEntity = contents;
        for (int i = 0; i < count; ++i) {
            const auto text = std::make_shared<KXText>();
            text->setTextEN("Under a big tree, a little dog was shaking in the cold.");
            text->setTextKR("큰 나무 아래에서 작은 강아지가 추위에 떨고 있었어요.");
            text->setStartTime(i * seconds);
            text->setEndTime((i + 1) * seconds);
            data->kxTexts.append(text);
        }
        auto page = std::make_unique<ReadingPage>(settings);
        page->setStudyStepEntity(data);
        page->setLearningStepHistory(history);
        follow(*page);
        return page;
    }
    /// Reads up to a sentence, or to the end, and takes each medal that comes on the way.
    void read(ReadingPage &page, int end = -1)
    {
        ASSERT_TRUE(clock.advanceUntil([&] {
            const int sentence = page.sentence();
            if (sentence == end || sentence == page.sentences().size())
                return true;
            page.takeMedal(page.sentences().at(sentence));
            return false;
        }));
    }
    /// And what is heard after that.
    ReadingReview &review(ReadingPage &page)
    {
        page.startStudy();
        read(page);
        page.finish();
        page.speedResult()->confirm();
        return *page.review();
    }
    static QString medals(const ReadingPage &page)
    {
        QString marks;
        for (const ReadingSentence *sentence : page.sentences())
            marks += QString("-ow").at(int(sentence->medal()));
        return marks;
    }
    static QString played(const SoundJournal &journal)
    {
        QStringList ranges;
        for (const PlayedSound &sound : journal.sounds())
            ranges.append(QStringLiteral("%1-%2").arg(std::round(sound.from)).arg(std::round(sound.to)));
        return ranges.join(' ');
    }
    static QString linesOf(const auto &sentences)
    {
        QString marks;
        for (auto *sentence : sentences)
            marks += sentence->words()->underlined() == 0 ? '-' : sentence->words()->isUnderlined() ? '=' : '~';
        return marks;
    }

    const std::shared_ptr<LearningStepHistory> history =
        StepRecords(StudyStepCodeEnum::Reading).createStudyStepInfo({});
};

} // namespace

TEST_F(Reading, WinsMedalsOnTheWayAndABonusForThePace)
{
    const auto page = open(5);
    EXPECT_EQ(history->maxKXPoint, 2 * 2 + 20);
    page->startStudy();
    EXPECT_EQ(page->time(), "00:50");
    ASSERT_TRUE(clock.advanceUntil([&] { return medals(*page) == "o----"; }));
    clock.advance(20'000); // the line waits
    EXPECT_EQ(linesOf(page->sentences()), "=----");
    EXPECT_EQ(history->progressRate(), 0);
    page->takeMedal(page->sentences().first());
    ASSERT_TRUE(clock.advanceUntil([&] { return medals(*page) == "w-o--"; }));
    EXPECT_EQ(history->progressRate(), 40);
    page->takeMedal(page->sentences().at(2));
    EXPECT_EQ(medals(*page), "w-w-o") << "the learner may read ahead";
    page->takeMedal(page->sentences().at(4));
    EXPECT_EQ(linesOf(page->sentences()), "=====");
    EXPECT_EQ(history->progressRate(), 100);
    EXPECT_EQ(history->kxPoint(), 3 * 2);

    ASSERT_TRUE(clock.advanceUntil([&] { return page->time() == "00:02" && page->isOvertime(); }));
    page->finish();
    page->finish();
    EXPECT_EQ(history->kxPoint(), 3 * 2 + 20);
    const auto &result = dynamic_cast<const ReadingResult &>(*history);
    EXPECT_EQ(result.myReadingSpeed + ", " + result.orginalSpeed + ": " + result.resultDesc,
        "00분 52초, 00분 50초: 원어민 속도와 일치");

    // again: one point a medal, and a small bonus
    page->speedResult()->readAgain();
    EXPECT_FALSE(page->speedResult());
    EXPECT_EQ(medals(*page) + linesOf(page->sentences()) + page->time(), "----------00:50");
    ASSERT_TRUE(clock.advanceUntil([&] { return medals(*page) == "o----"; }));
    clock.advance(25'000);
    read(*page);
    EXPECT_TRUE(page->canFinish());
    page->finish();
    EXPECT_EQ(history->kxPoint(), 3 * 2 + 20 + 3 * 1 + 5);
}

TEST_F(Reading, ATextThatHasBecomeShorterTakesNoPoints)
{
    {
        const auto page = open(10);
        page->startStudy();
        read(*page);
    }
    const int points = history->kxLearningPoint();
    open(1);
    EXPECT_EQ(history->kxLearningPoint(), points);
    EXPECT_GE(history->progressRate(), 100);
}

TEST_F(Reading, GoesOnWhereTheLearnerStopped)
{
    XmlElement kept("StudyStep");
    {
        const auto page = open(6);
        page->startStudy();
        read(*page, 4);
        history->writeToXMLNode(kept);
        end(*page);
        clock.advance(60'000);
        EXPECT_EQ(page->sentence(), 4);
    }
    history->clearStepQuestion();
    history->readFromXMLNode(kept);
    const int points = history->kxPoint();
    const auto page = open(6);
    page->startStudy();
    EXPECT_EQ(page->sentence(), 3);
    EXPECT_EQ(medals(*page) + linesOf(page->sentences()) + page->time(), "w-w-o-===---00:30");
    page->takeMedal(page->sentences().at(4));
    EXPECT_EQ(history->kxPoint(), points + 2);
    read(*page);
    EXPECT_EQ(history->progressRate(), 100);
    EXPECT_TRUE(page->canFinish());

    page->startStudy(); // once more from the beginning
    EXPECT_EQ(page->sentence(), 0);
    EXPECT_FALSE(page->canFinish());
}

TEST_F(Reading, ATextIsReadInItsTimeAlsoWhereNotAllTimesAreGiven)
{
    const auto page = open(4, 5);
    const KXTextList &lines = page->studyStepEntity()->kxTexts;
    const QString sound = AppGlobalInfos::getFullPathOfSentence("text.mp3");
    const auto time = [&] {
        QFile::rename(sound, sound + ".coming");
        page->setLearningStepHistory(history);
        QFile::rename(sound + ".coming", sound);
        page->startStudy();
        return page->time();
    };
    lines.last()->setStartTime(14);
    lines.last()->setEndTime({});
    EXPECT_EQ(time(), "00:20") << "until the end of its sound";
    lines.last()->setStartTime({});
    EXPECT_EQ(time(), "00:15") << "until the last line that is heard";
    for (const auto &line : lines.sliced(1))
        line->parseTime(",");
    EXPECT_EQ(time(), "00:17") << "nobody knows how long the others take";
}

TEST_F(Reading, ComparesTheTimes)
{
    struct Case {
        int target, mine, band;
    };
    for (const auto &[target, mine, band] :
        {Case{60, 42, 1}, {60, 43, 2}, {60, 55, 3}, {60, 66, 3}, {60, 72, 4}, {60, 79, 5}, {1, 0, 1}})
        EXPECT_EQ((ReadingSpeed{target, mine}.band()), band) << mine;
    EXPECT_EQ(ReadingSpeed::timeText(83), "01분 23초");
}

TEST_F(Reading, TheLineMovesThroughEveryText)
{
    // no time at all, and so much that the line would stand still
    for (const double seconds : {0.0, 2000.0}) {
        const auto page = open(2, seconds);
        page->startStudy();
        read(*page);
        EXPECT_TRUE(page->canFinish()) << seconds;
    }
    // without a text only the way on is left
    const auto page = open(0);
    page->startStudy();
    ASSERT_TRUE(page->review());
    page->review()->goToNextStudy();
    EXPECT_EQ(ends, 1);
}

TEST_F(Reading, IsHeardAgainAsOftenAsTheLearnerLikes)
{
    const auto page = open(3, 2);
    ReadingReview &heard = review(*page);
    const SoundJournal journal;
    const auto isOver = [&] { return heard.shownSentence() < 0; };
    heard.changeRepeat(2);
    heard.sentences().at(1)->tick(false);
    heard.play();
    EXPECT_EQ(heard.shownSentence(), 0);
    ASSERT_TRUE(clock.advanceUntil([&] { return heard.shownSentence() == 2; }));
    clock.advance(1000);
    heard.play(); // pauses
    clock.advance(10'000);
    EXPECT_FALSE(heard.isPlaying());
    EXPECT_EQ(heard.shownSentence(), 2);
    heard.play();
    ASSERT_TRUE(clock.advanceUntil(isOver));
    EXPECT_EQ(played(journal), "0-2000 0-2000 4000-5008 5008-6000 4000-6000");

    // between two plays it pauses, too, and nothing comes after a stop
    heard.play();
    clock.advance(2300);
    heard.play();
    clock.advance(5000);
    EXPECT_EQ(heard.shownSentence(), 0);
    heard.play();
    clock.advance(2300);
    heard.stop();
    const auto count = journal.sounds().size();
    clock.advance(10'000);
    EXPECT_EQ(journal.sounds().size(), count);

    heard.checkAll();
    heard.play();
    EXPECT_TRUE(isOver());
    ASSERT_EQ(PopupLayer::instance().popups().size(), 1);
    EXPECT_EQ(PopupLayer::instance().popups().last()->property("topText").toString(), "선택된 문장이 없습니다.");
}

TEST_F(Reading, WhatWasPausedIsHeardToItsEndAlsoWhenOthersAreTickedMeanwhile)
{
    const auto page = open(3, 2);
    ReadingReview &heard = review(*page);
    const SoundJournal journal;
    heard.sentences().at(1)->tick(false);
    heard.play();
    for (const int paused : {0, 2}) {
        ASSERT_TRUE(clock.advanceUntil([&] { return heard.shownSentence() == paused; }));
        clock.advance(1000);
        heard.play();
        heard.sentences().at(paused)->tick(false);
        heard.sentences().at(1)->tick(paused == 2);
        heard.play();
        EXPECT_EQ(heard.shownSentence(), paused);
    }
    ASSERT_TRUE(clock.advanceUntil([&] { return heard.shownSentence() < 0; }));
    heard.play();
    ASSERT_TRUE(clock.advanceUntil([&] { return heard.shownSentence() < 0; }));
    EXPECT_EQ(played(journal), "0-1000 1000-2000 4000-5004 5004-6000 2000-4000");
}

TEST_F(Reading, IsReadAloudAfterEachSentence)
{
    const auto page = open(3, 2);
    ReadingReview &heard = review(*page);
    const auto isReading = [&] { return heard.property("isLineDrow").toBool(); };
    heard.toggleUserRepeat();
    for (int run = 0; run < 2; ++run) {
        heard.play();
        ASSERT_TRUE(clock.advanceUntil(isReading));
        clock.advance(100);
        EXPECT_EQ(linesOf(heard.sentences()), "~--");
        ASSERT_TRUE(clock.advanceUntil([&] { return !isReading(); }));
        ASSERT_TRUE(clock.advanceUntil(isReading));
        heard.setFontSize(24); // begins the line anew
        EXPECT_EQ(linesOf(heard.sentences()), "=--");
        clock.advance(100);
        heard.selectCaption("korean"); // nothing to read
        clock.advance(100);
        EXPECT_FALSE(isReading());
        EXPECT_EQ(heard.shownSentence(), 2);
        heard.selectCaption("engkor");
        EXPECT_EQ(linesOf(heard.sentences()), "==-");
        ASSERT_TRUE(clock.advanceUntil([&] { return heard.shownSentence() < 0; }));
        EXPECT_EQ(linesOf(heard.sentences()), "===");
    }
    heard.stop();
    EXPECT_EQ(linesOf(heard.sentences()), "---");
}

TEST_F(Reading, IsPlayedByItsMedalsAndButtons)
{
    const auto page = open(3, 2);
    PageWindow window(*page);
    page->startStudy();
    ASSERT_TRUE(clock.advanceUntil([&] { return medals(*page) == "o--"; }));
    ASSERT_TRUE(waitUntil([&] { return window.shows("medal"); }));
    window.pressIn("medal");
    EXPECT_EQ(medals(*page), "w--");
    window.pressIn("btnFinishCustom");
    EXPECT_FALSE(page->speedResult()) << "not before the end";
    read(*page);
    window.pressIn("btnFinishCustom");
    ASSERT_TRUE(clock.advanceUntil([&] { return page->speedResult()->property("stage").toInt() == 2; }));
    ASSERT_TRUE(waitUntil([&] { return window.item("result_paper")->y() == -7; }));
    window.pressIn("btnReadAgain");
    EXPECT_EQ(page->sentence(), 0);
    read(*page);
    window.pressIn("btnFinishCustom");
    ASSERT_TRUE(waitUntil([&] { return window.item("result_paper")->y() == -7; }));
    window.pressIn("btnNextPage");

    ASSERT_TRUE(page->review());
    window.pressIn("checkBox");
    EXPECT_FALSE(page->review()->sentences().first()->isTicked);
    window.pressIn("imgPlay");
    EXPECT_EQ(page->review()->shownSentence(), 1);
    window.pressIn("ibeStop");
    EXPECT_EQ(page->review()->shownSentence(), -1);
    window.pressIn("ibeMove");
    EXPECT_EQ(ends, 1);
}
