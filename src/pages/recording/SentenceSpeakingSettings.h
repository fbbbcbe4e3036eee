#pragma once

#include "records/LearningOptions.h"

namespace recording
{

struct SentenceSpeakingSettings {
    QString caption = "EN"; ///< "EN", "KR", "EK" for both, or "NONE"
    int recordingCount = 1; ///< for each sentence
    bool isHomework = false;

    static SentenceSpeakingSettings of(const LearningOptions &options)
    {
        constexpr auto Step = StudyStepCodeEnum::SpeakingSpeechRecognition;
        SentenceSpeakingSettings settings{.isHomework = options.isHomework()};
        if (!settings.isHomework)
            return settings;
        const LearningOptions::StepOptions of = options.getStepOptions(Step);
        const QString ofKeyWords =
            "speakingsentence_subtitle_sb"; // contents with key words have an option of their own
        const QString caption = of.get(of.containsKey(ofKeyWords) ? ofKeyWords : "speakingsentence_subtitle");
        if (QStringList{"KR", "EK", "NONE"}.contains(caption))
            settings.caption = caption;
        settings.recordingCount = options.getNumber(Step, "record_cnt", 1, 1);
        return settings;
    }
};

} // namespace recording
