#pragma once

#include "foundation/Enums.h"

namespace dictation
{

/// The game that deals out dictation and composition.
enum class DCConfigModeEnums { Roulette, Ladder };

} // namespace dictation

template <> struct EnumTexts<dictation::DCConfigModeEnums> {
    using enum dictation::DCConfigModeEnums;
    static constexpr EnumText<dictation::DCConfigModeEnums> all[]{{Roulette, u"Roulette"}, {Ladder, u"Ladder"}};
};
