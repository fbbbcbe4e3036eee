#pragma once

#include "records/LearningOptions.h"

namespace lineup
{

/// What a blank earns. Self-study has these values.
struct LineUpSettings {
    int correctPoint = 2;
    int retryCorrectPoint = 2; ///< once all was right, with other blanks

    static LineUpSettings of(const LearningOptions &options) { return {.correctPoint = options.isHomework() ? 5 : 2}; }
};

} // namespace lineup
