#include "media/MpegHeader.h"

namespace
{

constexpr int SampleRates[]{44'100, 48'000, 32'000};

// by bit-rate index, from 1 on
constexpr int Mpeg1LayerI[]{32, 64, 96, 128, 160, 192, 224, 256, 288, 320, 352, 384, 416, 448};
constexpr int Mpeg1LayerII[]{32, 48, 56, 64, 80, 96, 112, 128, 160, 192, 224, 256, 320, 384};
constexpr int Mpeg1LayerIII[]{32, 40, 48, 56, 64, 80, 96, 112, 128, 160, 192, 224, 256, 320};
constexpr int Mpeg2LayerI[]{32, 48, 56, 64, 80, 96, 112, 128, 144, 160, 176, 192, 224, 256};
constexpr int Mpeg2LayerIIAndIII[]{8, 16, 24, 32, 40, 48, 56, 64, 80, 96, 112, 128, 144, 160};

} // namespace

bool MpegHeader::isValid() const
{
    constexpr int ReservedEmphasis = 2;
    const int bitRateIndex = field(12, 4);
    return field(21, 11) == 0x7ff && version() != Reserved && layer() != 0 && bitRateIndex != 0 && bitRateIndex != 15
        && field(10, 2) != 3 && field(0, 2) != ReservedEmphasis;
}

int MpegHeader::sampleRate() const
{
    if (!isValid())
        return 0;
    const int rate = SampleRates[field(10, 2)];
    return version() == Mpeg1 ? rate : version() == Mpeg2 ? rate / 2 : rate / 4;
}

int MpegHeader::bitRate(int layer) const
{
    if (!isValid())
        return 0;
    const int index = field(12, 4) - 1;
    if (version() != Mpeg1)
        return layer == LayerI ? Mpeg2LayerI[index] : Mpeg2LayerIIAndIII[index];
    return layer == LayerI ? Mpeg1LayerI[index] : layer == LayerII ? Mpeg1LayerII[index] : Mpeg1LayerIII[index];
}

int MpegHeader::samplesPerFrame() const
{
    if (layer() == LayerI)
        return 384;
    return layer() == LayerIII && version() != Mpeg1 ? 576 : 1152;
}
