#include "foundation/AppDirInfoExtend.h"
#include "media/MP3Header.h"
#include "media/Mp3Resampler.h"
#include "media/WavToMp3ConvertorOfScript.h"
#include "support/MovedClock.h"
#include "support/TestSounds.h"

#include <gtest/gtest.h>

#include <QDir>
#include <QtEndian>

namespace
{

class EncoderTest : public testing::Test
{
protected:
    EncoderTest() { AppDirInfoExtend::instance().initializeDirectory(); }
    ~EncoderTest() override { mp3EncoderSetting.set("lame"); }

    static int rateOf(const QString &path)
    {
        MP3Header header;
        header.readMP3Information(path);
        return header.intFrequency;
    }

    MovedClock clock;
};

} // namespace

TEST_F(EncoderTest, ASoundsSamplesAreMadeOnceAndFailuresAreToldOnce)
{
    const QString sound = makeSound("wave.mp3", 3000, 44'100, 2);
    LinkedHashMap<QString, QByteArray> samples;
    Mp3Resampler resampler(samples);
    QStringList events;
    for (const auto &type : {Mp3Resampler::RESAMPLE_FINISH, Mp3Resampler::RESAMPLE_ERROR})
        resampler.listen(type, &resampler, [&](Event &event) { events.append(event.type); });

    resampler.start("/nowhere/wave.mp3");
    mp3EncoderSetting.set("no-such-program");
    resampler.start(sound);
    EXPECT_EQ(events, QStringList(2, Mp3Resampler::RESAMPLE_ERROR.text)) << "within the call";
    mp3EncoderSetting.set("false");
    resampler.start(sound);
    clock.advance(1);
    EXPECT_EQ(events, QStringList(3, Mp3Resampler::RESAMPLE_ERROR.text));
    EXPECT_TRUE(samples.isEmpty());

    mp3EncoderSetting.set("lame");
    resampler.start(sound);
    clock.advance(1);
    ASSERT_EQ(events.mid(3), QStringList(Mp3Resampler::RESAMPLE_FINISH.text));
    const QByteArray bytes = samples.get(sound);
    EXPECT_NEAR(bytes.size(), 3 * 176'400, 100);
    int peak = 0;
    for (qsizetype i = 0; i < bytes.size(); i += 4) {
        const auto left = qFromLittleEndian<qint16>(bytes.constData() + i);
        ASSERT_EQ(left, qFromLittleEndian<qint16>(bytes.constData() + i + 2));
        peak = std::max<int>(peak, left);
    }
    EXPECT_NEAR(peak, 0.48 * 32'767, 1000);
    resampler.start(sound);
    EXPECT_EQ(events.size(), 5) << "what is there is told within the call";
}

TEST_F(EncoderTest, ScriptSoundsOfALowRateAreReplacedOnlyByGoodOnes)
{
    const QStringList sounds{makeSound("script1.mp3", 1000, 22'050), makeSound("script2.mp3", 1000, 22'050),
        makeSound("script3.mp3", 1000, 44'100), makeSound("script4.mp3", 1000, 16'000)};
    const auto rates = [&] {
        QList<int> rates;
        for (const QString &sound : sounds)
            rates.append(rateOf(sound));
        return rates;
    };
    WavToMp3ConvertorOfScript convertor(sounds);
    mp3EncoderSetting.set("false");
    convertor.sampleRateCheckAndChange(false);
    clock.advance(1);
    EXPECT_EQ(rates(), QList<int>({22'050, 22'050, 44'100, 16'000}));
    mp3EncoderSetting.set("lame");
    convertor.sampleRateCheckAndChange(false);
    clock.advance(1);
    EXPECT_EQ(rates(), QList<int>({22'050, 44'100, 44'100, 44'100}));
    convertor.sampleRateCheckAndChange(true);
    clock.advance(1);
    EXPECT_EQ(rates(), QList<int>(4, 44'100));
}
