#pragma once

#include "foundation/Enums.h"

/// How the learner did on the quizzes of a script.
enum class QuizResultEnum {
    O, ///< all right
    X, ///< at least one wrong
    N, ///< not finished
};
template <> struct EnumTexts<QuizResultEnum> {
    using enum QuizResultEnum;
    static constexpr EnumText<QuizResultEnum> all[]{{O, u"O"}, {X, u"X"}, {N, u"N"}};
};
