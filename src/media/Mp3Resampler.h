#pragma once

#include "foundation/Event.h"
#include "foundation/LinkedHashMap.h"
#include "media/EncoderRun.h"

/// Makes the samples from which the waveform of a contents sound is drawn. They go through a 16 kHz mono copy into the
/// map, under the sound's path: 16-bit little-endian, left and right for each frame of 44.1 kHz, without a header.
class Mp3Resampler : public EventDispatcher
{
public:
    /// The map holds the path.
    static inline const EventType<Event> RESAMPLE_FINISH{QStringLiteral("ResampleFinish")};
    /// The sound or the encoder is missing, or the encoder failed.
    static inline const EventType<Event> RESAMPLE_ERROR{QStringLiteral("ResampleError")};

    /// Of the samples in the map.
    static constexpr double BytesPerMs = 44.1 * 2 * sizeof(qint16);

    /// The map outlives this object.
    explicit Mp3Resampler(LinkedHashMap<QString, QByteArray> &waveBytes)
        : m_waveBytes(waveBytes)
    {
    }

    /// One event follows, within the call when nothing has to be done or can be. A run that is under way is given up.
    void start(const QString &srcFilePath);

    /// A recording's copy carries this index in its name.
    void setIsRecord(bool isRecord) { m_isRecord = isRecord; }
    void setIndex(int index) { m_index = index; }

private:
    QString copyName(const QString &source) const;
    void decode(const QString &source);

    LinkedHashMap<QString, QByteArray> &m_waveBytes;
    bool m_isRecord = false;
    int m_index = 0;
    std::unique_ptr<EncoderRun> m_run;
};
