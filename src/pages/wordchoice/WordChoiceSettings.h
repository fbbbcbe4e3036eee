#pragma once

#include "foundation/Numbers.h"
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
        const int rate = wholeInteger(options.getStepOptions(StudyStepCodeEnum::VocaCheckUp).get("word_rate"));
        return {10, 100, std::clamp(rate, 0, 100)};
    }
};

} // namespace wordchoice
