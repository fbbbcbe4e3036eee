/*
 * Checks the bytes a WaveWriter builds in memory, read straight from `m_waveBytes`. One test
 * writes header, samples and end in that order and looks up header fields at fixed places; the
 * other adds samples without a header, so that the bytes are the converted samples alone.
 */
#include "media/WaveWriter.h"

#include <gtest/gtest.h>

#include <QtEndian>

#include <cmath>

namespace
{

template <typename T> T at(const WaveWriter &writer, qsizetype place)
{
    return qFromLittleEndian<T>(writer.m_waveBytes.constData() + place);
}

} // namespace

TEST(WaveWriter, HeaderNamesTheFormAndTheSizes)
{
    WaveWriter mono(1, 16, 16'000);
    mono.writeWAVEHeader();
    mono.addSamples(std::vector<float>(100));
    mono.finalize();
    // 44 bytes of header and 100 samples of 2 bytes make 244; the size at 4 leaves out the first 8
    // bytes, hence 236.
    EXPECT_EQ(mono.m_waveBytes.size(), 244);
    EXPECT_EQ(mono.m_waveBytes.mid(8, 8), "WAVEfmt ");
    EXPECT_EQ(at<quint32>(mono, 4), 236u);
    EXPECT_EQ(at<quint32>(mono, 16), 16u);
    EXPECT_EQ(at<quint16>(mono, 20), 1);
    EXPECT_EQ(at<quint32>(mono, 28), 32'000u);
    EXPECT_EQ(at<quint16>(mono, 32), 2);
    EXPECT_EQ(at<quint32>(mono, 40), 200u);

    WaveWriter odd(1, 8, 8000);
    odd.writeWAVEHeader();
    odd.addSamples(std::vector<float>(3));
    odd.finalize();
    // Three bytes of data are padded to an even length, 44 + 3 + 1 = 48. The size at 4 counts the
    // padding, the one at 40 does not.
    EXPECT_EQ(odd.m_waveBytes.size(), 48);
    EXPECT_EQ(at<quint32>(odd, 4), 40u);
    EXPECT_EQ(at<quint32>(odd, 40), 3u);

    WaveWriter floats(2, 32, 44'100);
    floats.writeWAVEHeader();
    floats.addSamples(std::vector<float>{0.25f, -0.5f, 0.75f, 1});
    floats.finalize();
    EXPECT_EQ(at<quint16>(floats, 20), 0xfffe);
    EXPECT_EQ(floats.m_waveBytes.mid(44, 16).toHex(), "0300000000001000800000aa00389b71");
    EXPECT_EQ(floats.m_waveBytes.mid(60, 4), "fact");
    EXPECT_EQ(at<quint32>(floats, 68), 4u);
    EXPECT_EQ(at<quint32>(floats, 76), 16u);
    EXPECT_EQ(at<float>(floats, 84), -0.5f);
}

TEST(WaveWriter, ConvertsSamplesAndClampsWhatIsOutOfRange)
{
    const std::vector<float> samples{1, 0.5f, 0, -0.5f, -1, 1.5f, -1.5f, NAN};
    WaveWriter words(1, 16);
    words.addSamples(samples);
    // The values fit x * 32767 + 0.5 cut towards zero: 0.5 gives 16384 or 0x4000, -1 gives -32766
    // or 0x8002. Only -1.5 reaches -32768, by clamping, and NAN becomes 0.
    EXPECT_EQ(words.m_waveBytes.toHex(' '), "ff 7f 00 40 00 00 01 c0 02 80 ff 7f 00 80 00 00");
    WaveWriter bytes(1, 8);
    bytes.addSamples(samples);
    EXPECT_EQ(bytes.m_waveBytes.toHex(' '), "ff bf 7f 3f 00 ff 00 7f");
    WaveWriter stereo(2, 16);
    EXPECT_FALSE(stereo.addSamples(std::vector<float>(3)));
    EXPECT_TRUE(stereo.m_waveBytes.isEmpty());
}
