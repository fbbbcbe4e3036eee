#pragma once

#include "foundation/Numbers.h"
#include "records/LearningOptions.h"

namespace wordcheckup
{

/// Self-study has these values.
struct WordCheckUpSettings {
    int choiceCorrectKXPoint = 3; ///< for the meaning of a word, kept only with its spelling
    int spellingCorrectKXPoint = 3;
    int perfectBonusKXPoint = 10;
    bool isHomework = false;
    int studyWordsSelectRate = 0; ///< how many of the words are to be studied at least, in percent; 0 = one word

    static WordCheckUpSettings of(const LearningOptions &options)
    {
        WordCheckUpSettings settings;
        if (options.isHomework())
            settings = {10, 10, 100, true};
        const int rate = wholeInteger(options.getStepOptions(StudyStepCodeEnum::VocaCheckUp).get("word_rate"));
        settings.studyWordsSelectRate = std::clamp(rate, 0, 100);
        return settings;
    }
};

} // namespace wordcheckup
