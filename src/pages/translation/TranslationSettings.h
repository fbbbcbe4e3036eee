#pragma once

#include "records/LearningOptions.h"

namespace translation
{

struct TranslationSettings {
    bool isHomework = false;
    int rightPoints = 5;
    int wrongPoints = 0;

    static TranslationSettings of(const LearningOptions &options)
    {
        return options.isHomework() ? TranslationSettings{true, 20, -5} : TranslationSettings();
    }
};

} // namespace translation
