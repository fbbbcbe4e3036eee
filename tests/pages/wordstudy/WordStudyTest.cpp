#include "pages/wordstudy/WordStudyPage.h"

#include "records/TestStudy.h"
#include "study/PageTest.h"
#include "study/PageWindow.h"

using wordstudy::Card;
using wordstudy::WordStudyPage;
using wordstudy::WordStudySettings;

namespace
{

/// A student's page of the words of his contents.
struct WordStudy : PageTest {
    WordStudy() { homework.addOptions("VCMS", {}); }

    /// Each word with its meaning: "cloud 구름".
    std::unique_ptr<WordStudyPage> open(const QStringList &words, const WordStudySettings &settings = {})
    {
        study.giveWords(words);
        return reopen(settings);
    }
    std::unique_ptr<WordStudyPage> reopen(const WordStudySettings &settings = {})
    {
        auto page = std::make_unique<WordStudyPage>(settings);
        page->setLearningStepHistory(study.history("VCMS"));
        follow(*page);
        return page;
    }
    void waitFor(WordStudyPage &page)
    {
        ASSERT_TRUE(clock.advanceUntil([&] { return !page.isBlocked(); }));
    }
    void chooseMeaning(WordStudyPage &page, bool isRight = true)
    {
        const qsizetype right = page.choices().indexOf(page.koreaWord());
        page.choose(int(isRight ? right : (right + 1) % page.choices().size()));
        waitFor(page);
    }
    /// Types the letters of one round.
    static void spellRound(WordStudyPage &page)
    {
        SpellingQuestion &question = *page.blankQuestion();
        const QString word = page.englishWord();
        for (qsizetype blanks = question.question().count('_'); blanks > 0; --blanks)
            page.pressKey(0, word.at(question.question().indexOf('_')), false);
    }
    void spell(WordStudyPage &page)
    {
        spellRound(page);
        spellRound(page);
        waitFor(page);
    }
    QString recorded() const { return study.answers("VCMS"); }

    const TestStudy study{"MVC MVCCU/VCCU MVCMS/VCMS"};
    LearningOptions homework{LearningOptionTypeEnums::HomeworkLearningOption};
};

const QStringList Weather{"cloud 구름", "storm 폭풍", "boots 장화", "wet 젖은", "rain 비"};

} // namespace

TEST_F(WordStudy, CountsMistakesOfAHomeworkAndStudiesUnknownWordsAgain)
{
    study.selectWords({"storm", "cloud", "rain"});
    const auto page = open(Weather, WordStudySettings::of(homework));
    EXPECT_EQ(study.history("VCMS")->maxKXPoint, 60);
    page->startStudy();
    chooseMeaning(*page);
    spell(*page);
    EXPECT_EQ(recorded(), "stormT10");

    chooseMeaning(*page, false);
    chooseMeaning(*page);
    spell(*page);
    EXPECT_EQ(recorded(), "stormT10 cloudF8");

    chooseMeaning(*page);
    spellRound(*page);
    clock.advance(31'000); // the time is over, and both rounds begin anew
    spellRound(*page);
    EXPECT_FALSE(page->isBlocked());
    spellRound(*page);
    ASSERT_TRUE(clock.advanceUntil([&] { return page->step() == WordStudyPage::Result; }));
    EXPECT_EQ(recorded(), "stormT10 cloudF8 rainF8");
    EXPECT_EQ(study.history("VCMS")->progressRate(), 100);
    EXPECT_EQ(page->yesWords(), QStringList({"storm", "rain"}));
    EXPECT_EQ(page->noWords(), QStringList("cloud"));

    page->studyUnknownWords();
    EXPECT_EQ(page->wordCount(), 1);
    chooseMeaning(*page);
    spell(*page);
    EXPECT_EQ(recorded(), "stormT10 cloudF12 rainF8");
    EXPECT_EQ(page->yesWords(), QStringList({"storm", "rain", "cloud"}));
    page->studyUnknownWords();
    EXPECT_EQ(PopupLayer::instance().popups().last()->property("topText"), "단어를 전부 외우셨습니다.");
    PopupLayer::instance().popups().last()->close();
    EXPECT_EQ(page->step(), WordStudyPage::Result);
    page->nextStage();
    EXPECT_EQ(ends, 1);
}

TEST_F(WordStudy, GoesOnWithWordsThatHaveNoRecord)
{
    study.selectWords({"cloud", "storm", "boots"});
    auto page = open(Weather, WordStudySettings::of(homework));
    page->startStudy();
    chooseMeaning(*page);
    spell(*page);
    chooseMeaning(*page, false);
    chooseMeaning(*page);
    spellRound(*page);
    spellRound(*page);
    end(*page); // while the word is still shown

    study.selectWords({"wet", "storm", "cloud"});
    page = reopen(WordStudySettings::of(homework));
    EXPECT_EQ(study.history("VCMS")->progressRate(), 200.0 / 3);
    page->startStudy();
    EXPECT_EQ(page->englishWord(), "wet");
    EXPECT_EQ(page->number(), 3);
    EXPECT_EQ(page->yesWords(), QStringList("cloud"));
    EXPECT_EQ(page->noWords(), QStringList("storm"));
    chooseMeaning(*page);
    spell(*page);
    EXPECT_EQ(page->step(), WordStudyPage::Result);

    page = reopen();
    page->startStudy();
    EXPECT_EQ(page->number(), 1);
    EXPECT_TRUE(page->yesWords().isEmpty());
}

TEST_F(WordStudy, TurnsTheQuestionAwayAfterTooManyMistakes)
{
    const auto page = open(Weather);
    page->startStudy();
    for (int i = 0; i < 3; ++i) {
        EXPECT_FALSE(page->isBlocked());
        const qsizetype wrong = page->choices().indexOf(page->koreaWord()) == 2 ? 1 : 2;
        page->choose(int(wrong));
        EXPECT_NE(page->choices().at(wrong), page->koreaWord()) << "not where it was just pressed";
    }
    EXPECT_TRUE(page->isBlocked());
    clock.advance(1000);
    EXPECT_EQ(page->meaningCard()->face(), Card::Penalty);
    page->choose(int(page->choices().indexOf(page->koreaWord())));
    EXPECT_EQ(page->found(), -1);
    waitFor(*page);
    EXPECT_EQ(page->meaningCard()->face(), Card::Choices);

    chooseMeaning(*page);
    spellRound(*page);
    for (const char *key : {"?", "?", "", "?"})
        page->pressKey(0, key, false);
    clock.advance(1000);
    EXPECT_EQ(page->wordCard()->face(), Card::EnglishHint);
    EXPECT_EQ(page->spellingCard()->face(), Card::Penalty);
    waitFor(*page);
    spellRound(*page); // the finished round still counts
    EXPECT_EQ(recorded(), "cloudF4");
}

TEST_F(WordStudy, LetsWordsBeTyped)
{
    const auto page = open(Weather);
    page->startStudy();
    page->setStudyCase("Typing");
    page->typed(true); // not now
    chooseMeaning(*page);
    EXPECT_TRUE(page->isTyping());
    EXPECT_EQ(page->txtBlankRate(), 0);
    page->typed(true);
    page->typed(false);
    EXPECT_EQ(page->txtBlankRate(), 50);
    page->typed(true);
    EXPECT_EQ(page->txtBlankRate(), 100);
    page->typed(true);
    EXPECT_EQ(recorded(), "cloudF4");
    EXPECT_EQ(page->noWords(), QStringList("cloud"));

    waitFor(*page);
    chooseMeaning(*page);
    page->typed(false); // the second one, though of another word
    EXPECT_TRUE(page->isBlocked());
    waitFor(*page);
    page->setStudyCase("Click");
    spell(*page);
    EXPECT_EQ(recorded(), "cloudF4 stormF4");
}

TEST_F(WordStudy, LetsWordsBePassedOver)
{
    const auto page = open({"cloud 구름", "storm 폭풍"});
    page->startStudy();
    EXPECT_FALSE(page->canGoBack());
    page->nextWord();
    EXPECT_EQ(recorded(), "cloudF0");
    EXPECT_FALSE(page->canGoOn()) << "the last word";
    page->previousWord();
    page->nextWord();
    EXPECT_EQ(page->noWords(), QStringList("cloud"));
    chooseMeaning(*page);
    page->nextWord();
    EXPECT_EQ(page->step(), WordStudyPage::Result);
    EXPECT_EQ(recorded(), "cloudF0 stormF0");

    page->studyUnknownWords();
    page->nextWord();
    chooseMeaning(*page);
    page->nextWord();
    EXPECT_EQ(page->noWords(), QStringList({"cloud", "storm"})) << "still not known";
    EXPECT_EQ(recorded(), "cloudF0 stormF0");
}

TEST_F(WordStudy, StopsWithThePageAndGoesOnWithIt)
{
    const auto page = open({"cloud 구름", "storm 폭풍"});
    page->startStudy();
    page->choose(int(page->choices().indexOf(page->koreaWord())));
    clock.advance(100); // the card turns
    end(*page);
    clock.advance(100'000);
    EXPECT_EQ(page->step(), WordStudyPage::Word);
    page->choose(0);
    EXPECT_EQ(page->found(), page->choices().indexOf(page->koreaWord()));
    page->startStudy();
    chooseMeaning(*page);
    spell(*page);
    chooseMeaning(*page);
    spellRound(*page);
    spellRound(*page);
    ASSERT_TRUE(clock.advanceUntil([] { return !PopupLayer::instance().popups().isEmpty(); }));
    end(*page); // within the splash
    EXPECT_TRUE(PopupLayer::instance().popups().isEmpty());
    page->nextStage();
    EXPECT_EQ(ends, 0);
}

TEST_F(WordStudy, HasTheTimeThatIsGiven)
{
    const auto limitOf = [&](const QString &limit) {
        homework.setOption(StudyStepCodeEnum::VocaMeanNSpelling, "limit_time", limit);
        return WordStudySettings::of(homework).limitTime;
    };
    EXPECT_EQ(limitOf("45"), 45);
    EXPECT_EQ(limitOf("-1"), -1);
    for (const char *none : {"soon", "0", "-5", ""})
        EXPECT_EQ(limitOf(none), 30) << none;

    const auto page = open(Weather);
    page->startStudy();
    page->setLimitTime(-1);
    EXPECT_EQ(page->countDown()->text(), "30");
    clock.advance(31'000);
    EXPECT_EQ(page->countDown()->text(), "∞");
    chooseMeaning(*page);
    page->setLimitTime(10);
    clock.advance(1'000'000);
    spell(*page);
    EXPECT_EQ(page->countDown()->text(), "10");
}

TEST_F(WordStudy, AcceptsWhateverMeansTheSame)
{
    const auto page = open({"big 큰", "large 큰"});
    page->startStudy();
    page->choose(1);
    waitFor(*page);
    EXPECT_EQ(page->step(), WordStudyPage::Spell);
}

TEST_F(WordStudy, WithoutWordsItOnlyLeadsOn)
{
    const auto page = open({});
    page->startStudy();
    page->nextStage();
    EXPECT_EQ(ends, 1);
}

TEST_F(WordStudy, AnOpenListCoversNoOtherWord)
{
    const auto page = open(Weather);
    PageWindow window(*page);
    page->startStudy();
    for (const char *picker : {"controlLimitTime", "pcbSpellTypeStudyCase"}) {
        window.pressIn(picker);
        EXPECT_TRUE(window.item(picker)->property("isSpread").toBool());
        page->nextWord();
        EXPECT_FALSE(window.item(picker)->property("isSpread").toBool()) << picker;
    }
    window.pressIn("controlLimitTime");
    chooseMeaning(*page);
    EXPECT_FALSE(window.item("controlLimitTime")->property("isSpread").toBool()) << "nor the spelling of the same one";
}

TEST_F(WordStudy, AnOpenListStaysUntilTheLearnerAnswersOrTheNextWordComes)
{
    const auto page = open(Weather);
    PageWindow window(*page);
    page->startStudy();
    const auto isOpen = [&] { return window.item("controlLimitTime")->property("isSpread").toBool(); };
    window.pressIn("controlLimitTime");
    clock.advance(31'000);
    EXPECT_TRUE(isOpen()) << "the time is over";
    chooseMeaning(*page, false);
    EXPECT_FALSE(isOpen());

    page->choose(int(page->choices().indexOf(page->koreaWord())));
    window.pressIn("controlLimitTime");
    waitFor(*page);
    EXPECT_TRUE(isOpen()) << "opened while the cards turned";
    spellRound(*page);
    spellRound(*page);
    EXPECT_FALSE(isOpen());
    window.pressIn("controlLimitTime");
    EXPECT_TRUE(isOpen());
    waitFor(*page);
    EXPECT_FALSE(isOpen()) << "for another word";
}

TEST_F(WordStudy, LongMeaningsToChooseFromAreShownToTheirEnd)
{
    const auto page = open({"cloud 구름", "storm 폭풍", "wet 젖은",
        "feat 오랫동안 노력하여 마침내 이루어 낸 훌륭한 일, 재주나 솜씨, 여러 해 동안 갈고닦은 교양이나 기예를 두루 "
        "이르는 말"});
    PageWindow window(*page);
    page->startStudy();
    int cut = 0;
    std::function<void(const QQuickItem &)> count = [&](const QQuickItem &item) {
        cut += item.isVisible() && item.property("truncated").toBool();
        for (const QQuickItem *child : item.childItems())
            count(*child);
    };
    count(*window.item("groupWord2"));
    EXPECT_EQ(cut, 0);
}

TEST_F(WordStudy, IsPlayedByItsTilesAndKeys)
{
    const auto page = open(Weather);
    PageWindow window(*page);
    page->startStudy();
    const int right = int(page->choices().indexOf(page->koreaWord()));
    window.key(Qt::Key(Qt::Key_1 + right), QString::number(right + 1));
    EXPECT_EQ(page->found(), right);
    waitFor(*page);
    const auto spellsByKeys = [&] {
        const QString question = page->blankQuestion()->question();
        window.type(page->englishWord().at(question.indexOf('_')));
        return page->blankQuestion()->question().count('_') == question.count('_') - 1;
    };
    EXPECT_TRUE(spellsByKeys());
    page->setStudyCase("Typing");
    page->setStudyCase("Click");
    EXPECT_TRUE(spellsByKeys()) << "the field that has gone takes no keys";

    page->setStudyCase("Typing");
    for (const int rate : {0, 50, 100}) {
        EXPECT_EQ(page->txtBlankRate(), rate);
        window.type("cloud");
        window.key(Qt::Key_Return, "\r");
    }
    EXPECT_EQ(recorded(), "cloudF4");
    waitFor(*page);
    EXPECT_EQ(page->englishWord(), "storm");
    EXPECT_TRUE(waitUntil([&] { // the card may still turn on the screen
        window.pressIn("choice");
        return page->found() == 0 || page->noWords().contains("storm");
    }));
}
