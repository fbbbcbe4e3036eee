#pragma once

#include "foundation/Enums.h"

namespace bingo
{

/// Which side of the words the cards show: the English words in the first round, their meanings in the second.
enum class VocaGameEnum { ENG, KOR };

} // namespace bingo

template <> struct EnumTexts<bingo::VocaGameEnum> {
    using enum bingo::VocaGameEnum;
    static constexpr EnumText<bingo::VocaGameEnum> all[]{{ENG, u"ENG"}, {KOR, u"KOR"}};
};
