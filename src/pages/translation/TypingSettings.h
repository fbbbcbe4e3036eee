#pragma once

#include "records/LearningOptions.h"

namespace translation
{

struct TypingSettings {
    bool isHomework = false;
    int typingMatch = 30; ///< how much of the words must be right, in percent
    int typingLength = 60; ///< how long the text must be, in percent of the known translation

    /// A homework that asks for nothing takes every text.
    static TypingSettings of(const LearningOptions &options)
    {
        constexpr auto Step = StudyStepCodeEnum::Translation;
        if (!options.isHomework())
            return {};
        return {.isHomework = true,
            .typingMatch = options.getNumber(Step, "typing_mach", 0, 0, 100),
            .typingLength = options.getNumber(Step, "typing_length", 0, 0, 100)};
    }
};

} // namespace translation
