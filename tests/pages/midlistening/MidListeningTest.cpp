/*
 * Leads a learner through the sentences of FocusListeningMiddlePageV1 on a moved clock: hear a
 * sentence, read or repeat it, go on, and reach the report behind the last one. The tests compare
 * three places that hold state: the control of the sentence at hand, the phase of the page, and
 * the learning history, which outlives a page and decides where the next homework begins. In a
 * homework, canChoose() and then canGoOn() have to come true before the next step. In a self-study
 * the learner can move on without waiting for them.
 */
#include "foundation/Const.h"
#include "pages/midlistening/FocusListeningMiddlePageV1.h"
#include "records/StepAnswers.h"
#include "study/PageTest.h"
#include "study/PageWindow.h"
#include "study/TestScripts.h"
#include "support/TestSounds.h"

using midlistening::ListeningKXTextControlV1;
using Page = midlistening::FocusListeningMiddlePageV1;

namespace
{

/// Two scripts of three sentences and one, each three seconds long.
struct MidListening : PageTest {
    MidListening()
    {
        Const::levelCodeEnum = LevelCodeEnums::Middle;
        study->currentContents()->setStudyUnit(loadScripts(academy, {1, 1}));
        write(0, {"It rains.", "I see a cat.", "She runs."});
        write(1, {"Good bye!"});
    }
    void write(int script, const QStringList &sentences) const
    {
        KXTextList &lines = unit().scriptList().at(script)->kxTextListDictation;
        lines.clear();
        for (const QString &sentence : sentences) {
            auto line = std::make_shared<KXText>();
            line->setTextEN(sentence);
            // The size before the append gives the place: 0, 3 and 6 seconds. Three sentences so
            // fill the nine seconds that giveWave() supplies.
            line->setStartTime(3 * double(lines.size()));
            line->setEndTime(line->startTime() + 3);
            lines.append(line);
        }
    }
    void giveWave() const
    {
        // The tests that leave this out run on the times of the sentences alone.
        const QString sound = makeSound("script.mp3", 9000);
        unit().scriptList().first()->mp3LocalPath = sound;
        study->currentContents()->lhmWaveByte.put(sound, QByteArray(qsizetype(9000 * Mp3Resampler::BytesPerMs), 1));
    }
    std::unique_ptr<Page> open(bool isHomework = true)
    {
        // The kind of study is set before the page is made. The history is shared between pages,
        // so a second open() finds the records of the first.
        study->learningOptions().optionType =
            isHomework ? LearningOptions::HomeworkLearningOption : LearningOptions::ClassLearningOption;
        auto page = std::make_unique<Page>();
        page->setStepCode("LIFOLIM");
        page->setLearningStepHistory(study.history("LIFOLIM"));
        QObject::connect(page.get(), &Page::earned, [this](int points) { earned.append(points); });
        follow(*page);
        page->startStudy();
        return page;
    }
    // Ask for it anew after a step: the next sentence has its own control, and another script
    // brings another list.
    static ListeningKXTextControlV1 &atHand(const Page &page) { return *page.sentences().at(page.sentence()); }
    KXStudyUnit &unit() const { return study->currentContents()->studyUnit(); }
    bool canGoOn(const Page &page)
    {
        // Moves the clock for up to ten seconds, whereas canGoOn() of the control tells the
        // present state without waiting.
        return clock.advanceUntil([&] { return atHand(page).canGoOn(); }, 10'000);
    }
    /// Hears the sentence, reads it and goes on.
    void study1(Page &page)
    {
        // A failed ASSERT leaves this helper but not the test that called it.
        ASSERT_TRUE(clock.advanceUntil([&] { return atHand(page).canChoose(); }, 10'000));
        EXPECT_FALSE(atHand(page).canGoOn());
        atHand(page).showEnglish();
        ASSERT_TRUE(canGoOn(page));
        page.nextSentence();
    }
    /// Each sentence with its first points, all points, and whether parts were repeated: "0.1:5/5T".
    QString recorded() const
    {
        QStringList records;
        for (const auto &question : study.history("LIFOLIM")->stepQuestions().values()) {
            // The cast is to a reference, so a record of another kind throws and fails the test
            // instead of being misread.
            const auto &answer = dynamic_cast<const FLMUserAnswer &>(*question->firstAnswer());
            records.append(QStringLiteral("%1:%2/%3%4")
                               .arg(question->qId)
                               .arg(answer.kxLearingPoint())
                               .arg(answer.kxpoint())
                               .arg(answer.areaRepeat));
        }
        return records.join(' ');
    }

    TestAcademy academy;
    const TestStudy study{"MLIFOLIM MLIFOLIM/LIFOLIM", StudyTypeEnum::LC};
    QList<int> earned;
};

} // namespace

TEST_F(MidListening, ASentenceIsHeardAndThenReadOrRepeatedBeforeTheNextOne)
{
    giveWave();
    const auto page = open();
    // 5 points for each of the four sentences in both scripts.
    EXPECT_EQ(study.history("LIFOLIM")->maxKXPoint, 20);
    study1(*page);
    EXPECT_EQ(recorded(), "0.0:0/0F");
    ASSERT_TRUE(clock.advanceUntil([&] { return atHand(*page).canChoose(); }, 10'000));
    // Repeating earns the 5 points at once but opens the way only after a while. Reading, as in
    // study1(), earns none.
    atHand(*page).repeatSegment();
    EXPECT_FALSE(atHand(*page).canGoOn());
    ASSERT_TRUE(canGoOn(*page));
    atHand(*page).showKorean();
    atHand(*page).repeatSegment();
    EXPECT_EQ(earned, QList{5}) << "once for a sentence";
    page->nextSentence();
    EXPECT_EQ(recorded(), "0.0:0/0F 0.1:5/5T");
    study1(*page);
    EXPECT_EQ(page->phase(), Page::Report);
    // Three of the four sentences are done; the last one lies in the second script and brings the
    // 100 below.
    EXPECT_EQ(study.history("LIFOLIM")->progressRate(), 75);
    page->nextStudy();
    EXPECT_EQ(ends, 1);

    end(*page);
    unit().currentScriptIndex = 1;
    SPGCommand next(SPGCommandEnums::ScriptNext);
    page->runCommand(next); // the next script comes on the same page
    EXPECT_EQ(page->phase(), Page::Sentences);
    study1(*page); // nobody can hear it
    EXPECT_EQ(study.history("LIFOLIM")->progressRate(), 100);
}

TEST_F(MidListening, WhoRepeatsATitleThatNobodySaysGoesOn)
{
    giveWave();
    unit().scriptList().first()->kxTextListDictation.at(1)->isCanPlay = false;
    const auto page = open();
    study1(*page);
    ASSERT_TRUE(clock.advanceUntil([&] { return atHand(*page).canChoose(); }, 10'000));
    // This sentence has no part to mark, so the way is open at once, without the wait that a
    // sounding one needs.
    atHand(*page).repeatSegment();
    EXPECT_TRUE(atHand(*page).canGoOn());
    EXPECT_TRUE(page->repeater()->wave().isEmpty());
}

TEST_F(MidListening, TheLineRunsAheadAndWaitsWithTheSound)
{
    const auto page = open();
    const auto progress = [&] { return atHand(*page).property("progress").toDouble(); };
    clock.advance(1000);
    // The line takes about two seconds for a sentence of three: it is half way after one second
    // and full at about 2100, while the choice waits for the end of the sentence at 3000.
    EXPECT_NEAR(progress(), 0.5, 0.02);
    atHand(*page).pause();
    atHand(*page).pause(); // too quick
    clock.advance(10'000);
    EXPECT_NEAR(progress(), 0.5, 0.02);
    EXPECT_FALSE(atHand(*page).canChoose());
    // The second call above was dropped, so this one lets the sentence go on. Had both counted,
    // the line would have run to its end within the ten seconds.
    atHand(*page).pause();
    clock.advance(1100);
    EXPECT_EQ(progress(), 1);
    EXPECT_FALSE(atHand(*page).canChoose());
    clock.advance(1000);
    EXPECT_TRUE(atHand(*page).canChoose());
    // Hearing the sentence again takes the choice away until its three seconds have passed once
    // more.
    atHand(*page).replay();
    EXPECT_FALSE(atHand(*page).canChoose());
    clock.advance(3100);
    EXPECT_TRUE(atHand(*page).canChoose());
    EXPECT_FALSE(atHand(*page).canGoOn());
}

TEST_F(MidListening, AHomeworkGoesOnWhereASentenceIsMissing)
{
    auto page = open();
    study1(*page);
    study1(*page);
    end(*page);
    end(*page);
    // 0.0 and 0.1 are recorded. The page opens at 1, the last of them, and not at 2.
    page = open();
    EXPECT_EQ(page->sentence(), 1) << "the last one is heard again";
    study1(*page);
    study1(*page);
    page->studyAgain();
    EXPECT_EQ(page->sentence(), 0);
    end(*page);

    // With 0.0 gone, the first gap lies in script 0. It outweighs the current index, which points
    // to script 1.
    study.history("LIFOLIM")->delStepQuestionById("0.0");
    unit().currentScriptIndex = 1;
    page = open();
    EXPECT_EQ(page->walk()->index(), 0);
    EXPECT_EQ(page->sentence(), 0);
}

TEST_F(MidListening, InASelfStudyTheCounterLeadsEverywhere)
{
    giveWave();
    const auto page = open(false);
    page->previousSentence();
    EXPECT_EQ(page->sentence(), 0);
    // In a self-study this works before the sentence has been heard, and it earns 2 points instead
    // of 5.
    atHand(*page).repeatSegment();
    EXPECT_EQ(earned, QList{2});
    page->skipSentence();
    EXPECT_EQ(recorded(), "0.0:0/0T") << "who does not finish it earns nothing";
    atHand(*page).repeatSegment();
    page->nextSentence();
    // Going back from sentence 2 records it as well, with 0 points. The second pass through
    // sentence 1 has no repeat and still leaves 0.1 with its points.
    page->previousSentence();
    EXPECT_EQ(page->sentence(), 1);
    page->nextSentence();
    EXPECT_EQ(recorded(), "0.0:0/0T 0.1:2/2T 0.2:0/0F") << "the first record stands";
    page->walk()->next();
    EXPECT_EQ(page->sentences().size(), 1);

    write(0, {});
    page->walk()->previous();
    EXPECT_EQ(page->phase(), Page::Report) << "a script without sentences can be left";
}

TEST_F(MidListening, TheWholeScriptIsHeardAndTheSentencesGoOnFromThere)
{
    giveWave();
    const auto page = open();
    page->openWholeScript();
    // No sentence has sounded, so there is none to jump to and the page stays at 0.
    page->script()->goToSentencePage(); // before it began
    EXPECT_EQ(page->sentence(), 0);
    study1(*page);
    ASSERT_TRUE(clock.advanceUntil([&] { return atHand(*page).canChoose(); }, 10'000));
    atHand(*page).repeatSegment();
    // Opening the whole script records the sentence that is left, here 0.1 with its points. The
    // jump back then takes the sentence that sounds, 2, and not the one that was left.
    page->openWholeScript();
    ASSERT_TRUE(clock.advanceUntil([&] { return page->script()->player()->sounding() == 2; }, 10'000));
    EXPECT_EQ(recorded(), "0.0:0/0F 0.1:5/5T") << "the points stay with their sentence";
    page->script()->selectKeyWords(true);
    page->script()->goToSentencePage();
    EXPECT_EQ(page->phase(), Page::Sentences);
    EXPECT_EQ(page->sentence(), 2);
    EXPECT_TRUE(page->property("isSpecialBlank").toBool());

    page->openWholeScript();
    // Hearing the script to its end counts for its three sentences, so 3 of 4 are done although
    // 0.2 was not finished on its own.
    ASSERT_TRUE(clock.advanceUntil([&] { return page->script()->player()->wasHeard(); }, 20'000));
    EXPECT_EQ(study.history("LIFOLIM")->progressRate(), 75);
    page->script()->goToNextStudy();
    EXPECT_EQ(ends, 1);
}

TEST_F(MidListening, IsPlayedByItsButtons)
{
    giveWave();
    const auto page = open(false);
    PageWindow window(*page);
    EXPECT_FALSE(window.item("btn_txtView")->isEnabled());
    window.pressIn("btn_bookmark");
    EXPECT_TRUE(atHand(*page).isBookmark());
    // Four seconds cover the sentence of three, after which the button for the text can be used.
    clock.advance(4000);
    window.pressIn("btn_txtView");
    EXPECT_TRUE(window.shows("TxtEN"));
    clock.advance(4000);
    window.pressIn("btn_rePeat");
    EXPECT_TRUE(window.shows("gSoundGraph"));
    window.pressIn("btn_SoundPlaying");
    EXPECT_TRUE(page->repeater()->isPaused());
    window.pressIn("btn_nextSentence");
    EXPECT_EQ(page->sentence(), 1);
    window.pressIn("btnQuizView");
    EXPECT_TRUE(window.shows("quizView"));
    window.pressIn("btn_original");
    EXPECT_TRUE(window.shows("btn_goListeningPage"));
    window.pressIn("btn_goListeningPage");
    // Ends because nextSentence() turns the phase to Report behind the last sentence.
    while (page->phase() == Page::Sentences)
        page->nextSentence();
    window.pressIn("btn_translation");
    EXPECT_TRUE(page->property("showsKorean").toBool());
    window.pressIn("btn_reStudy");
    EXPECT_EQ(page->phase(), Page::Sentences);
    EXPECT_TRUE(window.shows("playingPointLine"));
}
