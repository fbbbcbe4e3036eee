#pragma once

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
        settings.studyWordsSelectRate = options.getNumber(StudyStepCodeEnum::VocaCheckUp, "word_rate", 0, 0, 100);
        return settings;
    }
};

} // namespace wordcheckup
