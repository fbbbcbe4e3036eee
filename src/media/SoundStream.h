#pragma once

#include "media/SoundLink.h"

#include <QByteArray>

/// Sound that goes to a speaker or comes from a microphone, in whole numbers of 16 bits.
class SoundStream
{
public:
    enum class Way { ToSpeaker, FromMicrophone };

    /// Without a name it is the device that the learner has chosen. What is held on the way is heard late.
    SoundStream(Way way, const QByteArray &device, int channels, int rate, int heldMs);
    ~SoundStream();
    SoundStream(const SoundStream &) = delete;
    SoundStream &operator=(const SoundStream &) = delete;

    /// As that of the link. False also when the device doesn't open or has gone.
    bool work(int ms);
    bool isOpen() const { return m_stream && pa_stream_get_state(m_stream) == PA_STREAM_READY; }
    pa_stream *stream() const { return m_stream; }

private:
    void open();

    const Way m_way;
    const QByteArray m_device;
    const pa_sample_spec m_format;
    const int m_heldMs;
    SoundLink m_server;
    pa_stream *m_stream = nullptr;
};
