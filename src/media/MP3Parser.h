#pragma once

#include "foundation/Event.h"
#include "media/MpegHeader.h"

#include <QByteArray>
#include <QFileInfo>

#include <optional>

/// One frame of a file, in place.
struct ByteArraySegment {
    qsizetype start;
    qsizetype length;
    QByteArray byteArray;
};

/// Walks over the frames of an MP3 file. Raises "complete" on itself when a file is loaded and its first frame is
/// found. Not used by the application.
class MP3Parser : public EventDispatcher
{
public:
    static inline const EventType<Event> COMPLETE{QStringLiteral("complete")};

    void load(const QString &url);
    void loadFileRef(const QFileInfo &picked) { load(picked.filePath()); }
    /// The next whole frame that goes with the first one; none at the end.
    std::optional<ByteArraySegment> getNextFrame();
    /// Appends the byte that names this sound's form in a record of compressed sound.
    void writeSoundFormat(QByteArray &record) const;

    uint sampleRate = 0; ///< Hz
    uint channels = 0;

private:
    void take(const QByteArray &file);
    bool findFirstFrame();
    std::optional<MpegHeader> headerAt(qsizetype place) const;
    qsizetype sizeOf(const MpegHeader &header) const;

    QByteArray mp3Data;
    qsizetype currentPosition = 0;
    int version = 0;
};
