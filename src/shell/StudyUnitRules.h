#pragma once

#include "content/StudyTypeEnum.h"

#include <optional>

/// What of a contents' scripts is loaded before the study.
struct StudyUnitRules {
    bool isGetMP3 = true;
    bool isGetOnlyScript = false;
    bool isShuffle = true;

    /// None for study types without scripts.
    static std::optional<StudyUnitRules> of(StudyTypeEnum studyType);
};
