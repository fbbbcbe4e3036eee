#pragma once

#include "records/LearningOptions.h"

/// Reads what a teacher has chosen for a homework: its steps and how each is to be studied.
class HomeworkLearningOptionsMaker
{
public:
    /// None for an empty text. One that cannot be read selects every step.
    static std::optional<LearningOptions> makeNewLearningOptions(const QString &text);
    /// The same for the older form of the text; none also for one that cannot be read.
    static std::optional<LearningOptions> makeLearningOptions(const QString &text);
};
