#include "media/SoundDevice.h"

#include "media/SoundStream.h"
#include "media/WaveWriter.h"

#include <QDeadlineTimer>

namespace
{

constexpr int FrameSize = 2 * sizeof(qint16);
/// What the device holds is heard late, so it gets little.
constexpr int HeldMs = 40;
constexpr int StepMs = 10;
constexpr int PatienceMs = 3000;
constexpr int WakingMs = 5000; ///< until it is open; some servers start only when they are first needed

} // namespace

SoundDevice::SoundDevice(Render render)
    : SoundOutput(std::move(render))
    , m_thread(QThread::create([this] {
        run();
        // in the mixer's thread, which may not yet listen
        QMetaObject::invokeMethod(this, &SoundOutput::lost, Qt::QueuedConnection);
    }))
{
    m_thread->start(QThread::TimeCriticalPriority);
}

SoundDevice::~SoundDevice()
{
    m_thread->requestInterruption();
    m_thread->wait();
}

void SoundDevice::awaitOpen(int ms) const
{
    m_opened.wait_for(std::chrono::milliseconds(ms));
}

/// Until the device has gone or takes no more sound.
void SoundDevice::run()
{
    SoundStream device(SoundStream::Way::ToSpeaker, {}, 2, SoundSource::Rate, HeldMs);
    QDeadlineTimer patience(WakingMs);
    const auto goesOn = [&] {
        return device.work(StepMs) && !patience.hasExpired() && !m_thread->isInterruptionRequested();
    };
    while (!device.isOpen() && goesOn())
        continue;
    m_opening.set_value();

    std::vector<Frame> frames;
    while (device.isOpen() && goesOn()) {
        const qint64 room = qint64(pa_stream_writable_size(device.stream())) / FrameSize;
        const qint64 held = pa_stream_get_buffer_attr(device.stream())->tlength / FrameSize - room;
        frames.assign(room, Frame{});
        m_render(room, frames.data(), std::max<qint64>(0, held) + room);
        if (room == 0)
            continue;
        const QByteArray bytes = WaveWriter::toPcm(frames);
        pa_stream_write(device.stream(), bytes.constData(), bytes.size(), nullptr, 0, PA_SEEK_RELATIVE);
        patience.setRemainingTime(PatienceMs);
    }
}
