/*
 * Plays a learner who says sentences and is judged, and checks the marks, points and levels left
 * in the step's history. The fixture opens a page on that history, moves the clock by hand until
 * the page reaches a phase, and sets the score by which the server of the base fixture judges. The
 * history belongs to the fixture and not to the page, so a second page opened in the same test
 * goes on from what the first one recorded. The kind of study has to be set before a page is
 * opened, since opening also starts it.
 */
#include "pages/speaking/SpeakingSentenceMobilePage.h"
#include "pages/speaking/SpeakingTest.h"
#include "records/StepAnswers.h"
#include "records/TestStudy.h"
#include "study/StagedPage.h"
#include "study/TestScripts.h"

using speaking::SpeakingSentenceMobilePage;
using speaking::SpeakingSentenceSettings;

namespace
{

struct SpeakingSentenceTest : SpeakingTest {
    using Page = SpeakingSentenceMobilePage;

    SpeakingSentenceTest() { study->currentContents()->studyUnit().speakLevel = "Normal"; }

    // The page is followed before startStudy because the start may already end the step: with an
    // empty list, ends is 1 as soon as this returns.
    std::unique_ptr<Page> open(const LearningOptions &options, const QStringList &sentences = Three)
    {
        auto page = std::make_unique<Page>(SpeakingSentenceSettings::of(options));
        page->setStepCode("SPSE");
        page->setStudyStepEntity(stepWith(sentences));
        page->setLearningStepHistory(study.history("SPSE"));
        follow(*page);
        page->startStudy();
        return page;
    }
    // repeats is how often a sentence is said before the next one comes, retries how often a low
    // result is sent back before it counts.
    static LearningOptions homework(const QString &repeats = "1", const QString &retries = "-1")
    {
        LearningOptions options(LearningOptionTypeEnums::HomeworkLearningOption);
        options.addOptions("SPSE", {});
        options.setOption(StudyStepCodeEnum::SpeakingSentence, "speaking_repeat_cnt", repeats);
        options.setOption(StudyStepCodeEnum::SpeakingSentence, "speaking_retry_cnt", retries);
        return options;
    }
    // ASSERT_TRUE leaves just this helper, so after a failure the test itself runs on; the
    // streamed phase tells which one did not come.
    void comeTo(const Page &page, Page::Phase phase)
    {
        ASSERT_TRUE(clock.advanceUntil([&] { return page.phase() == phase; })) << phase;
    }
    /// The learner says what is asked, so well, and hears himself.
    void say(Page &page, int score)
    {
        // The server reads the score when it judges, so it has to be set before the recording is
        // submitted.
        this->score = score;
        comeTo(page, Page::Speaking);
        clock.advance(2000);
        page.submit();
        // This relies on the order of the enum: Repeating and Rated both come after Rating, so a
        // result that is sent back ends the wait too.
        ASSERT_TRUE(clock.advanceUntil([&] { return page.phase() > Page::Rating; }));
    }
    void sayAndGoOn(Page &page, int score)
    {
        say(page, score);
        page.goOn();
    }
    /// Each sentence with its mark, points and three levels.
    QString recorded() const
    {
        QStringList records;
        for (const auto &question : study.history("SPSE")->stepQuestions().values()) {
            const auto *answer = dynamic_cast<const SpeakingSentenceUserAnswer *>(question->firstAnswer());
            // Points of retries are added in, so a comparison of two records also notices points
            // that a repeated study would bring.
            records.append(QStringLiteral("%1%2 %3 %4,%5,%6")
                               .arg(question->qId, answer->correct)
                               .arg(answer->kxLearingPoint() + answer->retryKXpoint())
                               .arg(answer->oneEntry, answer->twoEntry, answer->threeEntry));
        }
        return records.join('\n');
    }

    // The lone dash of the second sentence is no word: the server is asked for "two dogs", and the
    // marked text leaves the dash out.
    static inline const QStringList Three{"One cat.", "Two - dogs!", "A bird."};
    const TestStudy study{"MSP MSPSE/SPSE"};
};

} // namespace

TEST_F(SpeakingSentenceTest, SentencesAreSaidAsOftenAsAskedAndAHomeworkGoesOnWhereItWasLeft)
{
    auto page = open(homework("3"));
    EXPECT_EQ(study.history("SPSE")->maxKXPoint, 90);
    sayAndGoOn(*page, 80);
    sayAndGoOn(*page, 62);
    // The third saying is still due, so neither of these two calls may move the page.
    page->goOn();
    page->nextSentence();
    EXPECT_EQ(page->sentence(), 0) << "a homework skips nothing";
    say(*page, 50);
    EXPECT_EQ(recorded(), "0T 20 Excellent,Great,Good") << "before he goes on";
    end(*page);

    page = open(homework("2"));
    EXPECT_EQ(page->sentence(), 1);
    // Scores of single words win over the general one, so the 0 passed to the next two sayings has
    // no effect and both are judged by 24 and 45.
    scores = {{"two", 24}, {"dogs", 45}};
    say(*page, 0);
    EXPECT_EQ(judged.last(), "two dogs");
    // The word with 24 gets the colour and underline of a weak one, the word with 45 the other
    // colour; capitals and the exclamation mark come from the sentence, not from the judged words.
    EXPECT_EQ(page->text(), "<font color=\"#ef4d15\"><u>Two</u></font> <font color=\"#00bff3\">dogs!</font>");
    page->goOn();
    sayAndGoOn(*page, 0);
    sayAndGoOn(*page, 80);
    EXPECT_EQ(page->sentence(), 2);
    sayAndGoOn(*page, 80);
    comeTo(*page, Page::Finished);
    // Two sayings were asked for, so the third level keeps the Poor it has without being said.
    EXPECT_EQ(recorded().section('\n', 1), "1T 4 Not Enough,Not Enough,Poor\n2T 20 Excellent,Excellent,Poor");
    EXPECT_EQ(study.history("SPSE")->progressRate(), 100);

    page->showResults();
    page->retry();
    EXPECT_EQ(notice(), "학습할 문장을 하나이상 선택하십시오");
    page->sentences().last()->toggle();
    page->retry();
    EXPECT_EQ(page->sentences().size(), 1);
    const QString before = recorded();
    // Said twice because the page was opened with two repeats; the low score would show if it
    // replaced the earlier levels.
    sayAndGoOn(*page, 20);
    sayAndGoOn(*page, 20);
    EXPECT_EQ(recorded(), before) << "saying it again costs nothing";
    end(*page);

    page = open(homework());
    EXPECT_EQ(page->phase(), Page::Results) << "all is done";
    EXPECT_FALSE(page->canRetry());
    page->nextStudy();
    EXPECT_EQ(ends, 1);
}

TEST_F(SpeakingSentenceTest, LowResultsAreSaidAgainAndNothingLeadsPastThem)
{
    const auto page = open(homework("1", "1"));
    say(*page, 20);
    EXPECT_EQ(page->phase(), Page::Repeating);
    // While a low result is being sent back, neither going on nor hearing oneself may break in;
    // the page comes back to Listening with the same sentence and nothing recorded.
    page->goOn();
    page->hear(Page::Own);
    comeTo(*page, Page::Listening);
    EXPECT_EQ(page->sentence(), 0);
    EXPECT_EQ(recorded(), "");
    // The one retry is used up, so this result counts although it is not good.
    say(*page, 40);
    EXPECT_EQ(page->phase(), Page::Rated);
    EXPECT_EQ(recorded(), "0T 2 Not Enough,Poor,Poor");
}

TEST_F(SpeakingSentenceTest, BothVoicesAreHeardAgainAndNothingFollows)
{
    const auto page = open(homework());
    say(*page, 80);
    for (const auto voice : {Page::Native, Page::Own}) {
        page->hear(voice);
        // Half a second is a sixth of a sentence of three seconds, which lies clear of both
        // bounds.
        clock.advance(500);
        EXPECT_GT(page->heard(), 0.1);
        EXPECT_LT(page->heard(), 1);
        clock.advance(20'000);
        EXPECT_EQ(page->heard(), 1);
        EXPECT_EQ(page->phase(), Page::Rated);
    }
    // Going on while a voice is still heard has to stop it, or the next sentence would not start
    // with heard at 0.
    page->hear(Page::Native);
    page->goOn();
    comeTo(*page, Page::Speaking);
    EXPECT_EQ(page->sentence(), 1);
    EXPECT_EQ(page->heard(), 0);
}

TEST_F(SpeakingSentenceTest, ThePressThatLeadsOnCountsAsSoonAsTheVerdictIsThere)
{
    const auto page = open(homework());
    StagedPage window(*page);
    say(*page, 80);
    window.pressIn("btnNextSentence");
    EXPECT_EQ(page->phase(), Page::Moving);
}

TEST_F(SpeakingSentenceTest, WhatCannotBeJudgedIsSaidAgainAndWhatCannotBeSaidIsPassed)
{
    const auto page = open(homework(), {"One cat.", "..."});
    comeTo(*page, Page::Speaking);
    // The server goes after the recording has begun and before it is submitted, so it is the
    // judging that fails and not the microphone.
    server.reset();
    page->submit();
    EXPECT_EQ(nextNotice(), "음성 인식이 제대로 되지 않았습니다.\n문장을 정확하게 다시 말해보세요");
    // The new server may get another port; makeServer writes it into the settings, where the next
    // attempt finds it.
    server = makeServer();
    sayAndGoOn(*page, 80);
    comeTo(*page, Page::Finished);
    // A sentence without words is passed with a T and no points, so that it cannot hold up the
    // step.
    EXPECT_EQ(recorded(), "0T 10 Excellent,Poor,Poor\n1T 0 Poor,Poor,Poor");
}

TEST_F(SpeakingSentenceTest, WhenTheTimeIsUpWhatWasSaidCountsAndWhoSaysNothingIsPassedOver)
{
    const auto page = open(homework());
    // The 2.5 seconds of waking are over when Speaking is reached and are not taken from the
    // learner's time: 7900 ms later he may still speak, at 8000 ms he is judged.
    letMicrophoneSleep(*page);
    comeTo(*page, Page::Speaking);
    clock.advance(7900);
    EXPECT_EQ(page->phase(), Page::Speaking);
    clock.advance(100);
    EXPECT_EQ(page->phase(), Page::Judging);
    comeTo(*page, Page::Rated);
    page->goOn();
    // From here on nobody speaks. Two failures bring the request to try again, the third another
    // notice, the skip mark and the end of the step.
    score = 0;
    for (int failure = 0; failure < 3; ++failure) {
        EXPECT_EQ(study.history("SPSE")->studySkip, "");
        EXPECT_EQ(nextNotice().left(2), failure < 2 ? "음성" : "목소");
    }
    EXPECT_EQ(study.history("SPSE")->studySkip, "T");
    EXPECT_EQ(recorded(), "0T 10 Excellent,Poor,Poor");
    EXPECT_EQ(ends, 1);
}

TEST_F(SpeakingSentenceTest, ATextThatHasBecomeShorterCostsNothing)
{
    auto page = open(homework());
    for (int sentence = 0; sentence < 3; ++sentence)
        sayAndGoOn(*page, 80);
    end(*page);
    page = open(homework(), Three.first(2));
    // Count and maximum stay those of the three sentences already recorded, although the text now
    // has two.
    EXPECT_EQ(study.history("SPSE")->selectedQuestCount, 3);
    EXPECT_EQ(study.history("SPSE")->maxKXPoint, 90);
}

TEST_F(SpeakingSentenceTest, InASelfStudyTheLearnerGoesWhereHeLikes)
{
    auto page = open(LearningOptions());
    say(*page, 80);
    page->nextSentence();
    EXPECT_EQ(page->sentence(), 1);
    page->previousSentence();
    page->nextSentence();
    comeTo(*page, Page::Speaking);
    page->submit();
    page->nextSentence();
    EXPECT_EQ(page->sentence(), 1) << "while he is judged";
    comeTo(*page, Page::Rated);
    page->nextSentence();
    page->nextSentence();
    EXPECT_EQ(page->phase(), Page::Finished);
    // The same score of 80 brings 8 points here and 10 in a homework; the sentence that was passed
    // over is listed with F and no points.
    EXPECT_EQ(recorded(), "0T 8 Excellent,Poor,Poor\n1T 8 Excellent,Poor,Poor\n2F 0 Poor,Poor,Poor");
    end(*page);

    auto tutor = std::make_unique<UserEntity>(*AppGlobalInfos::getInstance().currentUser());
    tutor->userType = UserTypeEnum::Tutor;
    AppGlobalInfos::getInstance().setCurrentUser(std::move(tutor));
    page = open(LearningOptions(), {"One cat."});
    page->nextSentence();
    page->showResults();
    page->retry();
    EXPECT_EQ(page->phase(), Page::Listening) << "a tutor need not choose";

    open(LearningOptions(), {});
    EXPECT_EQ(ends, 1) << "nothing to say";
}

TEST_F(SpeakingSentenceTest, WritingHasNoModelToListenTo)
{
    study->currentContents()->contentsEntity()->studyType = StudyTypeEnum::WritingStudy;
    const auto page = open(homework("2"));
    EXPECT_EQ(page->phase(), Page::Opening);
    comeTo(*page, Page::Speaking);
    clock.advance(7900);
    say(*page, 80);
    // The second saying begins at once, with no Listening in between.
    page->goOn();
    EXPECT_EQ(page->phase(), Page::Speaking);
}

TEST_F(SpeakingSentenceTest, AHomeworkIsLedFromScriptToScript)
{
    TestAcademy academy;
    study->currentContents()->contentsEntity()->studyType = StudyTypeEnum::LC;
    study->currentContents()->setStudyUnit(loadScripts(academy, {1, 2}));
    const auto page = open(homework());
    // The questions come from the two scripts, not from the three sentences that open hands over
    // by default.
    EXPECT_EQ(study.history("SPSE")->selectedQuestCount, 2);
    sayAndGoOn(*page, 80);
    EXPECT_EQ(page->phase(), Page::Finished);
    end(*page);

    // The command names no script, so the index has to be moved before it is run.
    study->currentContents()->studyUnit().currentScriptIndex = 1;
    SPGCommand next(SPGCommandEnums::ScriptNext);
    page->runCommand(next);
    say(*page, 80);
    EXPECT_EQ(recorded(), "0.0T 10 Excellent,Poor,Poor\n1.0T 10 Excellent,Poor,Poor");
    const auto question = study.history("SPSE")->getStepQuestion("1.0");
    EXPECT_EQ(dynamic_cast<const SpeakingSentenceUserAnswer *>(question->firstAnswer())->quizNumber, "Q2~Q3");
}
