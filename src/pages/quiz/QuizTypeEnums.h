#pragma once

#include "foundation/Enums.h"

/// How the quiz step is taken.
enum class QuizTypeEnums { GameType, TestType };
template <> struct EnumTexts<QuizTypeEnums> {
    using enum QuizTypeEnums;
    static constexpr EnumText<QuizTypeEnums> all[]{{GameType, u"game"}, {TestType, u"test"}};
};
