#pragma once

#include "records/LearningOptions.h"

namespace wordstudy
{

/// Self-study has these values.
struct WordStudySettings {
    int wordPlusKXPoint = 2; ///< for a right meaning
    int wordMinusKXPoint = 0;
    int spellPlusKXPoint = 2;
    int spellMinusKXPoint = 0;
    int timeMinusKXPoint = 0;
    // a word that has its record earns these
    int wordRetryPlusKXPoint = 2;
    int wordRetryMinusKXPoint = 0;
    int spellRetryPlusKXPoint = 2;
    int spellRetryMinusKXPoint = 0;
    int timeRetryMinusKXPoint = 0;

    int limitTime = 30; ///< seconds for a meaning, and for a spelling; -1 = no limit
    bool isHomework = false; ///< the learner can't change the limit
    bool usefulnessWordIndexControl = true; ///< words can be passed over
    bool studyCaseControl = true; ///< words may be typed

    static WordStudySettings of(const LearningOptions &options)
    {
        WordStudySettings settings;
        if (!options.isHomework())
            return settings;
        settings.wordPlusKXPoint = settings.spellPlusKXPoint = 5;
        settings.wordMinusKXPoint = settings.spellMinusKXPoint = settings.timeMinusKXPoint = -2;
        settings.isHomework = true;
        settings.usefulnessWordIndexControl = settings.studyCaseControl = false;
        const int limit = options.getNumber(StudyStepCodeEnum::VocaMeanNSpelling, "limit_time", settings.limitTime, -1);
        if (limit != 0)
            settings.limitTime = limit;
        return settings;
    }
};

} // namespace wordstudy
