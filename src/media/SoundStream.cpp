#include "media/SoundStream.h"

SoundStream::SoundStream(Way way, const QByteArray &device, int channels, int rate, int heldMs)
    : m_way(way)
    , m_device(device)
    , m_format{PA_SAMPLE_S16LE, quint32(rate), quint8(channels)}
    , m_heldMs(heldMs)
{
}

SoundStream::~SoundStream()
{
    if (m_stream)
        pa_stream_unref(m_stream);
}

bool SoundStream::work(int ms)
{
    if (!m_server.work(ms))
        return false;
    if (!m_stream && m_server.isReady())
        open();
    return !m_stream || PA_STREAM_IS_GOOD(pa_stream_get_state(m_stream));
}

void SoundStream::open()
{
    constexpr quint32 AsUsual = -1;
    const auto held = quint32(pa_usec_to_bytes(m_heldMs * PA_USEC_PER_MSEC, &m_format));
    const pa_buffer_attr buffer{AsUsual, held, AsUsual, AsUsual, held};
    const char *device = m_device.isEmpty() ? nullptr : m_device.constData();
    m_stream = pa_stream_new(m_server.context(), "sound", &m_format, nullptr);
    if (m_way == Way::ToSpeaker)
        pa_stream_connect_playback(m_stream, device, &buffer, PA_STREAM_ADJUST_LATENCY, nullptr, nullptr);
    else
        pa_stream_connect_record(m_stream, device, &buffer, PA_STREAM_ADJUST_LATENCY);
}
