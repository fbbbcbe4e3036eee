/*
 * Checks that the history of a learning step, its questions and its answers fit together. A
 * history makes the answers and questions of its step, takes them back, counts them and goes
 * through XML into a new history of the same step. Which class a step gets can depend on the study
 * that is handed in, and an answer or a question of a class that the step doesn't use ends the
 * process.
 */
#include "records/DCUserAnswer.h"
#include "records/StepAnswers.h"
#include "records/StepHistories.h"
#include "records/TestStudy.h"

#include <gtest/gtest.h>

namespace
{

using enum StudyStepCodeEnum;

// One chosen question is enough for the whole step: a single answer then makes 1 of 1, which is
// 100 percent.
std::shared_ptr<LearningStepHistory> historyOf(StudyStepCodeEnum step, const LearningManager *study = nullptr)
{
    const auto history = StepRecords(step, study).createStudyStepInfo({});
    history->selectedQuestCount = 1;
    return history;
}

// Compares the exact class at run time, so a history of a derived class doesn't pass for its base
// class. The check for LearningStepHistory itself depends on that.
template <class History> bool is(const LearningStepHistory &history)
{
    return typeid(history) == typeid(History);
}

} // namespace

TEST(StepRecords, EveryStepIsDoneByWhatItsHistoryMakesAndComesBackSo)
{
    const TestStudy elementary("MVC MVCCU/VCCU", StudyTypeEnum::LC, LevelCodeEnums::Elementary);
    for (const LearningManager *study : {&*elementary, static_cast<LearningManager *>(nullptr)}) {
        for (const auto &entry : EnumTexts<StudyStepCodeEnum>::all) {
            const auto history = historyOf(entry.constant, study);
            const auto answer = history->createUserAnswer({.points = 5});
            if (const auto tries = std::dynamic_pointer_cast<DCUserAnswer>(answer))
                tries->addDCOneAnswer({});
            const auto question = history->createStepQuestion("0");
            EXPECT_TRUE(history->addStepQuestion(question));
            question->addUserAnswer(answer);
            EXPECT_EQ(history->progressRate(), 100) << value(entry.constant).toStdString();
            EXPECT_EQ(history->kxPoint(), 5);

            XmlElement saved("StudyStep");
            history->writeToXMLNode(saved);
            // The reader begins with a count of 1 but no answers, so its 100 percent has to come
            // from the saved element.
            const auto read = historyOf(entry.constant, study);
            read->readFromXMLNode(saved);
            EXPECT_EQ(read->progressRate(), 100) << value(entry.constant).toStdString();
        }
    }
}

TEST(StepRecords, ReadingAndOriginalListeningGoByTheStudyThatTheyBelongTo)
{
    const TestStudy run("MLR MLRRD/LRRD MLIOR/LIOR", StudyTypeEnum::LC);
    EXPECT_TRUE(is<ReadingLearningStepHistory>(*run.history("LRRD")));
    EXPECT_TRUE(is<ListeningPageLearningStepHistory>(*run.history("LIOR")));

    // Both studies are LC, but this one is Elementary where TestStudy takes Middle by default.
    const auto contents = std::make_shared<ContentsEntity>();
    contents->templeteXml = run->currentContents()->templeteXml();
    contents->studyType = StudyTypeEnum::LC;
    contents->bookLevelGroup = LevelCodeEnums::Elementary;
    AppGlobalInfos::getInstance().setCurrentUser(std::make_unique<UserEntity>()); // no student
    LearningManager other;
    other.addContents(std::make_unique<KXContents>(BookEntity(), SeriesEntity(), contents));
    EXPECT_TRUE(is<FollowReadingLearningStepHistory>(*other.getCurrentLearningHistory(Reading)));
    EXPECT_TRUE(is<LearningStepHistory>(*other.getCurrentLearningHistory(ListeningOriginal)));
    // The user is still no student here, so it is the study handed in that makes the difference
    // for this step.
    EXPECT_TRUE(is<ListeningPageLearningStepHistory>(*historyOf(ListeningOriginal, &*run)));
}

TEST(StepRecordsDeathTest, AnythingOfAnotherClassIsAPagesMistake)
{
    const char *const mistake = "come from the history of their step";
    for (const StudyStepCodeEnum step :
        {Listening, ListeningOriginal, VDListening, FollowReading, DictationComposition}) {
        const auto history = historyOf(step);
        EXPECT_DEATH(history->addUserAnswer("0", std::make_shared<UserAnswer>()), mistake);
    }
    const auto words = historyOf(VocaCheckUp);
    // The right step code isn't enough, a plain StepQuestion dies here as well.
    EXPECT_DEATH(words->addStepQuestion(std::make_shared<StepQuestion>(VocaCheckUp, "kite")), mistake);
    EXPECT_DEATH(words->addStepQuestion(historyOf(VocaSpeak)->createStepQuestion("kite")), mistake);
    EXPECT_DEATH(words->createUserAnswer<GrammarUserAnswer>(), mistake);
}
