#include "media/SoundChannel.h"
#include "media/SoundJournal.h"
#include "media/SoundMixer.h"
#include "support/MovedClock.h"

#include <gtest/gtest.h>

#include <QProcess>
#include <QTemporaryDir>

namespace
{

std::unique_ptr<SoundSource> tone(const char *name, int ms)
{
    return std::make_unique<SampleSound>(
        QString::fromLatin1(name), std::vector<Frame>(ms * SoundSource::Rate / 1000, Frame{0.5, 0.5}));
}

} // namespace

/// On a sound server of its own, whose device swallows the sound in real time.
TEST(SoundDevice, PlaysToTheEndAndGoesOnInSilenceWhenTheDeviceGoes)
{
    const QTemporaryDir folder;
    const QString socket = folder.filePath("sound");
    qputenv("PULSE_SERVER", "unix:" + socket.toUtf8());
    qputenv("XDG_RUNTIME_DIR", folder.path().toUtf8());
    QProcess server;
    server.start("pulseaudio",
        {"-n", "--daemonize=no", "--exit-idle-time=-1", "--use-pid-file=no", "-L", "module-null-sink", "-L",
            "module-native-protocol-unix auth-anonymous=1 socket=" + socket});
    ASSERT_TRUE(waitUntil([&] { return QFile::exists(socket); }));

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
    server.kill();
    ASSERT_TRUE(waitUntil([&] { return ends == 3; }));
    EXPECT_FALSE(SoundMixer::instance().hasDevice());
    server.waitForFinished();
}
