/*
 * Chooses what a right and a wrong word score, with a deduction for wrong ones that depends on the
 * game and applies to homework alone.
 */
#pragma once

#include "records/LearningOptions.h"

namespace wordquiz
{

/// What a word earns. Self-study has these values.
struct WordGameSettings {
    int correctKXPoint = 2;
    int wrongKXPoint = 0;
    bool isHomework = false;

    static WordGameSettings ofQuiz(const LearningOptions &options) { return of(options, -1); }
    static WordGameSettings ofTyping(const LearningOptions &options) { return of(options, -2); }

private:
    static WordGameSettings of(const LearningOptions &options, int wrongKXPoint)
    {
        // For homework ofQuiz() gives 5 and -1, ofTyping() 5 and -2. Otherwise the argument is
        // ignored and 2 and 0 hold.
        return options.isHomework() ? WordGameSettings{5, wrongKXPoint, true} : WordGameSettings();
    }
};

} // namespace wordquiz
