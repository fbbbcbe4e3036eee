#pragma once

#include "content/StudyStepCodeEnum.h"

#include <QString>

/// What the application does with a step beside showing its page. One table says it for all steps.
struct StepTraits {
    static const StepTraits &of(StudyStepCodeEnum step);
    /// That of a text which names no step is empty.
    static const StepTraits &of(const QString &stepCode);

    /// Asked before the first page by what StudyPageFactory::createTypePopup makes.
    struct TypeQuestion {
        QString option; ///< of the step, which keeps the answer; without one nothing is asked
        QString withoutKorean; ///< the answer where nothing is translated; empty when that plays no part
        bool isAskedEachTime = false;
        bool needsTyping = false;
        bool isOfReading = true; ///< also asked in English reading
    };
    TypeQuestion typeQuestion;
    bool hasWordList = false; ///< it studies the words of the contents
    bool needsChosenWords = false; ///< the learner has chosen his words before
    bool isDesktopOnly = false;
    bool needsEncoder = false;
    bool hasBoard = false; ///< tutors may draw over its page
    bool hasFontSize = false; ///< its texts follow the chosen size
    bool hidesDictionary = false; ///< which would give away what it asks
};
