#pragma once

#include "content/KXTextTypeEnum.h"

#include <QString>

/// What a study wants of its scripts.
struct ScriptOptions {
    /// Whether a line of this type is not wanted. `text` holds the markers that stand ahead of it.
    bool leavesOut(KXTextTypeEnum type, const QString &text) const;

    bool isGetMP3 = true; ///< the scripts have sounds
    bool isGetOnlyScript = false; ///< no questions, examples, directions and subjects
    bool isGetQuestion = true;
    bool isGetExample = true;
    bool isGetOnlyCanPlay = false;
    bool isShuffle = true; ///< the right examples move
};
