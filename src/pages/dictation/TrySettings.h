#pragma once

#include "pages/dictation/DictationCompositionTypeEnums.h"
#include "pages/dictation/DictationSettings.h"

namespace dictation
{

/// Of the pages that count the tries at each sentence. Self-study has these values.
struct TrySettings {
    struct Way {
        DictationStudyTypeEnum studyType = DictationStudyTypeEnum::CLICK;
        int blankPercent = 60;
    };

    bool isHomework = false;
    bool canTyping = true; ///< the learner may pick typing
    int answer = 5; ///< points of a sentence, and what mistakes take away from them
    int clickWrong = 0;
    int typingWrong = 0;
    int repeat = 1; ///< how often all sentences are gone through
    int hintCount = -1; ///< for each try; -1 = no limit
    Way dictation;
    Way composition;

    /// For a way that has been picked, where dictation and composition come one after the other.
    static TrySettings ofPasses(const LearningOptions &options, StudyStepCodeEnum step, bool canTyping);
    /// For the mixture of both.
    static TrySettings ofMixture(const LearningOptions &options, bool canTyping);

private:
    void takeHomework(const LearningOptions &options);
};

} // namespace dictation
