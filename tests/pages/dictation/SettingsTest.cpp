#include "pages/dictation/SentencePage.h"
#include "pages/dictation/TrySettings.h"

#include <gtest/gtest.h>

using namespace dictation;

namespace
{

LearningOptions homework(const QString &step, const LearningOptions::StepOptions &own)
{
    LearningOptions options(LearningOptions::HomeworkLearningOption);
    options.addOptions(step, own);
    return options;
}

LearningOptions::StepOptions optionsOf(const QString &text)
{
    LearningOptions::StepOptions options;
    for (const QString &option : text.split(' ', Qt::SkipEmptyParts))
        options.put(option.section('=', 0, 0), option.section('=', 1));
    return options;
}

} // namespace

TEST(DictationSettings, TakeWhatAHomeworkAsksWithinReason)
{
    using enum DictationStudyTypeEnum;
    struct Case {
        const char *options;
        bool canTyping;
        int blankPercent, repeat, hintCount;
        DictationStudyTypeEnum studyType;
    };
    for (const Case &one : {Case{"", true, 60, 1, -1, CLICK},
             Case{"dictation_rate_sb=SB dictation_rate=40 dictation_method_cd=TY", true, SentencePage::KeyWords, 1, -1,
                 TYPING},
             Case{"dictation_rate=40 repeat_cnt=0 hint_cnt=0 dictation_method_cd=ST", false, 40, 1, 0, CLICK},
             Case{"dictation_rate=400 repeat_cnt=3 hint_cnt=some", true, 100, 3, -1, CLICK}}) {
        SCOPED_TRACE(one.options);
        const DictationSettings settings =
            DictationSettings::of(homework("LIDT", optionsOf(one.options)), one.canTyping);
        EXPECT_EQ(settings.blankPercent, one.blankPercent);
        EXPECT_EQ(settings.repeat, one.repeat);
        EXPECT_EQ(settings.hintCount, one.hintCount);
        EXPECT_EQ(settings.studyType, one.studyType);
    }
}

TEST(TrySettings, KeyboardsHaveOptionsOfTheirOwn)
{
    using enum DictationStudyTypeEnum;
    const LearningOptions options = homework("DTCP",
        optionsOf("dictation_rate=20 dictation2_rate=80 composition_rate=100 dictation_method_cd=TY"
                  " composition2_method_cd=ST repeat_all_cnt=2"));
    const auto step = StudyStepCodeEnum::DictationComposition;
    const auto textOf = [](const TrySettings::Way &way) {
        return value(way.studyType) + QString::number(way.blankPercent);
    };
    const TrySettings typed = TrySettings::ofPasses(options, step, true);
    EXPECT_EQ(textOf(typed.dictation) + textOf(typed.composition), "CLICK80SHADOW40");
    EXPECT_EQ(typed.repeat, 2);
    const TrySettings picked = TrySettings::ofPasses(options, step, false);
    EXPECT_EQ(textOf(picked.dictation) + textOf(picked.composition), "CLICK20CLICK100");
    const TrySettings mixed = TrySettings::ofMixture(options, true);
    EXPECT_EQ(textOf(mixed.dictation) + textOf(mixed.composition), "TYPING80SHADOW100");
    const LearningOptions endless = homework("DTCP", optionsOf("repeat_all_cnt=1000000"));
    EXPECT_EQ(TrySettings::ofPasses(endless, step, true).repeat, 100);
}
