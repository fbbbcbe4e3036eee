#pragma once

#include <QByteArray>

/// How many bytes the tag in front of an MP3 file's sound takes; 0 when there is none.
inline qsizetype id3TagSize(const QByteArray &file)
{
    constexpr int Header = 10;
    if (!file.startsWith("ID3") || file.size() < Header)
        return 0;
    qsizetype size = 0;
    for (int i = 6; i < Header; ++i)
        size = size << 7 | (file.at(i) & 0x7f);
    return Header + size;
}
