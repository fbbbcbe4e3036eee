#pragma once

#include "records/LearningOptions.h"

#include <array>

namespace speaking
{

/// Self-study has these values. Points go by the level, from "Poor" on.
struct WordSpeakSettings {
    std::array<int, 5> points{0, 1, 2, 3, 4}; ///< for a word that has no answer yet
    std::array<int, 5> retryPoints{0, 1, 2, 3, 4};
    int speakingRetryCount = 1; ///< how often in a row a low result is said again; negative = never

    static WordSpeakSettings of(const LearningOptions &options)
    {
        WordSpeakSettings settings;
        if (options.isHomework()) {
            settings.points = {0, 2, 4, 6, 8};
            settings.retryPoints = {0, 1, 2, 3, 4};
        }
        settings.speakingRetryCount =
            options.getNumber(StudyStepCodeEnum::VocaSpeak, "speaking_retry_cnt", 1, std::numeric_limits<int>::min());
        return settings;
    }
};

} // namespace speaking
