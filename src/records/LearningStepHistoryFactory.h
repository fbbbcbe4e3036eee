#pragma once

#include "records/LearningStepHistory.h"

/// Makes the history that fits a step of the contents being studied.
class LearningStepHistoryFactory
{
public:
    static std::shared_ptr<LearningStepHistory> createStudyStepInfo(
        StudyStepCodeEnum stepCode, std::optional<StudyMenuCodeEnum> menuCode);

    /// Reading of elementary books is recorded as follow reading, outside the developers' templates.
    static bool isReadingFollowReading();
};
