#pragma once

#include "foundation/Enums.h"

/// How sentences are translated: one of five is chosen, or the learner types his own.
enum class TranslationTypeEnum { transLation, transLationNew };
template <> struct EnumTexts<TranslationTypeEnum> {
    using enum TranslationTypeEnum;
    static constexpr EnumText<TranslationTypeEnum> all[]{{transLation, u"TL"}, {transLationNew, u"TN"}};
};
