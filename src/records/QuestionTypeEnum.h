#pragma once

#include "foundation/Enums.h"

/// How a question is answered: by choosing, or by putting an answer together.
enum class QuestionTypeEnum { None, Selected, Constructed };
template <> struct EnumTexts<QuestionTypeEnum> {
    using enum QuestionTypeEnum;
    static constexpr EnumText<QuestionTypeEnum> all[]{{None, u"N"}, {Selected, u"S"}, {Constructed, u"C"}};
};
