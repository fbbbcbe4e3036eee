#pragma once

#include "records/LearningOptions.h"

namespace grammarquiz
{

/// Self-study has these values.
struct GrammarQuizSettings {
    bool isHomework = false;
    bool isResolve = false; ///< asks only what is still wrong
    int correctPoint = 5; ///< for each right answer

    static GrammarQuizSettings of(const LearningOptions &options, StudyStepCodeEnum stepCode)
    {
        if (!options.isHomework())
            return {};
        const bool isResolve = stepCode == StudyStepCodeEnum::GrammarQuestionSolve;
        return {true, isResolve, isResolve ? 5 : 10};
    }
};

} // namespace grammarquiz
