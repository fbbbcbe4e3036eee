#include "pages/dictation/DictationComposition2Page.h"
#include "pages/dictation/DictationCompositionPage.h"

#include "foundation/Chance.h"
#include "media/SoundJournal.h"
#include "pages/dictation/SentencePageDriver.h"
#include "records/TestStudy.h"
#include "study/PageTest.h"
#include "study/PageWindow.h"

using namespace dictation;

namespace
{

/// A step of three sentences, which have no sound.
struct TryPageTest : PageTest {
    TryPageTest() { setSentences({"Mom, where is my cat?", "She is under the old table.", "Good girl!"}); }

    void setSentences(const QStringList &sentences)
    {
        step = std::make_shared<DefaultStudyInfo>();
        step->contentsEntity = study->currentContents()->contentsEntity();
        step->kxTexts = makeSentences(sentences);
    }
    template <class Page, class Kind> std::unique_ptr<Page> open(const TrySettings &settings, Kind kind)
    {
        auto page = std::make_unique<Page>(settings, kind);
        page->setStepCode("DTCP");
        page->setStudyStepEntity(step);
        page->setLearningStepHistory(study.history("DTCP"));
        page->listen(SPGCommandEvent::SPGCommands, page.get(), [this](SPGCommandEvent &) { ++completions; });
        follow(*page);
        page->startStudy();
        return page;
    }
    void answerAll(SentencePage &page)
    {
        const SentencePageDriver learner{page, clock};
        while (page.phase() != page.Over) {
            learner.answerSentence();
            ASSERT_TRUE(learner.wait());
        }
    }
    QString points() const { return pointsOf(*study.history("DTCP")); }
    static TrySettings homework() { return {.isHomework = true, .answer = 20, .clickWrong = -5, .typingWrong = -10}; }

    const TestStudy study{"MDC MDTCP/DTCP"};
    std::shared_ptr<DefaultStudyInfo> step;
    int completions = 0;
};

} // namespace

TEST_F(TryPageTest, AHomeworkDictatesAndThenHasComposed)
{
    QStringList earned;
    for (const bool isRestless : {false, true}) {
        SCOPED_TRACE(isRestless);
        study.history("DTCP")->clearStepQuestion();
        completions = 0;
        Chance::seed(5);
        auto page = open<DictationComposition2Page>(homework(), DictationCompositionTypeEnums::All);
        SentencePageDriver learner{*page, clock, isRestless};
        learner.pick(false);
        learner.answerSentence();
        ASSERT_TRUE(learner.wait());
        EXPECT_EQ(points(), "0:20") << "a wrong pick is forgiven with the next right one";
        page->hint();
        ASSERT_TRUE(learner.wait());
        learner.answerSentence();
        end(*page);
        end(*page);

        page = open<DictationComposition2Page>(homework(), DictationCompositionTypeEnums::All);
        SentencePageDriver again{*page, clock, isRestless};
        EXPECT_EQ(page->number(), 3);
        EXPECT_EQ(page->chat()->count(), 5);
        for (int wrong = 0; wrong < 3; ++wrong)
            again.pick(false);
        ASSERT_TRUE(again.wait()) << "the sentence begins anew";
        again.answerSentence();
        EXPECT_TRUE(page->isPassPageShown());
        ASSERT_TRUE(again.wait());
        EXPECT_FALSE(page->isHeard());
        EXPECT_EQ(page->chat()->count(), 1);
        EXPECT_EQ(page->chat()->bubbles().first()->text(), "우리말 0");
        page->leavePassPage();
        clock.advance(3000);
        EXPECT_FALSE(page->isPassPageShown());
        while (page->phase() != page->Over) {
            again.answerSentence();
            ASSERT_TRUE(again.wait());
        }
        EXPECT_EQ(study.history("DTCP")->progressRate(), 100);
        EXPECT_EQ(completions, 1);
        earned.append(points());
        page->retry();
        again.answerSentence();
        ASSERT_TRUE(again.wait());
        EXPECT_TRUE(points().startsWith("0:20+5 ")) << points().toStdString();
    }
    EXPECT_EQ(earned.first(), earned.last());
}

TEST_F(TryPageTest, GoesThroughTheSentencesAsOftenAsTheHomeworkAsks)
{
    auto page = open<DictationComposition2Page>(homework(), DictationCompositionTypeEnums::Composition);
    answerAll(*page);
    const int once = study.history("DTCP")->kxPoint();
    TrySettings twice = homework();
    twice.repeat = 2;
    page = open<DictationComposition2Page>(twice, DictationCompositionTypeEnums::Composition);
    EXPECT_EQ(study.history("DTCP")->progressRate(), 50) << "more is asked than when it was stored";
    EXPECT_EQ(page->repeat(), 1);
    answerAll(*page);
    EXPECT_EQ(study.history("DTCP")->progressRate(), 100);
    EXPECT_GE(study.history("DTCP")->kxPoint(), once + 60);

    page = open<DictationComposition2Page>(homework(), DictationCompositionTypeEnums::Composition);
    EXPECT_EQ(page->number(), 1) << "it begins anew";
    answerAll(*page);
    EXPECT_EQ(study.history("DTCP")->getStepQuestion("2")->firstAnswer()->retryKXpoint(), 5);
    page->retry();
    const SentencePageDriver learner{*page, clock};
    learner.answerSentence();
    ASSERT_TRUE(learner.wait());
    end(*page);
    page = open<DictationComposition2Page>(homework(), DictationCompositionTypeEnums::Composition);
    EXPECT_EQ(page->number(), 1) << "also after a part was done once more";
}

TEST_F(TryPageTest, AllPassesShareTheirBonuses)
{
    setSentences(QStringList(16, "It snows."));
    TrySettings twice = homework();
    twice.repeat = 2;
    for (int seed = 0; seed < 3; ++seed) {
        Chance::seed(seed);
        study.history("DTCP")->clearStepQuestion();
        answerAll(*open<DictationComposition2Page>(twice, DictationCompositionTypeEnums::Composition));
        EXPECT_GE(study.history("DTCP")->kxPoint(), 32 * 20);
        EXPECT_LE(study.history("DTCP")->kxPoint(), 32 * 20 + 2 * 20 + 2 * 40);
    }
}

TEST_F(TryPageTest, ATextThatHasChangedSinceCostsNothing)
{
    TrySettings twice = homework();
    twice.repeat = 2;
    const auto history = study.history("DTCP");
    auto page = open<DictationCompositionPage>(twice, DCStudyKindEnums::OnlyComposition);
    EXPECT_EQ(history->totalQuestCount, 3);
    const SentencePageDriver learner{*page, clock};
    for (int sentence = 0; sentence < 3; ++sentence) {
        learner.answerSentence();
        ASSERT_TRUE(learner.wait());
    }
    end(*page);
    const int once = history->kxPoint();

    setSentences({"Good girl!"});
    page = open<DictationCompositionPage>(twice, DCStudyKindEnums::OnlyComposition);
    EXPECT_EQ(page->repeat(), 1);
    EXPECT_LT(history->progressRate(), 100) << "one sentence lacks a try";
    answerAll(*page);
    EXPECT_EQ(history->progressRate(), 100);
    EXPECT_GE(history->kxLearningPoint(), std::min(once + 20, 100));

    setSentences({"Good girl!", "I run.", "Go home.", "It snows."});
    page = open<DictationCompositionPage>(twice, DCStudyKindEnums::OnlyComposition);
    for (int pass = 0; pass < 2; ++pass) {
        EXPECT_EQ(page->number(), 4) << "the others have their tries";
        SentencePageDriver{*page, clock}.answerSentence();
        ASSERT_TRUE((SentencePageDriver{*page, clock}.wait()));
    }
    EXPECT_EQ(page->phase(), page->Over);
    EXPECT_EQ(history->progressRate(), 100);
}

TEST_F(TryPageTest, NoEffectDrownsTheFirstWord)
{
    giveEffect("ShowQuiz.mp3");
    giveEffect("Wrong.mp3");
    giveSound(8000);
    step->contentsEntity->mp3URL = {"/data/text.mp3"};
    const SoundJournal journal;
    const auto heard = [&] {
        QStringList files;
        for (const PlayedSound &sound : journal.sounds())
            files.append(QFileInfo(sound.file).fileName());
        return files.join(' ');
    };
    auto page = open<DictationComposition2Page>(homework(), DictationCompositionTypeEnums::Dictation);
    clock.advance(900);
    EXPECT_EQ(heard(), "ShowQuiz.mp3");
    EXPECT_EQ(page->phase(), page->Answering) << "answers are taken meanwhile";
    clock.advance(200);
    EXPECT_EQ(heard(), "ShowQuiz.mp3 text.mp3");
    clock.advance(1000);
    SentencePageDriver{*page, clock}.pick(false);
    EXPECT_TRUE(beginsAlone("text.mp3", journal)) << "it is repeated by itself";
    const auto former = journal.sounds().size();

    page = open<DictationComposition2Page>(homework(), DictationCompositionTypeEnums::Dictation);
    page->replay(page->chat()->bubbles().last());
    clock.advance(50);
    EXPECT_EQ(journal.sounds().size(), former + 2) << "who asks for it hears it beside the effect";
    SentencePageDriver{*page, clock}.answerSentence();
    clock.advance(1000);
    EXPECT_EQ(journal.sounds().size(), former + 2) << "an answered sentence is not begun any more";
}

TEST_F(TryPageTest, WhatHasNoTranslationIsHeardOrElseReadInEnglish)
{
    step->contentsEntity->mp3URL = {"/data/text.mp3"};
    step->kxTexts.first()->setTextKR({});
    const auto studies = [&](std::unique_ptr<SentencePage> page, bool isHeard) {
        const SentencePageDriver learner{*page, clock};
        const SoundJournal journal;
        EXPECT_EQ(page->chat()->bubbles().last()->text(), isHeard ? "" : "Mom, where is my cat?");
        clock.advance(2000);
        EXPECT_EQ(journal.sounds().size(), isHeard ? 2 : 0) << "it is repeated";
        learner.answerSentence();
        ASSERT_TRUE(learner.wait());
        EXPECT_EQ(page->chat()->bubbles().last()->text(), "우리말 1");
        clock.advance(2000);
        EXPECT_EQ(journal.sounds().size(), isHeard ? 2 : 0);
        study.history("DTCP")->clearStepQuestion();
    };
    for (const bool hasSound : {false, true}) {
        if (hasSound)
            giveSound(3000);
        studies(open<DictationCompositionPage>({}, DCStudyKindEnums::OnlyComposition), hasSound);
        studies(open<DictationComposition2Page>({}, DictationCompositionTypeEnums::Composition), hasSound);
    }
}

TEST_F(TryPageTest, WhatNobodyHearsIsReadInADictation)
{
    const QString sound = giveSound(2000);
    step->contentsEntity->mp3URL = {"/data/text.mp3"};
    step->kxTexts.first()->parseTime(","); // a title; the last sentence begins behind the end of the sound
    auto page = open<DictationComposition2Page>({}, DictationCompositionTypeEnums::Dictation);
    QStringList questions;
    for (int sentence = 0; sentence < 3; ++sentence) {
        const SpeechBubble &question = *page->chat()->bubbles().last();
        questions.append(question.hasSound() ? "heard" : question.text());
        page->next();
    }
    EXPECT_EQ(questions.join(", "), "우리말 0, heard, 우리말 2");

    QFile::remove(sound);
    ComingFiles::instance().add(sound);
    page = open<DictationComposition2Page>({}, DictationCompositionTypeEnums::Dictation);
    page->next();
    EXPECT_TRUE(page->isHeard());
    ComingFiles::instance().settle(sound);
    clock.advance(2000);
    EXPECT_EQ(page->chat()->bubbles().last()->text(), "우리말 1") << "it was waited for in vain";
}

TEST_F(TryPageTest, PassesOverWhatCannotBeAsked)
{
    setSentences({"- - -", "Yes, I do.", "!"});
    TrySettings twice;
    twice.repeat = 2;
    auto page = open<DictationComposition2Page>(twice, DictationCompositionTypeEnums::Dictation);
    SentencePageDriver learner{*page, clock};
    for (int pass = 0; pass < 2; ++pass) {
        ASSERT_TRUE(learner.wait());
        learner.answerSentence();
    }
    ASSERT_TRUE(learner.wait());
    EXPECT_EQ(page->phase(), page->Over);
    EXPECT_EQ(study.history("DTCP")->progressRate(), 100);
    EXPECT_TRUE(points().startsWith("0:0 ") && points().endsWith(" 2:0")) << points().toStdString();

    setSentences({});
    page = open<DictationComposition2Page>({}, DictationCompositionTypeEnums::All);
    EXPECT_EQ(ends, 1);
}

TEST_F(TryPageTest, AGameSharesOutTheSentencesOfEachPass)
{
    giveSound(3000);
    step->contentsEntity->mp3URL = {"/data/text.mp3"};
    TrySettings twice;
    twice.repeat = 2;
    const auto page = open<DictationCompositionPage>(twice, DCStudyKindEnums::DicNComp);
    const SentencePageDriver learner{*page, clock};
    EXPECT_EQ(page->subTitle(), QString()) << "nothing is decided yet";
    for (int pass = 0; pass < 2; ++pass) {
        EXPECT_TRUE(page->isPlaying());
        Q_EMIT page->game()->selectedIndex(0); // two are heard, one is read
        EXPECT_FALSE(page->isPlaying());
        int heard = 0;
        for (int sentence = 0; sentence < 3; ++sentence) {
            ASSERT_EQ(page->number(), sentence + 1);
            heard += page->isHeard();
            learner.answerSentence();
            learner.wait(2000);
        }
        EXPECT_EQ(heard, 2);
    }
    EXPECT_EQ(page->phase(), page->Over);
    EXPECT_EQ(page->chat()->count(), 12);

    step->haveaKrText = false;
    const auto heard = open<DictationCompositionPage>({}, DCStudyKindEnums::DicNComp);
    EXPECT_TRUE(heard->isHeard());
    EXPECT_FALSE(heard->isPlaying());
}
