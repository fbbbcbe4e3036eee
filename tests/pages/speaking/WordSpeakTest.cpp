/*
 * Plays a learner who says the words of a list three times each, and checks the levels, points and
 * status left in the history. A word is prompted, the attempt is submitted, and the server of the
 * base fixture judges it by the score set just before. The words are given to the study before a
 * page is opened, because opening starts the step and a step without words ends at once. Pages
 * opened in one test share the history, so a later one begins at the first word not yet done.
 */
#include "pages/speaking/SpeakingTest.h"
#include "pages/speaking/WordSpeakMobilePage.h"
#include "records/StepAnswers.h"
#include "records/TestStudy.h"
#include "study/PageWindow.h"

using speaking::WordSpeakMobilePage;
using speaking::WordSpeakSettings;

namespace
{

struct WordSpeakTest : SpeakingTest {
    std::unique_ptr<WordSpeakMobilePage> open(const QString &retries = {})
    {
        LearningOptions homework(LearningOptionTypeEnums::HomeworkLearningOption);
        homework.addOptions("VCSP", {});
        // Without a value the option stays unset, and the page then sends a low result back once.
        if (!retries.isEmpty())
            homework.setOption(StudyStepCodeEnum::VocaSpeak, "speaking_retry_cnt", retries);
        auto page = std::make_unique<WordSpeakMobilePage>(WordSpeakSettings::of(homework));
        page->setStepCode("VCSP");
        page->setLearningStepHistory(study.history("VCSP"));
        follow(*page);
        page->startStudy();
        return page;
    }
    /// The learner says what is asked, so well.
    void say(WordSpeakMobilePage &page, int score)
    {
        this->score = score;
        ASSERT_TRUE(clock.advanceUntil([&] { return page.phase() == WordSpeakMobilePage::Speaking; }));
        page.attempt()->submit();
        // Speaking lasts until the verdict is there, so levels and records can be read as soon as
        // this returns, also when the result was too low to count.
        ASSERT_TRUE(clock.advanceUntil([&] { return page.phase() != WordSpeakMobilePage::Speaking; }));
    }
    void sayWord(WordSpeakMobilePage &page, int score)
    {
        for (int prompt = 0; prompt < 3; ++prompt)
            say(page, score);
    }
    /// Each word with its points, those of retries, its status and its three levels.
    QString recorded() const
    {
        QStringList records;
        for (const auto &question : study.history("VCSP")->stepQuestions().values()) {
            const auto *answer = dynamic_cast<const VocaUserAnswer *>(question->firstAnswer());
            records.append(QStringLiteral("%1 %2 %3 %4 %5,%6,%7")
                               .arg(question->qId)
                               .arg(answer->kxLearingPoint())
                               .arg(answer->retryKXpoint())
                               .arg(answer->studyStatus, answer->oneEntry, answer->twoEntry, answer->threeEntry));
        }
        return records.join('\n');
    }

    const TestStudy study{"MVC MVCSP/VCSP"};
};

const QStringList Weather{"cloud 구름", "storm 폭풍", "boots 장화"};

} // namespace

TEST_F(WordSpeakTest, EachWordIsSaidThreeTimesAndAHomeworkGoesOnWhereItWasLeft)
{
    study.giveWords(Weather);
    auto page = open();
    EXPECT_EQ(study.history("VCSP")->maxKXPoint, 72);
    say(*page, 46);
    say(*page, 55);
    say(*page, 66);
    // The figures fit 4 points for Good, 6 for Great and 8 for Excellent: 4 + 4 + 8 = 16 here, 3 *
    // 6 = 18 for boots below, and 3 * 3 * 8 = 72 as the maximum.
    EXPECT_EQ(recorded(), "cloud 16 0 4 Good,Good,Excellent") << "before the next word is asked";
    EXPECT_EQ(page->spokenWords().last()->level, 4);
    // This leaves "storm" begun but not done. Nothing more may be recorded after the end, so three
    // sayings of "cloud" and this one make four.
    say(*page, 66);
    end(*page);
    clock.advance(10'000);
    EXPECT_EQ(judged.size(), 4);

    page = open();
    EXPECT_EQ(page->englishWord(), "storm");
    // The saying before the break is lost: all three are due again, and the six sayings here just
    // suffice for two words.
    sayWord(*page, 60);
    sayWord(*page, 60);
    ASSERT_TRUE(clock.advanceUntil([&] { return page->phase() == WordSpeakMobilePage::Finished; }));
    EXPECT_EQ(study.history("VCSP")->progressRate(), 100);

    page->studyTickedWords();
    EXPECT_EQ(notice(), "재학습할 단어를 선택해야 합니다.");
    page->toggle(page->spokenWords().last());
    page->studyTickedWords();
    EXPECT_EQ(page->englishWord(), "boots");
    sayWord(*page, 66);
    ASSERT_TRUE(clock.advanceUntil([&] { return page->phase() == WordSpeakMobilePage::Finished; }));
    // Three times Excellent brings 12 retry points, half of the 24 of a first study, while the 18
    // points, the status and the levels stay as first recorded.
    EXPECT_EQ(recorded().section('\n', 2), "boots 18 12 3 Great,Great,Great") << "only retry points are added";
    page->studyAllWords();
    EXPECT_EQ(page->englishWord(), "cloud");
    // In the midst of a repeated study this has no effect.
    page->nextStudy();
    EXPECT_EQ(ends, 0);
}

TEST_F(WordSpeakTest, LowResultsAreSaidAgainOnlySoOften)
{
    study.giveWords(Weather);
    auto page = open();
    // Gives one character for each saying: the level when it counted, a dash when it was sent
    // back. Levels grow by one just when a result counts, which is how the two are told apart.
    const auto sayAll = [&](const QList<int> &scores) {
        QString done;
        for (const int score : scores) {
            const qsizetype before = page->levels().size();
            say(*page, score);
            done += page->levels().size() > before ? QString::number(page->levels().last()) : "-";
        }
        return done;
    };
    // 36 is enough for level 1, 35 is sent back, and 25 then counts as level 0 because the retry
    // is used up.
    EXPECT_EQ(sayAll({36, 35, 25}), "1-0") << "the second low one counts";
    end(*page);
    page = open("-1");
    EXPECT_EQ(sayAll({10, 10}), "00");
}

TEST_F(WordSpeakTest, WhatCannotBeJudgedIsSaidAgain)
{
    study.giveWords(Weather);
    const auto page = open();
    say(*page, 70);
    // The microphone goes before the second prompt records, so that attempt fails without adding a
    // level.
    setMicrophone(false);
    QString told;
    ASSERT_TRUE(clock.advanceUntil([&] { return !(told = notice()).isEmpty(); }));
    EXPECT_EQ(told, "음성 인식이 제대로 되지 않았습니다.\n단어를 정확하게 다시 말해보세요");
    setMicrophone(true);
    say(*page, 70);
    EXPECT_EQ(page->levels().size(), 2);
}

TEST_F(WordSpeakTest, WithoutWordsTheStepEndsAtOnce)
{
    open();
    EXPECT_EQ(ends, 1);
    EXPECT_EQ(study.history("VCSP")->selectedQuestCount, 0);
}

TEST_F(WordSpeakTest, AKeyShowsTheScores)
{
    study.giveWords(Weather);
    // The window is declared after both pages and so is destroyed before them; neither may go
    // while it still shows one.
    const auto former = open();
    const auto page = open();
    PageWindow window(*former); // has the keys first
    window.show(page.get());
    window.key(Qt::Key_F8);
    EXPECT_TRUE(window.root().childItems().first()->property("showsScores").toBool());
}
