/*
 * Checks how the history of a study step adds up answers, points, progress and time, and that
 * these survive saving. Most tests fill a history, send it through XML text with saveAndRead and
 * compare what comes back, some then go on answering in the copy. The count of selected questions
 * has to be set first, as progress is measured against it. Separate tests cover the histories that
 * count repeats, those for reading, and the quiz.
 */
#include "records/DCUserAnswer.h"
#include "records/StepAnswers.h"
#include "records/StepHistories.h"
#include "records/TestStudy.h"
#include "support/MovedClock.h"

#include <gtest/gtest.h>

namespace
{

// The element is turned into text and parsed again, so the test covers the written form and not
// just the tree in memory. The copy gets its step and menu code from the constructor; History must
// be named by the caller, as it cannot be deduced from the base class argument.
template <typename History> History saveAndRead(LearningStepHistory &history)
{
    XmlElement element("StudyStep");
    history.writeToXMLNode(element);
    History read(history.stepCode, history.menuCode);
    read.readFromXMLNode(*XmlElement::parseDocument(element.toString()));
    return read;
}

// The retry points are what a second answer to the same question adds in place of the base points.
// With detailSave off, the answer goes into the saved totals instead of being written out itself.
std::shared_ptr<UserAnswer> answer(bool detailSave, int base, int retry = 0)
{
    return std::make_shared<UserAnswer>(AnswerFields{.points = base, .retryPoints = retry, .detailSave = detailSave});
}

constexpr auto Step = StudyStepCodeEnum::VocaGame;

} // namespace

TEST(LearningStepHistory, ComesBackWithItsAnswersPointsAndPlace)
{
    LearningStepHistory history(Step, {});
    history.selectedQuestCount = 3;
    history.bonusKXPoint = 7;
    history.maxKXPoint = 20;
    EXPECT_TRUE(history.addUserAnswer("0", answer(true, 10, 2)));
    EXPECT_TRUE(history.addUserAnswer("1", answer(true, 10)));
    EXPECT_TRUE(history.addUserAnswer("0", answer(true, 10, 2)));
    // Question 0 gives 10 and 2 for its retry, question 1 gives 10, and the bonus adds 7, which
    // makes 29.
    EXPECT_EQ(history.kxPoint(), 29);
    EXPECT_EQ(history.kxLearningPoint(), 20);

    auto read = saveAndRead<LearningStepHistory>(history);
    EXPECT_EQ(read.kxPoint(), 29);
    EXPECT_EQ(read.kxLearningPoint(), 20);
    // The last id is that of the latest answer, even a retry, while acQid lists an id once, in the
    // order of first answers.
    EXPECT_EQ(read.lastQuestId(), "0");
    EXPECT_EQ(read.acQid(), QStringList({"0", "1"}));
    EXPECT_DOUBLE_EQ(read.progressRate(), 200.0 / 3);
    EXPECT_TRUE(read.addUserAnswer("2", answer(true, 10)));
    // The third of three questions completes the step, so a fourth is refused and adds no points:
    // 29 + 10 = 39.
    EXPECT_FALSE(read.addUserAnswer("3", answer(true, 10))) << "the step is complete";
    EXPECT_EQ(read.kxPoint(), 39);
}

TEST(LearningStepHistory, KeepsTheAnswersToWhatIsNoLongerAsked)
{
    LearningStepHistory history(Step, {});
    history.setQuestions(history.countQuestions({"cloud", "storm", "boots"}), 30);
    for (const char *word : {"cloud", "storm"})
        history.addUserAnswer(word, answer(true, 10));
    // countQuestions counts the given ids together with those already answered. Here cloud and
    // storm make 2, so the answer to cloud keeps its 10 points; below, boots and storm with the
    // answered cloud make 3.
    history.setQuestions(history.countQuestions({"storm"}), 20);
    EXPECT_EQ(saveAndRead<LearningStepHistory>(history).kxPoint(), 20);
    EXPECT_EQ(history.countQuestions({"boots", "storm"}), 3);
}

TEST(LearningStepHistory, WithoutDetailOnlyTheTotalsComeBack)
{
    LearningStepHistory history(Step, {});
    history.selectedQuestCount = 4;
    history.bonusKXPoint = 7;
    for (const char *id : {"0", "1", "0"})
        history.addUserAnswer(id, answer(false, 10, 2));
    EXPECT_EQ(history.kxPoint(), 29) << "the third is a retry";

    auto read = saveAndRead<LearningStepHistory>(history);
    EXPECT_EQ(read.kxPoint(), 29);
    EXPECT_EQ(read.progressRate(), 50);
    EXPECT_TRUE(read.isDoneQuest("1"));
    EXPECT_FALSE(read.isDoneQuest("2"));
    EXPECT_FALSE(read.isDoneQuest(""));
    // The copy has to know which questions were done although their answers were not saved: 1 is a
    // retry and adds 2, while 2 is new and adds 10.
    read.addUserAnswer("1", answer(false, 10, 2));
    EXPECT_EQ(read.kxPoint(), 31);
    read.addUserAnswer("2", answer(false, 10, 2));
    EXPECT_EQ(read.kxPoint(), 41);
    EXPECT_EQ(read.progressRate(), 75);
}

TEST(LearningStepHistory, TimeCountsOnceTheProgressMoves)
{
    MovedClock clock;
    LearningStepHistory history(Step, {});
    history.selectedQuestCount = 1;
    history.start();
    // A minute without an answer counts as nothing, even though the step was started and ended
    // properly.
    clock.advance(60'000);
    history.end();
    EXPECT_EQ(history.learningTime(), 0);
    history.start();
    clock.advance(10'000);
    history.addUserAnswer("0", answer(true, 1));
    // 25 steps of 400 ms make 10 s, which with the 10 s before the answer gives 20. If each
    // reading dropped its part of a second, these steps would be lost.
    for (int read = 0; read < 25; ++read) { // reading it often loses nothing
        clock.advance(400);
        history.learningTime();
    }
    history.end();
    // Time after end() does not count, so the total stays at 20.
    clock.advance(60'000);
    EXPECT_EQ(history.learningTime(), 20);
    history.start();
    clock.advance(5'000);
    EXPECT_EQ(history.learningTime(), 25) << "a complete step counts all its time";
}

TEST(LearningStepHistory, RepeatedStepsCountEveryRepeat)
{
    ListeningPageLearningStepHistory listening(StudyStepCodeEnum::Listening, {});
    listening.selectedQuestCount = 2;
    listening.repeatCount = 2;
    // An answer carries the number of its repeat, and modifyUserAnswer puts it in place of the
    // former one for that sentence.
    const auto hear = [&](int sentence, int repeat) {
        const auto heard = listening.createUserAnswer<ListeningPageUserAnswer>();
        heard->currentRepeatCount = QString::number(repeat);
        listening.modifyUserAnswer(QString::number(sentence), heard);
    };
    // Two sentences with two repeats make four parts: two heard are 50 percent, three are 75. The
    // current repeat is still 1 then, because sentence 1 lacks its second.
    hear(0, 1);
    hear(1, 1);
    EXPECT_EQ(listening.progressRate(), 50);
    hear(0, 2);
    EXPECT_EQ(listening.progressRate(), 75);
    EXPECT_EQ(listening.currentRepeatCount(), 1);
    EXPECT_EQ(saveAndRead<ListeningPageLearningStepHistory>(listening).progressRate(), 75);

    DCLearningStepHistory dictation(StudyStepCodeEnum::DictationComposition, {});
    dictation.selectedQuestCount = dictation.repeatCount = 2;
    const auto tries = dictation.createUserAnswer<DCUserAnswer>();
    tries->addDCOneAnswer({.kxPoint = 10});
    dictation.addUserAnswer("0", tries);
    auto readDictation = saveAndRead<DCLearningStepHistory>(dictation);
    EXPECT_EQ(readDictation.progressRate(), 25);
    // The try goes straight into the answer that the history holds, without telling the history,
    // so progress and points must be worked out from the answers when asked. The cast throws if
    // the answer came back as another type.
    dynamic_cast<DCUserAnswer &>(*readDictation.getStepQuestion("0")->firstAnswer()).addDCOneAnswer({.kxPoint = 10});
    EXPECT_EQ(readDictation.progressRate(), 50);
    EXPECT_EQ(readDictation.kxPoint(), 20);
}

TEST(LearningStepHistory, ReadingOfElementaryBooksCountsLikeAnyStep)
{
    // The same menu gives a FollowReading history for an elementary level and a Reading history
    // for the default one; each must keep its resultDesc.
    const TestStudy study("MLR MLRRD/LRRD", StudyTypeEnum::TextReading, LevelCodeEnums::Elementary);
    const auto history = std::dynamic_pointer_cast<FollowReadingLearningStepHistory>(study.history("LRRD"));
    ASSERT_TRUE(history);
    history->selectedQuestCount = 2;
    history->addUserAnswer("0", history->createUserAnswer({.points = 10, .detailSave = false}));
    EXPECT_EQ(history->progressRate(), 50);
    history->resultDesc = "slow";
    const auto read = saveAndRead<FollowReadingLearningStepHistory>(*history);
    EXPECT_EQ(read.progressRate(), 50);
    EXPECT_EQ(read.resultDesc, "slow");

    const TestStudy middle("MLR MLRRD/LRRD");
    const auto reading = std::dynamic_pointer_cast<ReadingLearningStepHistory>(middle.history("LRRD"));
    ASSERT_TRUE(reading);
    reading->resultDesc = "fast";
    EXPECT_EQ(saveAndRead<ReadingLearningStepHistory>(*reading).resultDesc, "fast");
}

TEST(LearningStepHistory, AnUnfinishedQuizStartsAnew)
{
    QuizLearningStepHistory quiz(StudyStepCodeEnum::Quiz, {});
    quiz.selectedQuestCount = 2;
    // With this flag the single answer of two is not restored, although it asks for detailSave
    // itself.
    quiz.isSaveOnlyStepInfo = true;
    quiz.addUserAnswer("0", answer(true, 10));
    const auto read = saveAndRead<QuizLearningStepHistory>(quiz);
    EXPECT_EQ(read.progressRate(), 0);
    EXPECT_EQ(read.kxPoint(), 0);
}
