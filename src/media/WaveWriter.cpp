#include "media/WaveWriter.h"

#include <QtEndian>

#include <algorithm>
#include <cmath>

namespace
{

constexpr quint16 Pcm = 1;
constexpr quint16 Extensible = 0xfffe;
constexpr quint32 FrontLeftAndRight = 3;
constexpr char FloatFormat[]{"\x03\x00\x00\x00\x00\x00\x10\x00\x80\x00\x00\xaa\x00\x38\x9b\x71"};

/// A sample that is no number becomes silence: damaged files hold some, and the lowest value would be a loud click.
int scaled(double x, double factor, double middle, int low, int high)
{
    return int(std::clamp((std::isnan(x) ? 0 : x) * factor + middle, double(low), double(high)));
}

} // namespace

WaveWriter::WaveWriter(int channels, int bitsPerSample, int samplesPerSec, QByteArray buffer)
    : m_waveBytes(std::move(buffer))
    , m_nChannels(channels)
    , m_nBitsPerSample(bitsPerSample)
    , m_nSamplesPerSec(samplesPerSec)
    , m_useFloat(bitsPerSample >= 32)
{
}

void WaveWriter::writeWAVEHeader()
{
    const quint16 blockAlign = m_nChannels * (m_nBitsPerSample / 8);
    m_writePointer = 0;
    addSoundBytes("RIFF");
    m_riffSizePointer = m_writePointer;
    put<quint32>(0);
    addSoundBytes("WAVEfmt ");
    put<quint32>(m_useFloat ? 40 : 16);
    put<quint16>(m_useFloat ? Extensible : Pcm);
    put<quint16>(m_nChannels);
    put<quint32>(m_nSamplesPerSec);
    put<quint32>(m_nSamplesPerSec * blockAlign);
    put<quint16>(blockAlign);
    put<quint16>(m_nBitsPerSample);
    if (m_useFloat) {
        put<quint16>(22);
        put<quint16>(m_nBitsPerSample);
        put<quint32>(FrontLeftAndRight);
        addSoundBytes(QByteArray(FloatFormat, 16));
        addSoundBytes("fact");
        put<quint32>(4);
        m_factSamplesPointer = m_writePointer;
        put<quint32>(1);
    }
    addSoundBytes("data");
    m_dataSizePointer = m_writePointer;
    put<quint32>(0);
}

bool WaveWriter::addSamples(std::span<const float> samples)
{
    if (m_nChannels == 2 && samples.size() % 2 != 0)
        return false;
    const int width = m_useFloat ? (m_nBitsPerSample > 32 ? 8 : 4) : (m_nBitsPerSample == 8 ? 1 : 2);
    char *out = room(qsizetype(samples.size()) * width);
    for (const float sample : samples) {
        switch (width) {
        case 1:
            *out = char(numberTo8bit(sample));
            break;
        case 2:
            qToLittleEndian<quint16>(numberTo16bit(sample), out);
            break;
        case 4:
            qToLittleEndian<float>(sample, out);
            break;
        default:
            qToLittleEndian<double>(sample, out);
        }
        out += width;
    }
    return true;
}

void WaveWriter::addSoundBytes(const QByteArray &bytes)
{
    std::copy(bytes.begin(), bytes.end(), room(bytes.size()));
}

void WaveWriter::finalize()
{
    const quint32 length = m_writePointer - (m_dataSizePointer + 4);
    if (length % 2 != 0)
        put<quint8>(0);
    fillIn<quint32>(m_riffSizePointer, m_waveBytes.size() - 8);
    if (m_useFloat)
        fillIn<quint32>(m_factSamplesPointer, length / (m_nBitsPerSample / 8));
    fillIn<quint32>(m_dataSizePointer, length);
}

quint32 WaveWriter::numberTo8bit(double x)
{
    return scaled(x, 128, 127, 0, 255);
}

quint32 WaveWriter::numberTo16bit(double x)
{
    return scaled(x, 32767, 0.5, -32768, 32767);
}

QByteArray WaveWriter::toWave(std::span<const float> samples, int samplesPerSec)
{
    WaveWriter writer(1, 16, samplesPerSec);
    writer.writeWAVEHeader();
    writer.addSamples(samples);
    writer.finalize();
    return std::move(writer.m_waveBytes);
}

QByteArray WaveWriter::toPcm(std::span<const Frame> frames)
{
    static_assert(sizeof(Frame) == 2 * sizeof(float));
    WaveWriter writer(2);
    writer.addSamples({reinterpret_cast<const float *>(frames.data()), frames.size() * 2});
    return std::move(writer.m_waveBytes);
}

/// Makes room for bytes at the write position and moves it past them.
char *WaveWriter::room(qsizetype count)
{
    const qsizetype start = m_writePointer;
    m_writePointer += count;
    if (m_waveBytes.size() < m_writePointer)
        m_waveBytes.resize(m_writePointer);
    return m_waveBytes.data() + start;
}

template <typename T> void WaveWriter::put(T number)
{
    qToLittleEndian<T>(number, room(sizeof(T)));
}

template <typename T> void WaveWriter::fillIn(qsizetype position, T number)
{
    qToLittleEndian<T>(number, m_waveBytes.data() + position);
}
