#include "media/SoundDevice.h"

#include "media/WaveWriter.h"

#include <QAudioSink>
#include <QEventLoop>
#include <QTimer>

namespace
{

constexpr int FrameSize = 2 * sizeof(qint16);
/// What the device holds is heard late, so it gets little.
constexpr int HeldMs = 40;
constexpr int StepMs = 10;
constexpr int PatienceSteps = 3000 / StepMs;

QAudioFormat format()
{
    QAudioFormat format;
    format.setSampleRate(SoundSource::Rate);
    format.setChannelCount(2);
    format.setSampleFormat(QAudioFormat::Int16);
    return format;
}

} // namespace

SoundDevice::SoundDevice(const QAudioDevice &device, Render render)
    : SoundOutput(std::move(render))
    , m_thread(QThread::create([this, device] { run(device); }))
{
    m_thread->start(QThread::TimeCriticalPriority);
}

SoundDevice::~SoundDevice()
{
    m_thread->quit();
    m_thread->wait();
}

void SoundDevice::run(const QAudioDevice &device)
{
    QAudioSink sink(device, format());
    sink.setBufferSize(FrameSize * SoundSource::Rate * HeldMs / 1000);
    // a sink that fetches its data itself does so in large pieces, and stops when it holds little
    QIODevice *output = sink.start();
    QByteArray rest;
    std::vector<Frame> frames;
    int idleSteps = 0;
    QEventLoop loop;

    const auto step = [&] {
        if (!output || sink.state() == QAudio::StoppedState || idleSteps++ > PatienceSteps) {
            loop.quit();
            Q_EMIT lost();
            return;
        }
        const qint64 held = std::max<qint64>(0, sink.bufferSize() - sink.bytesFree()) / FrameSize;
        const qint64 room = rest.isEmpty() ? sink.bytesFree() / FrameSize : 0;
        frames.assign(room, Frame{});
        m_render(room, frames.data(), held + room);
        if (room > 0)
            rest = WaveWriter::toPcm(frames);
        const qint64 written = output->write(rest);
        if (written > 0) {
            rest.remove(0, written);
            idleSteps = 0;
        }
    };
    QTimer timer;
    timer.setTimerType(Qt::PreciseTimer);
    QObject::connect(&timer, &QTimer::timeout, &timer, step);
    timer.start(StepMs);
    loop.exec();
}
