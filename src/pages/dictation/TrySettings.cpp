#include "pages/dictation/TrySettings.h"

#include "foundation/Const.h"

namespace dictation
{

namespace
{

/// All these pages have the options of this step.
constexpr auto Step = StudyStepCodeEnum::DictationComposition;

void read(TrySettings::Way &way, const LearningOptions &options, const QString &name, bool isTyped)
{
    way.blankPercent = options.getNumber(Step, name + "_rate", way.blankPercent, 0, 100);
    if (isTyped)
        way.studyType = studyTypeOf(options.getStepOptions(Step).get(name + "_method_cd"), way.studyType);
}

} // namespace

void TrySettings::takeHomework(const LearningOptions &options)
{
    isHomework = true;
    answer = HomeworkAnswer;
    clickWrong = -5;
    typingWrong = -10;
    repeat = options.getNumber(Step, "repeat_all_cnt", 1, 1, 100);
    hintCount = options.getNumber(Step, "hint_cnt", -1, -1);
}

TrySettings TrySettings::ofPasses(const LearningOptions &options, StudyStepCodeEnum step, bool canTyping)
{
    const bool isTyped = canTyping && step == Step;
    TrySettings settings{.canTyping = mayType(canTyping)};
    settings.dictation.blankPercent = 40;
    if (options.isHomework()) {
        settings.takeHomework(options);
        settings.composition = settings.dictation;
        read(settings.dictation, options, isTyped ? "dictation2" : "dictation", isTyped);
        read(settings.composition, options, isTyped ? "composition2" : "composition", isTyped);
        return settings;
    }
    if (isTyped && Const::isMiddle())
        settings.dictation = {DictationStudyTypeEnum::TYPING, 60};
    settings.composition = settings.dictation;
    return settings;
}

TrySettings TrySettings::ofMixture(const LearningOptions &options, bool canTyping)
{
    TrySettings settings{.canTyping = mayType(canTyping)};
    if (!options.isHomework())
        return settings;
    settings.takeHomework(options);
    for (const QString number : {"", "2"}) {
        read(settings.dictation, options, "dictation" + number, canTyping);
        read(settings.composition, options, "composition" + number, canTyping);
    }
    return settings;
}

} // namespace dictation
