#pragma once

#include "foundation/Enums.h"

/// The pictures of a quiz: none, one for the whole quiz, or one for each of two to five examples. The
/// number of a constant is that of its pictures.
enum class PicTypeEnum { N, E1, E2, E3, E4, E5 };
template <> struct EnumTexts<PicTypeEnum> {
    using enum PicTypeEnum;
    static constexpr EnumText<PicTypeEnum> all[]{
        {N, u"N"}, {E1, u"E1"}, {E2, u"E2"}, {E3, u"E3"}, {E4, u"E4"}, {E5, u"E5"}};
};
