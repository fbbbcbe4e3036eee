#pragma once

#include "content/StudyTypeEnum.h"
#include "records/LearningOptions.h"

namespace sentencelistening
{

struct ListeningSettings {
    bool isHomework = false;
    int rightPoints = 2;
    int wrongPoints = 0;
    int repeats = 1;
    /// "EN", "KR", "EK" (both) or "BL" (without letters)
    QString caption = QStringLiteral("EN");
    bool canChangeSpeed = true;
    /// The counter leads to other sentences, not only from one to the next.
    bool canMove = false;
    bool canPrint = true;
    StudyTypeEnum withoutKorean = StudyTypeEnum::EnglishReading;
    /// A text for reading sounds in one piece.
    bool playsThrough = true;
    /// The sound always has times of its own.
    bool isMp3Timed = false;
    /// What is asked again earns the points of a retry as soon as the sentence is recorded, not only when all are.
    bool isSoonRetried = false;

    static ListeningSettings of(const LearningOptions &options)
    {
        constexpr auto Step = StudyStepCodeEnum::ListeningOriginal;
        if (!options.isHomework())
            return {};
        ListeningSettings settings{.isHomework = true, .rightPoints = 5, .wrongPoints = -5, .canChangeSpeed = false};
        settings.repeats = options.getNumber(Step, "read_repeat_all_cnt", settings.repeats, 1);
        settings.pickCaption(options.getStepOptions(Step).get("lior_subtitle"));
        return settings;
    }
    /// Beside web animations.
    static ListeningSettings ofAnimated(const LearningOptions &options)
    {
        ListeningSettings settings = of(options);
        const LearningOptions::StepOptions step = options.getStepOptions(StudyStepCodeEnum::ListeningOriginal);
        if (options.isHomework() && !step.containsKey("lior_subtitle"))
            settings.pickCaption(step.get("mfx_lior_subtitle"));
        settings.canChangeSpeed = true;
        settings.canMove = !options.isHomework();
        settings.canPrint = false;
        settings.withoutKorean = StudyTypeEnum::MFX;
        settings.playsThrough = false;
        settings.isMp3Timed = true;
        settings.isSoonRetried = true;
        return settings;
    }

private:
    void pickCaption(const QString &key)
    {
        if (QStringList{"EN", "KR", "EK", "BL"}.contains(key))
            caption = key;
    }
};

} // namespace sentencelistening
