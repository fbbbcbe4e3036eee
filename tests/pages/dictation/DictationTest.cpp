#include "pages/dictation/DictationPage.h"

#include "foundation/Chance.h"
#include "pages/dictation/SentencePageDriver.h"
#include "study/PageTest.h"
#include "study/PageWindow.h"
#include "study/ScriptManager.h"
#include "study/StagedPage.h"
#include "study/TestScripts.h"

using namespace dictation;

namespace
{

/// Two scripts with three and two sentences.
struct Dictation : PageTest {
    Dictation()
    {
        study->currentContents()->setStudyUnit(loadScripts(academy, {1, 1}));
        setSentences(0, {"Mom, where is my cat?", "She is under the old table.", "Good girl!"});
        setSentences(1, {"I see a kite.", "It is red."});
    }

    KXStudyUnit &unit() const { return study->currentContents()->studyUnit(); }
    void setSentences(int script, const QStringList &sentences) const
    {
        unit().scriptList().at(script)->kxTextListDictation = makeSentences(sentences);
        unit().scriptList().at(script)->mp3LocalPath = makeSound("script.mp3", 5000);
    }
    std::unique_ptr<DictationPage> open(const DictationSettings &settings)
    {
        study->learningOptions().optionType =
            settings.isHomework ? LearningOptions::HomeworkLearningOption : LearningOptions::ClassLearningOption;
        auto page = std::make_unique<DictationPage>(settings);
        page->setStepCode("LIDT");
        page->setLearningStepHistory(study.history("LIDT"));
        page->listen(SPGCommandEvent::SPGCommands, page.get(), [this](SPGCommandEvent &) { ++completions; });
        follow(*page);
        page->startStudy();
        return page;
    }
    QString points() const { return pointsOf(*study.history("LIDT")); }
    static DictationSettings homework()
    {
        return {.isHomework = true,
            .answer = 20,
            .retryAnswer = 5,
            .retryClickWrong = 0,
            .retryTypingWrong = 0,
            .hintCount = 1};
    }
    static void scriptNext(DictationPage &page)
    {
        SPGCommand command(SPGCommandEnums::ScriptNext);
        page.runCommand(command);
    }

    TestAcademy academy;
    const TestStudy study{"MLIDT MLIDT/LIDT", StudyTypeEnum::LC};
    int completions = 0;
};

} // namespace

TEST_F(Dictation, AHomeworkEarnsTheSameHoweverRestlessTheLearnerIs)
{
    QStringList earned;
    for (const bool isRestless : {false, true}) {
        SCOPED_TRACE(isRestless);
        study.history("LIDT")->clearStepQuestion();
        unit().currentScriptIndex = 0;
        completions = ends = 0;
        Chance::seed(3);
        auto page = open(homework());
        SentencePageDriver learner{*page, clock, isRestless};
        learner.pick(false);
        learner.answerSentence();
        EXPECT_EQ(page->phase(), page->Answered);
        ASSERT_TRUE(learner.wait());
        EXPECT_EQ(points(), "0.0:15");

        page->hint();
        ASSERT_TRUE(learner.wait());
        page->hint();
        EXPECT_EQ(notice(), "사용할 수 있는 힌트를 모두 사용하였습니다.");
        for (int wrong = 0; wrong < 3; ++wrong)
            learner.pick(false);
        EXPECT_EQ(page->phase(), page->Blocked);
        clock.advance(2900);
        EXPECT_EQ(page->phase(), page->Blocked);
        ASSERT_TRUE(learner.wait());
        learner.answerSentence();
        end(*page); // before the answer is shown
        end(*page);
        clock.advance(5000);
        earned.append(points());

        page = open(homework());
        SentencePageDriver again{*page, clock, isRestless};
        EXPECT_EQ(page->number(), 3);
        EXPECT_EQ(page->chat()->count(), 5);
        again.answerSentence();
        ASSERT_TRUE(again.wait());
        EXPECT_EQ(page->phase(), page->Over);
        EXPECT_EQ(completions, 0) << "another script follows";
        page->nextStudy();
        EXPECT_EQ(ends, 1);
        end(*page);
        end(*page);
        unit().currentScriptIndex = 1;
        scriptNext(*page);
        while (page->phase() != page->Over) {
            again.answerSentence();
            ASSERT_TRUE(again.wait());
        }
        EXPECT_EQ(completions, 1);
        EXPECT_EQ(study.history("LIDT")->progressRate(), 100);
        earned.append(points());
    }
    EXPECT_EQ(earned.first(2), earned.last(2)) << earned.join('\n').toStdString();
}

TEST_F(Dictation, AScriptThatGotShorterTakesNoAnswersAway)
{
    const auto answerScript = [this](DictationPage &page) {
        const SentencePageDriver learner{page, clock};
        while (page.phase() != page.Over) {
            learner.answerSentence();
            ASSERT_TRUE(learner.wait());
        }
    };
    answerScript(*open(homework()));
    setSentences(0, {"Good girl!"});
    const auto page = open(homework());
    EXPECT_EQ(page->count(), 2) << "the other script";
    EXPECT_EQ(study.history("LIDT")->progressRate(), 60);
    EXPECT_EQ(study.history("LIDT")->maxKXPoint, 180) << "what was earned with the longer one counts";
    answerScript(*page);

    XmlElement kept("STEP");
    study.history("LIDT")->writeToXMLNode(kept);
    EXPECT_EQ(kept.child("StudyResult")->children().size(), 5);
}

TEST_F(Dictation, OneselfGoesWhereOneLikes)
{
    const auto page = open({});
    const SentencePageDriver learner{*page, clock};
    page->setRepeat(2);
    learner.answerSentence(); // ends the first pass only
    EXPECT_EQ(page->phase(), page->Answering);
    EXPECT_EQ(page->number(), 1);
    learner.answerSentence();
    EXPECT_EQ(page->phase(), page->Answered);
    page->next(); // without the wait
    EXPECT_EQ(points(), "0.0:20");
    EXPECT_EQ(page->number(), 2);
    page->next();
    EXPECT_EQ(page->number(), 3);
    page->previous();
    page->previous();
    page->previous();
    EXPECT_EQ(page->number(), 1);
    page->setRepeat(1);
    learner.answerSentence();
    ScriptManager::getInstance().choose(1);
    EXPECT_EQ(points(), "0.0:20+10 0.1:0") << "what was finished is recorded";
    clock.advance(5000);
    EXPECT_EQ(page->chat()->count(), 1);
    EXPECT_EQ(page->number(), 1);
    page->next();
    page->next();
    EXPECT_EQ(page->phase(), page->Over);
    EXPECT_EQ(completions, 1);
    end(*page); // no other step is left
    page->retry();
    learner.answerSentence();
    ASSERT_TRUE(learner.wait());
    EXPECT_EQ(points(), "0.0:20+10 0.1:0 1.0:0+10 1.1:0");
}

TEST_F(Dictation, PassesOverWhatCannotBeAsked)
{
    setSentences(0, {"- - -", "Yes, I do."});
    setSentences(1, {});
    auto page = open(homework());
    EXPECT_EQ(page->phase(), page->PassingOver);
    const SentencePageDriver learner{*page, clock};
    ASSERT_TRUE(learner.wait());
    EXPECT_EQ(points(), "0.0:0");
    learner.answerSentence();
    ASSERT_TRUE(learner.wait());
    end(*page);
    unit().currentScriptIndex = 1;
    scriptNext(*page);
    EXPECT_EQ(page->phase(), page->Over);
    EXPECT_EQ(completions, 1);

    setSentences(0, {"- - -"});
    unit().scriptList().first()->mp3LocalPath.clear();
    study.history("LIDT")->clearStepQuestion();
    page = open(homework());
    EXPECT_FALSE(page->isHeard());
    EXPECT_TRUE((SentencePageDriver{*page, clock}.wait())) << "nor does it wait for a sound that is missing";

    setSentences(0, {});
    page = open(homework());
    EXPECT_EQ(ends, 1) << "there is nothing to study";
}

TEST_F(Dictation, WhereNoKeyWordIsKnownAnotherRateAsksAtOnce)
{
    const auto page = open({.blankPercent = SentencePage::KeyWords});
    EXPECT_EQ(page->phase(), page->PassingOver);
    page->pickBlankPercent(60);
    EXPECT_EQ(page->phase(), page->Answering);
    clock.advance(20'000);
    EXPECT_EQ(page->number(), 1) << "it waits for an answer";
}

TEST_F(Dictation, StandsStillWhileTheLearnerIsAskedSomethingElse)
{
    const auto page = open({});
    const SentencePageDriver learner{*page, clock};
    const auto isAnsweredUnderQuestion = [&] {
        const StudyClock::Standstill question;
        return learner.wait();
    };
    page->hint();
    clock.advance(3000);
    EXPECT_FALSE(isAnsweredUnderQuestion());
    EXPECT_TRUE(learner.wait());
    learner.answerSentence();
    EXPECT_FALSE(isAnsweredUnderQuestion());
    EXPECT_TRUE(learner.wait());
    EXPECT_EQ(page->number(), 2);
}

TEST_F(Dictation, AQuickSecondPressAnswersNothing)
{
    const auto page = open({});
    StagedPage window(*page);
    const BlankSentence &sentence = *page->blankSentence();
    int filled = 0;
    for (const bool isKey : {true, false}) {
        clock.advance(500);
        const int example = int(page->selectExample()->acExample().indexOf(sentence.selectedWord())) + 1;
        for (int press = 0; press < 2; ++press) {
            if (isKey)
                window.key(Qt::Key(Qt::Key_0 + example));
            else
                window.pressIn("example" + QString::number(example));
            EXPECT_EQ(page->selectExample()->picked(), example - 1);
        }
        EXPECT_EQ(sentence.selectedIndex(), ++filled);
    }
    while (page->phase() == page->Answering)
        SentencePageDriver{*page, clock}.pick(true);
    end(*page);
    EXPECT_EQ(points(), "0.0:10") << "nothing wrong was picked";
}

TEST_F(Dictation, IsAnsweredByFingerByKeysAndByTyping)
{
    const auto page = open({});
    PageWindow window(*page);
    const auto press = [&](bool isRight) {
        const int answer = int(page->selectExample()->acExample().indexOf(page->blankSentence()->selectedWord()));
        return (isRight ? answer : (answer + 1) % 4) + 1;
    };
    window.pressIn("example" + QString::number(press(false)));
    EXPECT_EQ(page->blankSentence()->selectedIndex(), 0);
    window.pressIn("example" + QString::number(press(true)));
    EXPECT_EQ(page->blankSentence()->selectedIndex(), 1);
    while (page->phase() == page->Answering)
        window.key(Qt::Key(Qt::Key_0 + press(true)));
    const SentencePageDriver learner{*page, clock};
    ASSERT_TRUE(learner.wait());
    EXPECT_EQ(points(), "0.0:5");

    page->pickBlankPercent(100);
    page->pickStudyType("TYPING");
    EXPECT_FALSE(window.shows("example1"));
    window.type("Sheisunder");
    page->changeSpeed(0.9);
    window.type("theoldtable");
    window.key(Qt::Key_Return);
    EXPECT_EQ(page->phase(), page->Answered);
    window.key(Qt::Key_F1);
    ASSERT_TRUE(learner.wait());
    window.key(Qt::Key_F1);
    EXPECT_EQ(page->phase(), page->Hint);

    ASSERT_TRUE(learner.wait());
    page->pickStudyType("CLICK");
    window.key(Qt::Key(Qt::Key_0 + press(true)));
    EXPECT_EQ(page->blankSentence()->selectedIndex(), 1) << "the field that has gone takes no keys";
}
