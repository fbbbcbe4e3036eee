/*
 * Checks the page that plays a list of words and lets the student choose some of them. open()
 * prepares a page on the fixture's history without starting it, so that a test can attach a window
 * or compare the title first. Once started, the page goes from word to word on the test clock,
 * makes a record for each, and ticks what it has heard. The choice is written by next(), or on
 * leaving under certain conditions, and shows as Y or N in recorded(). Pages of one test share the
 * history and so continue or repeat each other's work.
 */
#include "pages/wordchoice/WordChoicePage.h"

#include "foundation/AppDirInfoExtend.h"
#include "globals/AppGlobalInfos.h"
#include "media/SoundJournal.h"
#include "study/PageTest.h"
#include "study/StagedPage.h"
#include "support/TestSounds.h"

#include <QDir>

using wordchoice::WordChoicePage;
using wordchoice::WordRow;

namespace
{

/// A student's page of some words.
struct WordChoice : PageTest {
    // Runs before each test body, so the pages belong to a student.
    WordChoice()
    {
        auto user = std::make_unique<UserEntity>();
        user->userType = UserTypeEnum::Student;
        user->userId = "minjun";
        AppGlobalInfos::getInstance().setCurrentUser(std::move(user));
    }

    std::unique_ptr<WordChoicePage> open(const QStringList &texts, const wordchoice::WordChoiceSettings &settings = {})
    {
        auto words = std::make_shared<QList<WordEntity>>();
        for (const QString &text : texts)
            words->append({text, "뜻", {}, text + ".mp3"}); // a sound that is missing keeps nobody waiting
        const auto data = std::make_shared<WordStudyInfo>();
        data->setWordList(words);
        auto page = std::make_unique<WordChoicePage>(settings);
        page->setStudyStepEntity(data);
        page->setLearningStepHistory(history);
        // Watched from here on; the study itself is started by the test.
        follow(*page);
        return page;
    }
    /// The words with their marks in the record.
    QString recorded() const
    {
        QStringList marks;
        for (const auto &question : history->stepQuestions().values())
            marks.append(question->qId + dynamic_cast<const VocaStepQuestion &>(*question).selected);
        return marks.join(' ');
    }

    // Outlives the pages, which is what lets a second page find the records of the first.
    const std::shared_ptr<LearningStepHistory> history =
        StepRecords(StudyStepCodeEnum::VocaCheckUp).createStudyStepInfo({});
};

} // namespace

TEST_F(WordChoice, PlaysEachWordAndKeepsWhatTheStudentChose)
{
    const auto page = open({"cloud", "storm", "boots", "wet"});
    page->startStudy();
    ASSERT_TRUE(clock.advanceUntil([&] { return page->rows().first()->isHeard(); }));
    EXPECT_EQ(page->title(), "학습단어선택 (1/4)");
    page->toggle(page->rows().last()); // not heard yet
    EXPECT_EQ(page->title(), "학습단어선택 (1/4)");

    ASSERT_TRUE(clock.advanceUntil([&] { return page->isFinished(); }));
    // The words are ticked on the page, but the record says N until the choice is confirmed.
    EXPECT_EQ(recorded(), "cloudN stormN bootsN wetN");
    EXPECT_EQ(history->progressRate(), 100);
    // Hearing has ticked the four words, so toggling each once leaves none.
    for (WordRow *row : page->rows())
        page->toggle(row);
    page->next();
    EXPECT_EQ(notice(), "선택된 단어가 없습니다.");
    page->toggle(page->rows().at(1));
    page->next();
    // Half of the four words are wanted by default, which is two, and one is ticked.
    EXPECT_EQ(notice(), "1개의 단어를 더 선택해야 합니다");
    EXPECT_EQ(ends, 0);
    page->toggle(page->rows().at(3));
    page->next();
    EXPECT_EQ(ends, 1);
    EXPECT_EQ(recorded(), "cloudN stormY bootsN wetY");
    // Four words heard at the default 2 points make 8, whether they are chosen or not.
    EXPECT_EQ(history->kxPoint(), 8);
}

TEST_F(WordChoice, GoesOnWithTheFirstWordThatWasNotHeard)
{
    // Cloud is heard at 10 points and the later words at the default 2, so that the total shows
    // which setting paid for which word.
    auto page = open({"cloud", "storm", "boots"}, {.choiceCorrectKXPoint = 10});
    page->startStudy();
    ASSERT_TRUE(clock.advanceUntil([&] { return page->rows().first()->isHeard(); }));
    end(*page);

    // the list has changed meanwhile
    page = open({"rain", "cloud", "storm"});
    // Cloud has a record and counts as heard wherever it stands in the list. Only rain and storm
    // are still to come.
    EXPECT_EQ(page->title(), "학습단어선택 (1/3)");
    page->startStudy();
    ASSERT_TRUE(clock.advanceUntil([&] { return page->isFinished(); }));
    EXPECT_EQ(recorded(), "cloudN rainN stormN");
    page->retry();
    EXPECT_EQ(page->title(), "학습단어선택 (0/3)");
    EXPECT_FALSE(page->isFinished());
    ASSERT_TRUE(clock.advanceUntil([&] { return page->isFinished(); }));
    // 10 for cloud and 2 each for rain and storm make 14. The second hearing adds nothing and does
    // not lower cloud to 2.
    EXPECT_EQ(history->kxPoint(), 14) << "what is heard again keeps what it has earned";
}

TEST_F(WordChoice, WhoHearsHisChosenWordsAgainKeepsThem)
{
    QStringList words{"cloud", "storm", "boots"};
    // Takes the words by reference, so a word appended later is included. It uses EXPECT_TRUE
    // because ASSERT_TRUE returns without a value, which a lambda that returns a page cannot do.
    const auto hearAll = [&] {
        auto page = open(words);
        page->startStudy();
        EXPECT_TRUE(clock.advanceUntil([&] { return page->isFinished(); }));
        return page;
    };
    // The temporary page lives until the end of the statement, so it can still be ended properly.
    end(*hearAll());
    EXPECT_EQ(recorded(), "cloudN stormN bootsN") << "nothing was ever chosen";
    // Each word has a record, so this page plays the list from the start again.
    auto page = hearAll();
    page->toggle(page->rows().first());
    page->next();
    EXPECT_EQ(recorded(), "cloudN stormY bootsY");

    page = open(words);
    page->startStudy();
    ASSERT_TRUE(clock.advanceUntil([&] { return page->rows().at(1)->isHeard(); }));
    // Left halfway, so the ticks of this hearing are not taken over and the earlier choice stands.
    end(*page);
    EXPECT_EQ(recorded(), "cloudN stormY bootsY");
    words.append("rain");
    // A choice exists from before and the hearing is complete, so leaving writes the ticks. Cloud
    // was not played again and keeps its N.
    end(*hearAll());
    EXPECT_EQ(recorded(), "cloudN stormY bootsY rainY") << "only the new word was heard";
    end(*hearAll());
    EXPECT_EQ(recorded(), "cloudY stormY bootsY rainY") << "all are ticked now";
}

TEST_F(WordChoice, StopsWithThePageAndGoesOnWithIt)
{
    QDir().mkpath(AppDirInfoExtend::instance().dataStudyWords());
    // Both words get a real sound, so that the page can be stopped in the middle of one.
    for (const char *file : {"cloud.mp3", "storm.mp3"})
        QFile::copy(makeSound("word.mp3", 2000), AppGlobalInfos::getFullPathOfWord(file));
    const SoundJournal journal;
    const auto page = open({"cloud", "storm"});
    const auto isAnythingOpen = [] { return !PopupLayer::instance().popups().isEmpty(); };
    page->startStudy();
    clock.advance(2000); // into the first word
    ASSERT_EQ(journal.sounds().size(), 1);
    end(*page);
    clock.advance(10'000);
    // A word that was cut off has no record, and the next one must not begin after the end.
    EXPECT_EQ(recorded(), "");
    EXPECT_EQ(journal.sounds().size(), 1);

    // The same page is started again and begins with cloud, because nothing was recorded.
    page->startStudy();
    ASSERT_TRUE(clock.advanceUntil(isAnythingOpen));
    EXPECT_EQ(recorded(), "cloudN stormN");
    // The splash has to go with the page, and the finish that would have followed it must not come
    // later.
    end(*page); // within the splash
    EXPECT_FALSE(isAnythingOpen());
    clock.advance(10'000);
    EXPECT_FALSE(page->isFinished());
}

TEST_F(WordChoice, IsPlayedByItsRowsAndButtons)
{
    QStringList words;
    for (int i = 0; i < 20; ++i)
        words.append(QString::number(i));
    const auto page = open(words);
    StagedPage window(*page);
    const QQuickItem *list = window.item("scrollerWordList");
    // One row is 45 high, so row 3 at the top means a contentY of 135. The list is polled with
    // waitUntil() because the position need not be reached at once.
    const auto isAtRow = [&](int row) { return waitUntil([&] { return list->property("contentY") == row * 45; }); };
    page->startStudy();
    EXPECT_FALSE(window.shows("btnNext"));
    ASSERT_TRUE(clock.advanceUntil([&] { return page->rows().at(10)->isHeard(); }));
    // When the eleventh word is heard, the list has scrolled by three rows to keep up with it.
    EXPECT_TRUE(isAtRow(3));
    ASSERT_TRUE(clock.advanceUntil([&] { return page->isFinished(); }));
    window.pressIn("btnRetry");
    EXPECT_EQ(page->title(), "학습단어선택 (0/20)");
    EXPECT_FALSE(window.shows("btnNext"));
    EXPECT_TRUE(isAtRow(0));
    ASSERT_TRUE(clock.advanceUntil([&] { return page->rows().first()->isHeard(); }));
    // The first row was ticked by being heard, so one press takes the tick away. The other words
    // are more than enough for the way on.
    window.pressIn("wordRow");
    EXPECT_FALSE(page->rows().first()->isSelected());
    ASSERT_TRUE(clock.advanceUntil([&] { return page->isFinished(); }));
    window.pressIn("btnNext");
    EXPECT_EQ(ends, 1);
}

TEST_F(WordChoice, AsksForAsManyWordsAsTheHomeworkSays)
{
    LearningOptions homework(LearningOptionTypeEnums::HomeworkLearningOption);
    // Sets the same option over again and reads the settings afresh, so each call shows one text
    // alone.
    const auto rateOf = [&](const QString &rate) {
        homework.setOption(StudyStepCodeEnum::VocaCheckUp, "word_rate", rate);
        return wordchoice::WordChoiceSettings::of(homework).studyWordsSelectRate;
    };
    // Has to come before the first rateOf(), while the homework holds no rate yet.
    EXPECT_EQ(wordchoice::WordChoiceSettings::of(homework).studyWordsSelectRate, 0);
    EXPECT_EQ(rateOf("58"), 58);
    // The fraction is cut off, not rounded. A text that is no number gives 0 and a rate above 100
    // gives 100.
    EXPECT_EQ(rateOf("45.9"), 45);
    EXPECT_EQ(rateOf("many"), 0);
    EXPECT_EQ(rateOf("300"), 100);
    EXPECT_EQ(wordchoice::WordChoiceSettings::of(LearningOptions()).studyWordsSelectRate, 50);
}

TEST_F(WordChoice, WithoutWordsItOnlyLeadsOn)
{
    const auto page = open({});
    page->startStudy();
    // Even an empty list comes to its finish over the clock, and next() then asks for no choice.
    ASSERT_TRUE(clock.advanceUntil([&] { return page->isFinished(); }));
    page->next();
    EXPECT_EQ(ends, 1);
}
