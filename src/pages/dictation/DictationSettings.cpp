/*
 * Turns the options of a homework into the settings of the dictation page; self-study keeps the
 * standard values.
 */
#include "pages/dictation/DictationSettings.h"

#include "pages/dictation/SentencePage.h"

namespace dictation
{

DictationSettings DictationSettings::of(const LearningOptions &options, bool canTyping)
{
    DictationSettings settings{.canTyping = mayType(canTyping)};
    if (!options.isHomework())
        return settings;
    constexpr auto step = StudyStepCodeEnum::Dictation;
    const LearningOptions::StepOptions own = options.getStepOptions(step);
    settings.isHomework = true;
    // The costs of mistakes stay as in self-study, so 20 points bear four wrong clicks at -5 or
    // two wrong typings at -10.
    settings.answer = HomeworkAnswer;
    settings.retryAnswer = 5;
    settings.retryClickWrong = 0;
    settings.retryTypingWrong = 0;
    // If both options are there, the one with _sb wins.
    const QString rate = own.containsKey("dictation_rate_sb") ? "dictation_rate_sb" : "dictation_rate";
    settings.blankPercent = own.get(rate) == "SB"
        ? SentencePage::KeyWords
        : options.getNumber(step, rate, settings.blankPercent, SentencePage::KeyWords, 100);
    // Without typing, the method in the options is ignored and CLICK stays.
    if (canTyping)
        settings.studyType = studyTypeOf(own.get("dictation_method_cd"), settings.studyType);
    settings.repeat = options.getNumber(step, "repeat_cnt", 1, 1);
    settings.hintCount = options.getNumber(step, "hint_cnt", -1, -1);
    return settings;
}

} // namespace dictation
