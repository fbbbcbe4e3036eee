#pragma once

#include "pages/film/VodTextTypeEnum.h"
#include "records/LearningOptions.h"

namespace film
{

struct VodSettings {
    bool isHomework = false;
    int repeats = 1;
    VodTextTypeEnum caption = VodTextTypeEnum::EN;

    static VodSettings of(const LearningOptions &options)
    {
        constexpr auto Step = StudyStepCodeEnum::VDListening;
        if (!options.isHomework())
            return {};
        const bool isBoth = options.getStepOptions(Step).get("vd_subtitle") == "EK";
        return {.isHomework = true,
            .repeats = options.getNumber(Step, "read_repeat_all_cnt", 1, 1),
            .caption = isBoth ? VodTextTypeEnum::EK : VodTextTypeEnum::EN};
    }
};

} // namespace film
