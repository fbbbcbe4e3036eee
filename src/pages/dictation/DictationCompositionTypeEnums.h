#pragma once

#include "foundation/Enums.h"

namespace dictation
{

/// How the sentences of a contents are studied: heard and written down, composed from their translation, the one after
/// the other, or mixed as a game decides.
enum class DictationCompositionTypeEnums { Dictation, Composition, All, Mix };

} // namespace dictation

template <> struct EnumTexts<dictation::DictationCompositionTypeEnums> {
    using enum dictation::DictationCompositionTypeEnums;
    static constexpr EnumText<dictation::DictationCompositionTypeEnums> all[]{
        {Dictation, u"DT"}, {Composition, u"CP"}, {All, u"ALL"}, {Mix, u"MIX"}};
};
