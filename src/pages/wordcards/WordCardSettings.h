#pragma once

#include "records/LearningOptions.h"

namespace wordcards
{

/// Self-study has these values.
struct WordViewSettings {
    int engkorKXPoint = 1; ///< for the page turned after all that there was to hear
    int engkorRetryKXPoint = 1; ///< for the same when the word is studied again
    bool isHomework = false; ///< no word can be skipped

    static WordViewSettings of(const LearningOptions &options)
    {
        return options.isHomework() ? WordViewSettings{2, 1, true} : WordViewSettings();
    }
};

/// Self-study has these values.
struct VocaView2Settings {
    int engPoint = 1; ///< for looking at the meaning
    int korPoint = 1; ///< for going on after it
    bool controlEnabled = true; ///< words can be skipped

    static VocaView2Settings of(const LearningOptions &options)
    {
        return options.isHomework() ? VocaView2Settings{2, 2, false} : VocaView2Settings();
    }
};

} // namespace wordcards
