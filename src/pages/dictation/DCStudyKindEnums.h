#pragma once

#include "foundation/Enums.h"
#include "foundation/UtilApi.h"

namespace dictation
{

/// Is a sentence heard and written down, or is its translation read and composed?
enum class DCStudyKindEnums { OnlyDictation, OnlyComposition, DicNComp };

/// By the two options of a homework. One that names neither has both.
inline DCStudyKindEnums ConvertEnums(const QString &composition, const QString &dictation)
{
    const bool isComposition = UtilApi::convertBool(composition);
    if (isComposition == UtilApi::convertBool(dictation))
        return DCStudyKindEnums::DicNComp;
    return isComposition ? DCStudyKindEnums::OnlyComposition : DCStudyKindEnums::OnlyDictation;
}

} // namespace dictation

template <> struct EnumTexts<dictation::DCStudyKindEnums> {
    using enum dictation::DCStudyKindEnums;
    static constexpr EnumText<dictation::DCStudyKindEnums> all[]{{OnlyDictation, u"dictation"},
        {OnlyComposition, u"composition"}, {DicNComp, u"dictationNcomposition"}, // the same as numbers
        {OnlyDictation, u"0"}, {OnlyComposition, u"1"}, {DicNComp, u"2"}};
};
