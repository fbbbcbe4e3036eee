#pragma once

#include "content/StudyStepCodeEnum.h"
#include "records/UserAnswer.h"

#include <memory>

/// Makes the answers that a step's history reads back from its document. Pages make their own.
class LearningUserAnswerFactory
{
public:
    static std::shared_ptr<UserAnswer> createUserAnswer(StudyStepCodeEnum stepCode);
};
