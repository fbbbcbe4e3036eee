#pragma once

#include "media/SoundSource.h"

#include <QByteArray>

#include <span>

/// Turns samples from -1 to 1 into the bytes of a WAV file: whole numbers at 8 or 16 bits, or floats at 32 or 64.
/// Without a header it is a plain converter.
class WaveWriter
{
public:
    explicit WaveWriter(int channels = 1, int bitsPerSample = 16, int samplesPerSec = 44'100, QByteArray buffer = {});

    /// At the start of the buffer.
    void writeWAVEHeader();
    /// False, with nothing written, when stereo samples end within a frame.
    bool addSamples(std::span<const float> samples);
    void addSoundBytes(const QByteArray &bytes);
    /// Pads the data to an even length and fills in the sizes that the header left open.
    void finalize();

    /// Both clamp what lies out of range.
    static quint32 numberTo8bit(double x);
    static quint32 numberTo16bit(double x);

    /// A whole file in one channel.
    static QByteArray toWave(std::span<const float> samples, int samplesPerSec = 44'100);
    /// Frames as 16-bit stereo.
    static QByteArray toPcm(std::span<const Frame> frames);

    QByteArray m_waveBytes;

private:
    char *room(qsizetype count);
    template <typename T> void put(T number);
    template <typename T> void fillIn(qsizetype position, T number);

    const int m_nChannels;
    const int m_nBitsPerSample;
    const int m_nSamplesPerSec;
    const bool m_useFloat;
    qsizetype m_writePointer = 0;
    qsizetype m_riffSizePointer = 0;
    qsizetype m_dataSizePointer = 0;
    qsizetype m_factSamplesPointer = 0;
};
