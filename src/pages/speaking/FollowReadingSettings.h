#pragma once

#include "records/LearningOptions.h"

#include <array>

namespace speaking
{

/// Self-study has these values. Points go by the try in which a sentence was read well enough, from the first on; later
/// ones earn nothing.
struct FollowReadingSettings {
    bool isHomework = false;
    std::array<int, 3> points{3, 2, 1};
    std::array<int, 3> retryPoints{3, 2, 1}; ///< when all is read once more
    int repeatAllCount = 1; ///< how often the text is read
    QString languageType = "EN"; ///< the subtitles: "EN", "EK" with Korean, "BL" without letters

    static FollowReadingSettings of(const LearningOptions &options)
    {
        if (!options.isHomework())
            return {};
        constexpr auto step = StudyStepCodeEnum::FollowReading;
        FollowReadingSettings settings{.isHomework = true,
            .points = {10, 5, 2},
            .repeatAllCount = options.getNumber(step, "read_repeat_all_cnt", 1, 1)};
        const QString subtitle = options.getStepOptions(step).get("followReading_subtitle");
        if (subtitle == "EK" || subtitle == "BL")
            settings.languageType = subtitle;
        return settings;
    }
};

} // namespace speaking
