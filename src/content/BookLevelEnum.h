/*
 * Lists the levels of books and pairs each with its text, for the helpers that work on EnumTexts.
 */
#pragma once

#include "foundation/Enums.h"

enum class BookLevelEnum { Kid, Elementary, Middle, High, Adult };
template <> struct EnumTexts<BookLevelEnum> {
    using enum BookLevelEnum;
    static constexpr EnumText<BookLevelEnum> all[]{
        {Kid, u"Kid"}, {Elementary, u"Elementary"}, {Middle, u"Middle"}, {High, u"High"}, {Adult, u"Adult"}};
};
