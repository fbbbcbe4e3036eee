#pragma once

#include "foundation/Enums.h"

/// How the words are picked that the later word steps study.
enum class WordCheckupChoiceTypeEnum { wordCheckup, wordChoice };
template <> struct EnumTexts<WordCheckupChoiceTypeEnum> {
    using enum WordCheckupChoiceTypeEnum;
    static constexpr EnumText<WordCheckupChoiceTypeEnum> all[]{{wordCheckup, u"CU"}, {wordChoice, u"CH"}};
};
