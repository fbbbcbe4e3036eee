#include "media/ANEWavRecorder.h"
#include "media/CustomVideoPlayer.h"
#include "media/Microphone.h"
#include "media/SoundChannel.h"
#include "media/SoundFile.h"
#include "media/SoundJournal.h"
#include "media/SoundMixer.h"
#include "media/SoundPlayerChannel.h"
#include "support/MovedClock.h"
#include "support/SoundPlatform.h"
#include "support/SoundServer.h"
#include "support/TestSounds.h"

#include <gtest/gtest.h>

#include <QCoreApplication>
#include <QElapsedTimer>
#include <QProcess>
#include <QTemporaryDir>

namespace
{

std::unique_ptr<SoundSource> tone(const char *name, int ms)
{
    return std::make_unique<SampleSound>(
        QString::fromLatin1(name), std::vector<Frame>(ms * SoundSource::Rate / 1000, Frame{0.5, 0.5}));
}

QElapsedTimer started()
{
    QElapsedTimer timer;
    timer.start();
    return timer;
}

struct SoundDeviceTest : testing::Test {
    SoundDeviceTest()
    {
        page.listen(ANEWavRecorder::VU_METER, &page, [this](CustomEvent &event) { level = event.data.toInt(); });
    }
    void SetUp() override
    {
        if (SoundServer::isMissing())
            GTEST_SKIP();
    }

    /// Records into `said` until the learner is heard.
    bool begin(ANEWavRecorder &recorder)
    {
        QCoreApplication::processEvents(); // the last recording may still tell a level
        level = 0;
        return recorder.start(said) && waitUntil([this] { return level > 10; });
    }

    SoundServer server;
    const QTemporaryDir folder;
    EventDispatcher page;
    int level = 0;
    const QString said = folder.filePath("said.wav");
};

constexpr double HeardMs = 45; ///< a level stands for that much of his voice

} // namespace

TEST_F(SoundDeviceTest, PlaysToTheEndAndGoesOnInSilenceWhenTheDeviceGoes)
{
    SoundJournal journal;
    SoundChannel first;
    SoundChannel second;
    int ends = 0;
    for (SoundChannel *channel : {&first, &second})
        QObject::connect(channel, &SoundChannel::ended, channel, [&] { ++ends; });
    first.play(tone("first", 300));
    EXPECT_TRUE(SoundMixer::instance().hasDevice());
    second.play(tone("second", 1000), {.from = 200, .to = 600});
    ASSERT_TRUE(waitUntil([&] { return ends == 2; }));
    EXPECT_EQ(journal.sounds().first().to, 300);
    EXPECT_NEAR(journal.sounds().last().to, 600, 0.1);

    first.play(tone("interrupted", 500));
    ASSERT_TRUE(waitUntil([&] { return first.position() > 100; }));
    server.freeze();
    ASSERT_TRUE(waitUntil([&] { return ends == 3; }));
    EXPECT_FALSE(SoundMixer::instance().hasDevice());
}

TEST_F(SoundDeviceTest, AllIsHeardAgainOnceTheSoundServerIsBack)
{
    SoundChannel channel;
    ANEWavRecorder recorder(&page);
    const auto isSentenceHeard = [&] {
        channel.play(tone("sentence", 100));
        return waitUntil([&] { return !channel.isPlaying(); }) && SoundMixer::instance().hasDevice();
    };
    const auto isLearnerHeard = [&] {
        const bool isHeard = begin(recorder);
        recorder.stop();
        return isHeard;
    };
    EXPECT_TRUE(isSentenceHeard());
    EXPECT_TRUE(isLearnerHeard());
    server.kill();
    server.start();
    EXPECT_TRUE(waitUntil(isSentenceHeard));
    EXPECT_TRUE(waitUntil(isLearnerHeard));
}

TEST_F(SoundDeviceTest, WordsAreHeardAgainOverMusicThatNeverEnds)
{
    SoundChannel music;
    SoundChannel word;
    music.play(tone("music", 1000), {.times = 999});
    ASSERT_TRUE(waitUntil([&] { return music.position() > 100; }));
    server.kill();
    server.start();
    EXPECT_TRUE(waitUntil([&] {
        word.play(tone("word", 100));
        return waitUntil([&] { return !word.isPlaying(); }) && SoundMixer::instance().hasDevice();
    }));
    EXPECT_TRUE(music.isPlaying());
}

TEST_F(SoundDeviceTest, WhileADeviceWakesUpNothingIsLost)
{
    const auto microphone = Microphone::open(22'050);
    server.wakeDevice(1000);
    EXPECT_TRUE(microphone->start());
    EXPECT_FALSE(server.isWaking()) << "he is told to speak, and not heard";

    server.wakeDevice(1000);
    EXPECT_TRUE(ANEWavRecorder(&page).start(said)) << "the record button was pressed twice";

    SoundChannel channel;
    server.wakeDevice(1000);
    channel.play(tone("sentence", 500));
    EXPECT_TRUE(waitUntil([&] { return !channel.isPlaying(); }));
    EXPECT_TRUE(SoundMixer::instance().hasDevice());
}

TEST_F(SoundDeviceTest, HeIsToldToSpeakOnceAHeadsetsRadioLinkStands)
{
    const QString link = folder.filePath("link");
    server.control("load-module module-pipe-source source_name=headset file=" + link);
    server.control("set-default-source headset");
    QProcess headset;
    headset.start("sh", {"-c", "sleep 1; head -c 20000 /dev/urandom > " + link});
    const auto microphone = Microphone::open(22'050);
    bool isHeard = false;
    QObject::connect(microphone.get(), &Microphone::heard, microphone.get(), [&] { isHeard = true; });
    EXPECT_TRUE(microphone->start());
    microphone->stop();
    EXPECT_TRUE(isHeard);
    headset.waitForFinished();
}

TEST_F(SoundDeviceTest, ASpeakerWakesUpBeforeTheMicrophoneThatTheWindowWaitsFor)
{
    SoundPlayerChannel effect;
    effect.play(makeSound("effect.mp3", 1000));
    Microphone::open(22'050);
    EXPECT_NE(server.control("list short sink-inputs"), "");
}

TEST_F(SoundDeviceTest, ALearnerIsHeardAgainAndAgainUntilTheMicrophoneGoes)
{
    ANEWavRecorder(&page).start(said); // a page that ended while it recorded
    ANEWavRecorder recorder(&page);
    for (int i = 0; i < 2; ++i) {
        ASSERT_TRUE(begin(recorder));
        recorder.stop();
        EXPECT_GT(SoundFile::open(said).length(), HeardMs);
    }

    ASSERT_TRUE(begin(recorder));
    server.kill();
    recorder.stop();
    EXPECT_GT(SoundFile::open(said).length(), HeardMs) << "what was said before is kept";
    recorder.start(said);
    recorder.stop();
}

TEST_F(SoundDeviceTest, ARecordingMayStopLongAfterItsMicrophoneWent)
{
    ANEWavRecorder recorder(&page);
    ASSERT_TRUE(begin(recorder));
    server.kill();
    waitUntil([] { return false; }, 500); // he speaks on
    recorder.stop();
    EXPECT_GT(SoundFile::open(said).length(), HeardMs);
}

TEST_F(SoundDeviceTest, AHeadsetThatComesLaterIsUsedAtOnce)
{
    server.control("set-source-mute sine_input 1");
    server.control("load-module module-sine-source source_name=headset_microphone");
    server.control("load-module module-null-sink sink_name=headset");
    server.control("set-default-source headset_microphone");
    server.control("set-default-sink headset");
    ANEWavRecorder recorder(&page);
    EXPECT_TRUE(begin(recorder));
    recorder.stop();

    QProcess ear;
    ear.start("parec", {"--device=headset.monitor", "--latency-msec=20"});
    SoundChannel channel;
    channel.play(tone("sentence", 30'000));
    EXPECT_TRUE(waitUntil([&] {
        const QByteArray heard = ear.readAll();
        return heard.count('\0') < heard.size();
    }));
    ear.kill();
    ear.waitForFinished();
}

TEST_F(SoundDeviceTest, WhatHeChoosesInTheMixerStaysChosen)
{
    server.control("load-module module-stream-restore");
    server.control("load-module module-sine-source source_name=headset_microphone");
    server.control("set-default-source sine_input");
    server.control("set-source-mute sine_input 1");
    ANEWavRecorder recorder(&page);
    ASSERT_TRUE(recorder.start(said));
    server.control("move-source-output 0 headset_microphone");
    recorder.stop();
    EXPECT_TRUE(begin(recorder));
    recorder.stop();
}

TEST_F(SoundDeviceTest, NobodyWaitsForASoundServerThatNoLongerAnswers)
{
    SoundChannel channel;
    ANEWavRecorder recorder(&page);
    channel.play(tone("interrupted", 10'000));
    ASSERT_TRUE(waitUntil([&] { return channel.position() > 100; }));
    ASSERT_TRUE(begin(recorder));
    server.freeze();
    recorder.stop();
    const auto msToRecord = [&] {
        const QElapsedTimer elapsed = started();
        EXPECT_FALSE(recorder.start(said));
        return elapsed.elapsed();
    };
    const qint64 patience = msToRecord();
    EXPECT_LT(msToRecord(), patience / 2);

    ASSERT_TRUE(waitUntil([] { return !SoundMixer::instance().hasDevice(); }));
    const auto msToHear = [&] {
        waitUntil([] { return false; }, 5500); // then the speaker may be looked for again
        const QElapsedTimer elapsed = started();
        channel.play(tone("next", 500));
        EXPECT_TRUE(waitUntil([&] { return !channel.isPlaying(); }));
        return elapsed.elapsed();
    };
    const qint64 search = msToHear();
    EXPECT_LT(msToHear(), search / 2);
}

TEST_F(SoundDeviceTest, WhatIsPressedMeanwhileWaitsUntilARecordingHasEnded)
{
    ANEWavRecorder recorder;
    ASSERT_TRUE(recorder.start(said));
    bool isPressed = false;
    const auto press = [&] { isPressed = true; };
    QMetaObject::invokeMethod(qApp, press, Qt::QueuedConnection);
    recorder.stop();
    EXPECT_FALSE(isPressed);
    EXPECT_TRUE(waitUntil([&] { return isPressed; }));
}

TEST_F(SoundDeviceTest, AFilmIsHeardWhereverTheLearnerJumps)
{
    meetSoundPlatform();
    QProcess ear;
    ear.start("parec", {"--device=@DEFAULT_MONITOR@", "--latency-msec=20"});
    for (const char *name : {"film.mp4", "film.flv"}) {
        const QString film = folder.filePath(name);
        ASSERT_EQ(QProcess::execute("ffmpeg",
                      {"-v", "error", "-f", "lavfi", "-i", "testsrc=size=64x36:rate=10:duration=20", "-f", "lavfi",
                          "-i", "sine=duration=20", "-pix_fmt", "yuv420p", "-g", "5", film}),
            0);
        EventDispatcher page;
        double time = 0;
        CustomVideoPlayer player;
        player.listen(CustomVideoPlayer::CURRENT_PLAY, &page,
            [&](CustomEvent &event) { time = event.data.toMap()["currentTime"].toDouble(); });
        player.open(film);
        ASSERT_TRUE(waitUntil([&] { return time >= 4; }));
        for (const double place : {12, 2, 15}) {
            player.play(place);
            ASSERT_TRUE(waitUntil([&] { return time >= place + 1 && time < place + 4; }));
            ear.readAll();
            ASSERT_TRUE(waitUntil([&] { return ear.bytesAvailable() > 10'000; }));
            const QByteArray heard = ear.readAll();
            EXPECT_LT(heard.count('\0'), heard.size()) << name << " at " << place;
        }
    }
    ear.kill();
    ear.waitForFinished();
}
