#include "pages/wordquiz/WordTypingPage.h"

#include "records/TestStudy.h"
#include "study/PageTest.h"
#include "study/PageWindow.h"

using wordquiz::WordGameSettings;
using wordquiz::WordTypingPage;

namespace
{

struct WordTyping : PageTest {
    std::unique_ptr<WordTypingPage> start(const QStringList &words, const LearningOptions &options = LearningOptions())
    {
        study.giveWords(words);
        return restart(options);
    }
    std::unique_ptr<WordTypingPage> restart(const LearningOptions &options)
    {
        auto page = std::make_unique<WordTypingPage>(WordGameSettings::ofTyping(options));
        page->setLearningStepHistory(history());
        follow(*page);
        page->startStudy();
        return page;
    }
    bool waitFor(WordTypingPage &page, int number)
    {
        return clock.advanceUntil([&] { return page.isOpen() && page.number() == number; });
    }
    void skip(WordTypingPage &page)
    {
        ASSERT_TRUE(clock.advanceUntil([&] { return page.canGoOn(); }));
        page.nextWord();
    }
    static void typeWord(WordTypingPage &page)
    {
        for (int pass = 0; pass < 3; ++pass)
            page.typed(true);
    }
    std::shared_ptr<LearningStepHistory> history() const { return study.history("VOTP"); }
    QString recorded() const { return study.answers("VOTP"); }

    const TestStudy study{"MVOCA MVOTP/VOTP"};
    const LearningOptions homework{LearningOptionTypeEnums::HomeworkLearningOption};
};

const QStringList Weather{"cloud 구름", "storm 폭풍", "boots 장화"};

} // namespace

TEST_F(WordTyping, HasEachWordTypedThreeTimesWithFewerAndFewerLetters)
{
    auto page = start(Weather, homework);
    EXPECT_EQ(history()->maxKXPoint, 15);
    page->typed(true);
    EXPECT_EQ(page->blankRate(), 50);
    page->typed(true);
    EXPECT_EQ(page->blankRate(), 100);
    page->typed(true);
    page->typed(true); // too much
    EXPECT_EQ(recorded(), "cloudT5");
    ASSERT_TRUE(waitFor(*page, 2));
    EXPECT_EQ(page->blankRate(), 0);
    page->typed(true);
    page->typed(false);
    EXPECT_EQ(page->blankRate(), 50) << "the same once more";
    page->typed(true);
    page->typed(true);
    EXPECT_EQ(recorded(), "cloudT5 stormF-2") << "the mistake stands";
    end(*page); // while the word is still shown
    clock.advance(60'000);
    EXPECT_EQ(page->number(), 2);

    page = restart(homework);
    EXPECT_EQ(page->number(), 3);
    EXPECT_EQ(page->doneWords(), QStringList({"cloud", "storm"}));
    clock.advance(5000);
    EXPECT_FALSE(page->canGoOn() || page->canGoBack()) << "nothing is passed over in a homework";
    typeWord(*page);
    ASSERT_TRUE(clock.advanceUntil([&] { return page->isFinished(); }));
    EXPECT_EQ(history()->progressRate(), 100);
    page->nextStep();
    EXPECT_EQ(ends, 1);
}

TEST_F(WordTyping, InSelfStudyWordsArePassedOverAndRetryBeginsWithTheFirstPass)
{
    const auto page = start(Weather);
    skip(*page);
    page->nextWord(); // the same press, once more
    EXPECT_EQ(page->number(), 2);
    EXPECT_EQ(recorded(), "cloudF2");
    ASSERT_TRUE(clock.advanceUntil([&] { return page->canGoBack(); }));
    page->previousWord();
    EXPECT_EQ(page->doneWords(), QStringList("cloud"));
    skip(*page);
    skip(*page);
    page->typed(true);
    skip(*page);
    EXPECT_TRUE(page->isFinished());
    EXPECT_EQ(recorded(), "cloudF2 stormF2 bootsT5");
    page->retryStudy();
    EXPECT_EQ(page->number(), 1);
    EXPECT_EQ(page->blankRate(), 0);
    EXPECT_TRUE(page->doneWords().isEmpty());
    typeWord(*page);
    EXPECT_EQ(recorded(), "cloudF2 stormF2 bootsT5");
}

TEST_F(WordTyping, PutsTickedWordsIntoTheWordNote)
{
    const auto page = start(Weather);
    skip(*page);
    skip(*page);
    page->saveVoca();
    EXPECT_EQ(notice(), "알림/1개 이상의 단어를 선택해 주세요.");
    page->toggle("cloud");
    study->cacheLearningWord.addCacheLearningWord("cloud", "구름");
    page->saveVoca();
    EXPECT_EQ(notice(), "단어장에 추가하신 단어입니다./다시 선택해주세요.");
    page->toggle("storm");
    EXPECT_TRUE(page->property("isCheckAll").toBool());
    page->saveVoca();
    EXPECT_EQ(notice(), "단어 추가 완료/1 개의 단어를 추가하였습니다.") << "only what is newly ticked";
    page->toggleAll();
    EXPECT_EQ(page->property("tickedWords").toStringList(), QStringList());
    page->toggleAll();
    EXPECT_EQ(page->property("tickedWords").toStringList(), QStringList({"cloud", "storm"}));
    AppGlobalInfos::getInstance().setCurrentUser(std::make_unique<UserEntity>());
    page->saveVoca();
    EXPECT_EQ(notice(), "알림/학생들만 사용할 수 있는 기능 입니다.");
}

TEST_F(WordTyping, ShowsTheWordAfterAWrongLetter)
{
    const auto page = start(Weather);
    PageWindow window(*page);
    window.picture();
    window.touch(0, 560, 350); // behind the word
    window.lift(0, 560, 350);
    window.type("cx");
    EXPECT_TRUE(window.shows("txtHint"));
    clock.advance(500);
    EXPECT_FALSE(window.shows("txtHint"));
    window.type("oud");
    window.key(Qt::Key_Return, "\r");
    EXPECT_EQ(recorded(), "cloudF0");
    for (int pass = 0; pass < 3; ++pass) {
        window.type("cloud");
        window.key(Qt::Key_Return, "\r");
    }
    EXPECT_FALSE(page->isOpen());
    ASSERT_TRUE(waitFor(*page, 2));
    window.pressIn("knownWord");
    EXPECT_EQ(page->property("tickedWords").toStringList(), QStringList("cloud"));
}

TEST_F(WordTyping, ShowsAllBlanksOfALongWordOfNarrowLetters)
{
    const auto page = start({"multiplication 곱셈"});
    PageWindow window(*page);
    page->typed(true);
    page->typed(true);
    const auto *word = window.item("typingTextArea")->property("textArea").value<QQuickItem *>();
    EXPECT_EQ(word->property("lineCount"), 1);
}
