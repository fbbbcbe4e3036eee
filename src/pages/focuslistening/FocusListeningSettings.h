#pragma once

#include "records/LearningOptions.h"

namespace focuslistening
{

/// Self-study has these values.
struct FocusListeningSettings {
    int points = 2; ///< of a sentence
    int repeat = 1; ///< how often each is heard
    bool isSpecialBlank = false; ///< key words are blank

    static FocusListeningSettings of(const LearningOptions &options)
    {
        constexpr auto step = StudyStepCodeEnum::FocusListening;
        if (!options.isHomework())
            return {};
        return {.points = 5,
            .repeat = options.getNumber(step, "repeat_cnt", 1, 1),
            .isSpecialBlank = options.getStepOptions(step).get("special_blink") == "T"};
    }
};

} // namespace focuslistening
