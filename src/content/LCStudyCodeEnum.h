#pragma once

#include "foundation/Enums.h"

/// Which scripts a listening homework covers: those with a quiz not yet answered right, or all.
enum class LCStudyCodeEnum { ZD, FD };
template <> struct EnumTexts<LCStudyCodeEnum> {
    using enum LCStudyCodeEnum;
    static constexpr EnumText<LCStudyCodeEnum> all[]{{ZD, u"ZD"}, {FD, u"FD"}};
};
