#pragma once

#include "media/MpegHeader.h"

#include <QString>

/// Tells an MP3 file's length and form from its first frame, without decoding it. One reader serves many files.
class MP3Header
{
public:
    /// False when there is no such file or no frame in it; the fields then keep what the previous file left.
    bool readMP3Information(const QString &path);

    int intBitRate = 0; ///< kbit/s
    QString strFileName; ///< for the caller
    int intFileSize = 0;
    int intFrequency = 0; ///< Hz
    QString strMode;
    int intLength = 0; ///< whole seconds
    QString strLengthFormatted; ///< minutes and seconds, "MM:SS"
};
