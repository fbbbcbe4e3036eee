#pragma once

#include "foundation/Enums.h"

/// The place of a line in a script; `Normal` for lines of other texts.
enum class KXTextTypeEnum { Script, Question, Example, Normal, Subject };
template <> struct EnumTexts<KXTextTypeEnum> {
    using enum KXTextTypeEnum;
    static constexpr EnumText<KXTextTypeEnum> all[]{{Script, u"Script"}, {Question, u"Question"}, {Example, u"Example"},
        {Normal, u"Normal"}, {Subject, u"Subject"}};
};
