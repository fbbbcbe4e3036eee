#pragma once

#include "foundation/Enums.h"

namespace film
{

/// Which captions a film has. The texts are what the learner picks from.
enum class VodTextTypeEnum {
    EN,
    EK, ///< both languages
    KR,
    BL, ///< none; the script shows the English text without its letters
};

} // namespace film

template <> struct EnumTexts<film::VodTextTypeEnum> {
    using enum film::VodTextTypeEnum;
    static constexpr EnumText<film::VodTextTypeEnum> all[]{
        {EN, u"영어"}, {EK, u"영한"}, {KR, u"한글"}, {BL, u"무자막"}};
};
