#pragma once

#include <QtGlobal>

/// The four bytes with which every frame of an MPEG audio file begins.
class MpegHeader
{
public:
    enum Version { Mpeg25 = 0, Reserved = 1, Mpeg2 = 2, Mpeg1 = 3 };
    enum Layer { LayerIII = 1, LayerII = 2, LayerI = 3 };
    static constexpr int SingleChannel = 3;

    MpegHeader() = default;
    explicit MpegHeader(quint32 bits)
        : m_bits(bits)
    {
    }

    bool isValid() const;

    int version() const { return field(19, 2); }
    int layer() const { return field(17, 2); }
    int channelMode() const { return field(6, 2); }
    int channels() const { return channelMode() == SingleChannel ? 1 : 2; }
    bool isPadded() const { return field(9, 1) != 0; }
    /// In Hz.
    int sampleRate() const;
    /// In kbit/s.
    int bitRate() const { return bitRate(layer()); }
    /// The same index read as one of another layer.
    int bitRate(int layer) const;
    int samplesPerFrame() const;

private:
    int field(int lowestBit, int width) const { return int(m_bits >> lowestBit) & ((1 << width) - 1); }

    quint32 m_bits = 0;
};
