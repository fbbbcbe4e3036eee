#pragma once

#include "records/LearningOptions.h"

namespace scriptdictation
{

/// What a sentence earns, and what each wrong choice takes away.
struct SentencePoints {
    int full;
    int wrong;
};
constexpr SentencePoints SelfStudyPoints{10, -2};
constexpr SentencePoints HomeworkPoints{20, -5};

struct DictationSettings {
    /// Instead of a share of the words.
    static constexpr int KeyWords = -1;

    /// The whole script is heard and filled in before it is judged; else sentence by sentence.
    bool isScriptStudy = true;
    bool isHomework = false;
    int blankPercent = 35;
    int passRate = 50; ///< of a script, in percent
    int passCount = 3; ///< who has heard it so often passes in any case
    int repeatCount = 1; ///< how often a sentence is filled in

    static DictationSettings ofScripts(const LearningOptions &options)
    {
        constexpr auto Step = StudyStepCodeEnum::DictationScrSent;
        DictationSettings settings{.isScriptStudy = true, .isHomework = options.isHomework()};
        settings.blankPercent = blankRate(options, Step, "script_blank_rate");
        settings.passRate = options.getNumber(Step, "pass_rate", settings.passRate, 0, 100);
        settings.passCount = options.getNumber(Step, "pass_cnt", settings.passCount, 1);
        return settings;
    }
    static DictationSettings ofSentences(const LearningOptions &options)
    {
        constexpr auto Step = StudyStepCodeEnum::DictationSentence;
        DictationSettings settings{.isScriptStudy = false, .isHomework = options.isHomework()};
        settings.blankPercent = options.isHomework() ? blankRate(options, Step, "sentence_blank_rate") : 40;
        settings.repeatCount = options.getNumber(Step, "repeat_cnt_mid", settings.repeatCount, 1);
        return settings;
    }

private:
    /// Contents with key words have an option of their own.
    static int blankRate(const LearningOptions &options, StudyStepCodeEnum step, const QString &id)
    {
        const QString ofKeyWords = id + "_sb";
        const LearningOptions::StepOptions of = options.getStepOptions(step);
        if (of.get(ofKeyWords) == "SB")
            return KeyWords;
        return options.getNumber(step, of.containsKey(ofKeyWords) ? ofKeyWords : id, 35, 0, 100);
    }
};

} // namespace scriptdictation
