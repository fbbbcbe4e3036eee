#pragma once

#include "records/LearningOptions.h"

namespace reading
{

/// Self-study has these values, and so does whoever reads a text again.
struct ReadingSettings {
    int kxPointByClickMedal = 1; ///< for each medal won in time
    // for about the native speaker's pace, and for the same
    int kxBonusPointMiddle = 2;
    int kxBonusPointHigh = 5;

    static ReadingSettings of(const LearningOptions &options)
    {
        return options.isHomework() ? ReadingSettings{2, 5, 20} : ReadingSettings();
    }
};

} // namespace reading
