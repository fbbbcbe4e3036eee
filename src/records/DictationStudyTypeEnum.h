#pragma once

#include "foundation/Enums.h"

/// How the learner fills the blanks of dictation and composition: by clicking examples, by typing, or by typing over
/// the text's shadow.
enum class DictationStudyTypeEnum { CLICK, TYPING, SHADOW };
template <> struct EnumTexts<DictationStudyTypeEnum> {
    using enum DictationStudyTypeEnum;
    static constexpr EnumText<DictationStudyTypeEnum> all[]{
        {CLICK, u"CLICK"}, {TYPING, u"TYPING"}, {SHADOW, u"SHADOW"}};
};
