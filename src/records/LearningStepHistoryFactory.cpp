/*
 * Chooses the class of history for a study step from its code and, for Reading and
 * ListeningOriginal, also from the study, contents and user that are current at the time of the
 * call. A history keeps the class it was made with, even when that state changes later.
 */
#include "records/LearningStepHistoryFactory.h"

#include "foundation/Const.h"
#include "globals/AppGlobalInfos.h"
#include "records/LearningManager.h"
#include "records/StepHistories.h"

namespace
{

/// Original listening of a listening contents is counted by repeats for students only.
bool isCountedByRepeats()
{
    const StudyTypeEnum type = CurrentStudy::instance().studyType();
    const UserEntity *user = AppGlobalInfos::getInstance().currentUser();
    // Without a user, a listening contents gives false; any other study type gives true before the
    // user is looked at.
    return (type != StudyTypeEnum::LC && type != StudyTypeEnum::EnglishListening)
        || (user && user->userType == UserTypeEnum::Student);
}

} // namespace

bool LearningStepHistoryFactory::isReadingFollowReading()
{
    const LearningManager *study = LearningManager::current();
    const KXContents *contents = study ? study->currentContents() : nullptr;
    // With no current study or contents this is false, and Reading gets
    // ReadingLearningStepHistory. LearningUserAnswerFactory uses the result too, so a change here
    // alters answers as well as histories.
    return Const::templeteVersion != "DEVELOP" && contents
        && contents->contentsEntity()->bookLevelGroup == LevelCodeEnums::Elementary;
}

std::shared_ptr<LearningStepHistory> LearningStepHistoryFactory::createStudyStepInfo(
    StudyStepCodeEnum stepCode, std::optional<StudyMenuCodeEnum> menuCode)
{
    using enum StudyStepCodeEnum;
    switch (stepCode) {
    case Reading:
        if (isReadingFollowReading())
            return std::make_shared<FollowReadingLearningStepHistory>(stepCode, menuCode);
        return std::make_shared<ReadingLearningStepHistory>(stepCode, menuCode);
    case WritingComposition:
    case DictationComposition:
        return std::make_shared<DCLearningStepHistory>(stepCode, menuCode);
    case Quiz:
        return std::make_shared<QuizLearningStepHistory>(stepCode, menuCode);
    case FollowReading:
        return std::make_shared<FollowReadingLearningStepHistory>(stepCode, menuCode);
    case VDListening:
    case Listening:
        return std::make_shared<ListeningPageLearningStepHistory>(stepCode, menuCode);
    case ListeningOriginal:
        if (isCountedByRepeats())
            return std::make_shared<ListeningPageLearningStepHistory>(stepCode, menuCode);
        return std::make_shared<LearningStepHistory>(stepCode, menuCode);
    default:
        return std::make_shared<LearningStepHistory>(stepCode, menuCode);
    }
}
