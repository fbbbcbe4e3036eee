#pragma once

#include "content/StudyStepCodeEnum.h"
#include "records/StepQuestion.h"

/// Makes the questions that a step's history keeps.
class LearningStepQuestionFactory
{
public:
    static std::shared_ptr<StepQuestion> createStepQuestion(StudyStepCodeEnum stepCode, const QString &qId = {});
};
