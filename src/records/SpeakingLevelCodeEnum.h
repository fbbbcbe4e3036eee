#pragma once

#include "foundation/Enums.h"

/// How strict a speaking page is. Not used by the application.
enum class SpeakingLevelCodeEnum { Beginner, Intermediate, Advanced };
template <> struct EnumTexts<SpeakingLevelCodeEnum> {
    using enum SpeakingLevelCodeEnum;
    static constexpr EnumText<SpeakingLevelCodeEnum> all[]{
        {Beginner, u"Beginner"}, {Intermediate, u"Intermediate"}, {Advanced, u"Advanced"}};
};
