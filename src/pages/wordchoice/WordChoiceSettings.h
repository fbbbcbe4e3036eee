#pragma once

#include "records/LearningOptions.h"

namespace wordchoice
{

/// Self-study has these values.
struct WordChoiceSettings {
    int choiceCorrectKXPoint = 2; ///< for each word heard
    int perfectBonusKXPoint = 10; ///< of the step's maximum
    int studyWordsSelectRate = 50; ///< how many of the words a student must choose, in percent

    static WordChoiceSettings of(const LearningOptions &options)
    {
        if (!options.isHomework())
            return {};
        return {10, 100, options.getNumber(StudyStepCodeEnum::VocaCheckUp, "word_rate", 0, 0, 100)};
    }
};

} // namespace wordchoice
