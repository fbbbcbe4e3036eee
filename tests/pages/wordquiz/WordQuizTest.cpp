/*
 * Checks the quiz that asks for the meaning of English words or for the English of meanings.
 * start() gives the study its words and opens a page; restart() opens another on the same words
 * and records. Answers are given by position, as typed text, or by presses and keys in a window. A
 * first answer goes into the record and stays there, while wrong words are asked again in further
 * rounds until none is left. The tests compare records, marks and messages as the test clock moves
 * the page on.
 */
#include "pages/wordquiz/WordEngKorQuizPage.h"

#include "foundation/Const.h"
#include "globals/MessageManager.h"
#include "records/TestStudy.h"
#include "study/PageTest.h"
#include "study/PageWindow.h"

#include <QTemporaryFile>

using wordquiz::WordEngKorQuizPage;
using wordquiz::WordGameSettings;
using enum wordquiz::WordEngKorQuizPage::WordStudyType;

namespace
{

struct WordQuiz : PageTest {
    /// Each word with its meaning: "cloud 구름".
    std::unique_ptr<WordEngKorQuizPage> start(const QStringList &words, WordEngKorQuizPage::WordStudyType type = engkor)
    {
        study.giveWords(words);
        return restart(type);
    }
    // Leaves words and records as they are, so a test can end a page and see how the next one
    // takes up its work.
    std::unique_ptr<WordEngKorQuizPage> restart(WordEngKorQuizPage::WordStudyType type = engkor)
    {
        auto page = std::make_unique<WordEngKorQuizPage>(WordGameSettings::ofQuiz(homework), type);
        page->setLearningStepHistory(history());
        // Comes before startStudy(), which ends the step at once when there are no words.
        follow(*page);
        page->startStudy();
        return page;
    }
    bool waitFor(WordEngKorQuizPage &page, int number)
    {
        // The number alone would not do, because the page must also be taking answers again.
        return clock.advanceUntil([&] { return page.isOpen() && page.number() == number; });
    }
    static int right(const WordEngKorQuizPage &page)
    {
        // The choices are in the other language than the question: meanings for an English word,
        // English words for a meaning. The index counts from 0.
        return int(page.choices().indexOf(page.isEngKor() ? page.koreaWord() : page.englishWord()));
    }
    static void answer(WordEngKorQuizPage &page, bool isRight)
    {
        // Goes round at the end: with three choices and the right one at 2, the wrong one is 0.
        page.choose(isRight ? right(page) : (right(page) + 1) % int(page.choices().size()));
    }
    static void type(WordEngKorQuizPage &page, const QString &text)
    {
        // Sets the text directly and so passes by whatever the keys let through; the window test
        // covers the keys.
        page.setProperty("typed", text);
        page.enter();
    }
    std::shared_ptr<LearningStepHistory> history() const { return study.history("VOEK"); }
    QString recorded() const { return study.answers("VOEK"); }
    QString selection(const QString &word) const
    {
        // The word must have a record, since the result is dereferenced and cast to a reference.
        return dynamic_cast<const VocaStepQuestion &>(*history()->getStepQuestion(word)).userSelect;
    }

    const TestStudy study{"MVC MVCCU/VCCU MVOEK/VOEK"};
    LearningOptions homework{LearningOptionTypeEnums::HomeworkLearningOption};
};

const QStringList Weather{"cloud 구름", "storm 폭풍", "boots 장화", "wet 젖은", "rain 비"};

} // namespace

TEST_F(WordQuiz, AsksAgainWhatWasWrongUntilNothingIs)
{
    const auto page = start(Weather.first(3));
    // Three words at 5 points make 15. A wrong answer or lapsed time is recorded as -1.
    EXPECT_EQ(history()->maxKXPoint, 15);
    EXPECT_EQ(page->choices().size(), 3);
    answer(*page, true);
    page->choose(0); // it is answered
    ASSERT_TRUE(waitFor(*page, 2));
    answer(*page, false);
    EXPECT_TRUE(page->property("isSolutionShown").toBool());
    ASSERT_TRUE(waitFor(*page, 3));
    ASSERT_TRUE(clock.advanceUntil([&] { return !page->isOpen(); })) << "the time runs out";
    EXPECT_EQ(recorded(), "cloudT5 stormF-1 bootsF-1");
    EXPECT_EQ(page->marks().count("X"), 2);
    // The place is looked up by word, because the listed order need not be the order of asking.
    EXPECT_EQ(page->marks().at(page->listedWords().indexOf("cloud")), "O");
    clock.advance(500);
    EXPECT_EQ(notice(), "2문항을 틀렸네요.\n틀린 문항을 다시 풀어 보세요.");

    // The second round has only storm and boots, counts from 1 again and begins with empty marks.
    ASSERT_TRUE(waitFor(*page, 1));
    EXPECT_EQ(page->wordCount(), 2);
    EXPECT_EQ(page->englishWord(), "storm");
    EXPECT_EQ(page->marks().count(""), 2);
    answer(*page, true);
    ASSERT_TRUE(waitFor(*page, 2));
    answer(*page, true);
    ASSERT_TRUE(clock.advanceUntil([&] { return page->isFinished(); }));
    EXPECT_EQ(recorded(), "cloudT5 stormF-1 bootsF-1") << "the first answers stand";
    page->enter();
    // Starts over with the three words, not just those that were wrong, and takes back the finish,
    // so nextStep() must not end the step.
    page->retryStudy();
    EXPECT_EQ(page->wordCount(), 3);
    EXPECT_FALSE(page->isFinished());
    page->nextStep();
    EXPECT_EQ(ends, 0) << "not before it is finished again";
    end(*page);
    clock.advance(60'000);
    EXPECT_EQ(page->number(), 1);
    EXPECT_EQ(notice(), "");
}

TEST_F(WordQuiz, GoesOnWithTheWordsThatHaveNoRecordAndAsksAgainWhatWasWrongBefore)
{
    auto page = start(Weather);
    answer(*page, false);
    ASSERT_TRUE(waitFor(*page, 2));
    answer(*page, true);
    end(*page);
    // Of the four words now selected, storm and cloud have records: progress is 50 and the next
    // question is number 3. Boots is no longer asked.
    study.selectWords({"rain", "storm", "cloud", "wet"});
    page = restart();
    EXPECT_EQ(history()->progressRate(), 50);
    EXPECT_EQ(page->number(), 3);
    EXPECT_EQ(page->englishWord(), "rain");
    EXPECT_EQ(page->marks().count("O"), 1);
    EXPECT_EQ(page->marks().at(page->listedWords().indexOf("cloud")), "X");
    answer(*page, false);
    ASSERT_TRUE(waitFor(*page, 4));
    answer(*page, true);
    clock.advance(500);
    // The two are cloud, wrong on the page before, and rain, wrong on this one. Each word has a
    // record by then, so progress is already 100 while the repetition is still to come.
    EXPECT_TRUE(notice().startsWith("2문항"));
    EXPECT_EQ(page->englishWord(), "cloud");
    EXPECT_EQ(history()->progressRate(), 100);
    end(*page);

    // With a complete record the quiz begins anew with the four words and blank marks.
    page = restart();
    EXPECT_EQ(page->number(), 1);
    EXPECT_EQ(page->marks().count(""), 4);
}

TEST_F(WordQuiz, AsksAgainWhereARecordLacksItsAnswer)
{
    // A record without an answer counts as asked and wrong: the page goes on with number 2 and
    // marks cloud with X.
    history()->addStepQuestion(history()->createStepQuestion("cloud"));
    const auto page = start(Weather);
    EXPECT_EQ(page->number(), 2);
    EXPECT_EQ(page->marks().count("X"), 1);
}

TEST_F(WordQuiz, TakesTypedAnswersOfBothLanguages)
{
    auto page = start(Weather);
    page->enter();
    EXPECT_EQ(notice(), "/내용을 입력하세요.");
    EXPECT_TRUE(page->isOpen());
    type(*page, " 구름 ");
    // Spaces around the text do not matter. A text that matches a choice is saved with that
    // choice's index, counted from 0, while "바람" below matches none and is saved bare.
    EXPECT_EQ(selection("cloud"), QString::number(right(*page)) + ". 구름");
    type(*page, "폭풍"); // between two questions
    ASSERT_TRUE(waitFor(*page, 2));
    EXPECT_EQ(page->property("typed"), "");
    type(*page, "바람");
    ASSERT_TRUE(waitFor(*page, 3));
    // Text that was never entered is not judged when the time runs out; the record gets "-" in its
    // place.
    page->setProperty("typed", "아주 길고 길고 길고 길고 길고 긴 장화");
    ASSERT_TRUE(clock.advanceUntil([&] { return !page->isOpen(); }));
    EXPECT_EQ(recorded(), "cloudT5 stormF-1 bootsF-1");
    EXPECT_EQ(selection("storm"), "바람");
    EXPECT_EQ(selection("boots"), "-");
    end(*page);

    study.selectWords({"rain"});
    page = restart(koreng);
    type(*page, "Rain");
    // Had "Rain" matched the choice, a number would stand before it.
    EXPECT_EQ(selection("rain"), "Rain") << "capitals count";
}

TEST_F(WordQuiz, AnotherWordOfTheSameMeaningIsRightInBothDirections)
{
    study.giveWords({"big 큰", "large 큰"});
    for (const auto type : {engkor, koreng}) {
        // Without this, the record of the first direction would make the next page go on with the
        // second word.
        history()->clearStepQuestion();
        answer(*restart(type), false); // the other one
        EXPECT_EQ(recorded(), "bigT5");
    }
}

TEST_F(WordQuiz, WithoutWordsTheStepEndsAtOnce)
{
    start({});
    // The end was already noticed during start(), without any time passing.
    EXPECT_EQ(ends, 1);
    EXPECT_EQ(history()->selectedQuestCount, 0);
}

TEST_F(WordQuiz, IsPlayedByPressesAndKeys)
{
    const auto page = start({"cloud 구름", "jack-o’-lantern 호박등"}, koreng);
    PageWindow window(*page);
    window.picture();
    // The items are numbered from 1, the index from 0.
    window.pressIn("example" + QString::number(right(*page) + 1));
    EXPECT_EQ(recorded(), "cloudT5");
    window.type("j"); // too soon
    ASSERT_TRUE(waitFor(*page, 2));
    // The message for an empty answer shows that the early "j" was not kept.
    window.key(Qt::Key_Return, "\r");
    EXPECT_NE(notice(), "");
    // The Korean letter is dropped while an English answer is typed, and the straight apostrophe
    // is accepted for the curved one in the word.
    window.type("호jack-o'-lantern"); // only what the answer may be made of
    window.key(Qt::Key_Return, "\r");
    EXPECT_EQ(recorded(), "cloudT5 jack-o’-lanternT5");
}

TEST_F(WordQuiz, ChildrenHearWhatTheMessageTableNamesForTheGame)
{
    Const::levelCodeEnum = LevelCodeEnums::Elementary;
    WordEngKorQuizPage page(WordGameSettings::ofQuiz(homework), engkor);
    page.setStepCode("VOEK");
    // Checks that the sound to be played is also the one listed for download, then returns its
    // file name.
    const auto direction = [&page] {
        const QString path = page.information()->soundUrl;
        EXPECT_EQ(path, page.downloadImagesInfo().get("direction_sound").value(0).LOCAL_PATH);
        return QFileInfo(path).fileName();
    };
    EXPECT_EQ(direction(), "voca_step.mp3");

    QTemporaryFile table;
    ASSERT_TRUE(table.open());
    table.write("<messages><physicalstep stepcode='VOEK'><desc code='QuizSound'>"
                "<text levelcode='ELE' lang='KOR' str='game.mp3'/></desc></physicalstep></messages>");
    // Closing writes the text out before it is read by name. The file itself stays until the
    // object is destroyed.
    table.close();
    MessageManager::instance().loadMessageXML(table.fileName());
    // The same page gives the new name, so the table is consulted at each call and not just when
    // the page is made.
    EXPECT_EQ(direction(), "game.mp3");
}
