#pragma once

#include "records/LearningOptions.h"

#include <array>

namespace speaking
{

/// Self-study has these values. Points go by the level, from "Poor" on.
struct SpeakingSentenceSettings {
    bool isHomework = false;
    std::array<int, 5> points{0, 1, 2, 3, 8};
    int repeatCount = 1; ///< how often each sentence is said; records have room for three
    int speakingRetryCount = 3; ///< how often in a row a low result is said again; negative = never

    static SpeakingSentenceSettings of(const LearningOptions &options)
    {
        constexpr auto step = StudyStepCodeEnum::SpeakingSentence;
        SpeakingSentenceSettings settings{.isHomework = options.isHomework(),
            .repeatCount = options.getNumber(step, "speaking_repeat_cnt", 1, 1, 3),
            .speakingRetryCount = options.getNumber(step, "speaking_retry_cnt", 3, std::numeric_limits<int>::min())};
        if (settings.isHomework)
            settings.points = {0, 2, 4, 6, 10};
        return settings;
    }
};

} // namespace speaking
