#pragma once

#include "foundation/Enums.h"

/// How a quiz is answered: by choosing an example ("O", or "OH" when the examples are only heard, "PS", "ST", "TC",
/// "PO"), by writing the answer ("S"), or otherwise.
enum class QuizTypeEnum { O, OH, S, D, SI, PS, ST, TC, PO, SKL, SKR, SKLR };
template <> struct EnumTexts<QuizTypeEnum> {
    using enum QuizTypeEnum;
    static constexpr EnumText<QuizTypeEnum> all[]{{O, u"O"}, {OH, u"OH"}, {S, u"S"}, {D, u"D"}, {SI, u"SI"},
        {PS, u"PS"}, {ST, u"ST"}, {TC, u"TC"}, {PO, u"PO"}, {SKL, u"SKL"}, {SKR, u"SKR"}, {SKLR, u"SKLR"}};
};
