#include "media/MicrophoneDevice.h"

#include <QtEndian>

MicrophoneDevice::MicrophoneDevice(const QAudioDevice &device, int rate)
    : Microphone(rate)
    , m_source(new QAudioSource(device, format(rate)))
{
}

/// As a source dies, the toolkit handles what waits in the event loop, such as the next press. That may reach whoever
/// is just ending this, so the source dies once he has done.
MicrophoneDevice::~MicrophoneDevice()
{
    m_source->stop();
    m_source->deleteLater();
}

QAudioFormat MicrophoneDevice::format(int rate)
{
    QAudioFormat format;
    format.setSampleRate(rate);
    format.setChannelCount(1);
    format.setSampleFormat(QAudioFormat::Int16);
    return format;
}

bool MicrophoneDevice::start()
{
    m_input = m_source->start();
    if (!m_input || m_source->error() != QAudio::NoError) {
        m_input = nullptr;
        return false;
    }
    connect(m_input, &QIODevice::readyRead, this, &MicrophoneDevice::read);
    return true;
}

void MicrophoneDevice::stop()
{
    read();
    m_input = nullptr;
    m_source->stop();
}

void MicrophoneDevice::read()
{
    if (!m_input)
        return;
    const QByteArray bytes = m_input->readAll();
    std::vector<float> samples(bytes.size() / sizeof(qint16));
    for (std::size_t i = 0; i < samples.size(); ++i)
        samples[i] = float(qFromUnaligned<qint16>(bytes.constData() + i * sizeof(qint16))) / 32768;
    handOver(std::move(samples));
}
