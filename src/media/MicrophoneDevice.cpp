#include "media/MicrophoneDevice.h"

#include "media/SoundStream.h"

#include <QDeadlineTimer>
#include <QtEndian>

namespace
{

constexpr int PeriodMs = 20;
constexpr int PatienceMs = 3000; ///< while it wakes up, nobody is heard

} // namespace

MicrophoneDevice::MicrophoneDevice(const QByteArray &name, int rate)
    : Microphone(rate)
    , m_name(name)
{
}

MicrophoneDevice::~MicrophoneDevice() = default;

bool MicrophoneDevice::start()
{
    m_stream = std::make_unique<SoundStream>(SoundStream::Way::FromMicrophone, m_name, 1, rate, PeriodMs);
    // some servers call a headset open before its radio link stands
    const auto hears = [this] { return m_stream->isOpen() && pa_stream_readable_size(m_stream->stream()) > 0; };
    for (const QDeadlineTimer end(PatienceMs); !hears() && !end.hasExpired();) {
        if (!m_stream->work(int(end.remainingTime()))) {
            m_stream.reset();
            return false;
        }
    }
    Clock::instance().cancel(m_timer);
    m_timer = Clock::instance().every(PeriodMs, this, [this] { read(); });
    return true;
}

void MicrophoneDevice::stop()
{
    Clock::instance().cancel(m_timer);
    read();
    m_stream.reset();
}

void MicrophoneDevice::read()
{
    if (!m_stream || !m_stream->work(0) || !m_stream->isOpen())
        return;
    std::vector<float> samples;
    const void *piece = nullptr;
    std::size_t size = 0;
    while (pa_stream_peek(m_stream->stream(), &piece, &size) == 0 && size > 0) {
        const auto *bytes = static_cast<const char *>(piece);
        for (std::size_t i = 0; i + sizeof(qint16) <= size; i += sizeof(qint16))
            samples.push_back(bytes ? float(qFromUnaligned<qint16>(bytes + i)) / 32768 : 0); // or the sound has a gap
        pa_stream_drop(m_stream->stream());
    }
    handOver(std::move(samples));
}
