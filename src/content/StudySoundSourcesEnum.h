#pragma once

#include "foundation/Enums.h"

/// The sound within which a line's times are given: its own, the contents' sound or its video.
enum class StudySoundSourcesEnum { None, MP3, VOD };
template <> struct EnumTexts<StudySoundSourcesEnum> {
    using enum StudySoundSourcesEnum;
    static constexpr EnumText<StudySoundSourcesEnum> all[]{{None, u"None"}, {MP3, u"MP3"}, {VOD, u"VOD"}};
};
