#include "media/SoundMixer.h"
#include "media/SoundChannel.h"
#include "media/SoundFile.h"
#include "media/SoundJournal.h"
#include "support/MovedClock.h"

#include <gtest/gtest.h>

#include <QTemporaryDir>
#include <QThread>

namespace
{

std::unique_ptr<SoundSource> tone(const char *name, int ms, float height = 0.5)
{
    return std::make_unique<SampleSound>(
        QString::fromLatin1(name), std::vector<Frame>(ms * SoundSource::Rate / 1000, Frame{height, height}));
}

} // namespace

TEST(SoundMixer, EndsComeWhenTheLastSampleHasBeenHeard)
{
    MovedClock clock;
    struct Case {
        const char *name;
        Playback playback;
        int lasts;
    };
    const Case cases[]{
        {"whole", {}, 1000},
        {"range", {.from = 200, .to = 500}, 300},
        {"three times", {.times = 3}, 3000},
        {"fast", {.speed = 2}, 500},
        {"slow range", {.from = 100, .to = 500, .speed = 0.8}, 500},
        {"past the end", {.from = 1500}, 0},
        {"end before start", {.from = 500, .to = 300}, 0},
    };
    for (const Case &one : cases) {
        SCOPED_TRACE(one.name);
        SoundChannel channel;
        int ends = 0;
        QObject::connect(&channel, &SoundChannel::ended, &channel, [&] { ++ends; });
        channel.play(tone(one.name, 1000), one.playback);
        EXPECT_EQ(ends, 0) << "never within the call";
        if (one.lasts > 0) {
            clock.advance(one.lasts - 1);
            EXPECT_TRUE(channel.isPlaying());
            EXPECT_EQ(ends, 0);
        }
        clock.advance(1);
        EXPECT_EQ(ends, 1);
        EXPECT_EQ(channel.position(), -1);
    }
}

TEST(SoundMixer, FollowsChangesOfASoundThatPlays)
{
    MovedClock clock;
    SoundJournal journal;
    SoundChannel channel;
    channel.play(tone("one", 10'000), {.from = 1000});
    clock.advance(500);
    EXPECT_NEAR(channel.position(), 1500, 0.1);
    channel.setSpeed(2);
    clock.advance(500);
    EXPECT_NEAR(channel.position(), 2500, 0.1);
    channel.seek(8000);
    channel.setEnd(9000);
    clock.advance(499);
    EXPECT_TRUE(channel.isPlaying());
    clock.advance(1);
    EXPECT_FALSE(channel.isPlaying());
    channel.play(tone("backwards", 1000), {.from = 200, .speed = -1});
    clock.advance(500);
    EXPECT_NEAR(channel.position(), 700, 0.1) << "round its start to its end";
}

TEST(SoundMixer, NoEndIsLostInRealTimeHoweverBusyItsHearerIs)
{
    SoundChannel first;
    SoundChannel second;
    QStringList ends;
    QObject::connect(&first, &SoundChannel::ended, &first, [&] {
        ends += "first";
        QThread::msleep(100); // the second is over meanwhile
    });
    QObject::connect(&second, &SoundChannel::ended, &second, [&] { ends += "second"; });
    second.play(tone("second", 80));
    first.play(tone("first", 40));
    EXPECT_TRUE(waitUntil([&] { return ends.size() == 2; }, 10'000)) << qPrintable(ends.join(' '));
}

TEST(SoundMixer, JournalTellsWhatPlayedAndWhyItEnded)
{
    MovedClock clock;
    SoundJournal journal;
    SoundChannel first;
    SoundChannel second;
    // who hears an end may stop or begin others that end at the same moment
    QObject::connect(&first, &SoundChannel::ended, &first, [&] { second.play(tone("next", 1000)); });
    first.play(tone("first", 1000));
    second.play(tone("second", 1000));
    clock.advance(1250);
    second.play(tone("range", 1000), {.from = 100, .to = 200});
    clock.advance(100);
    first.play(tone("stopped", 1000));
    clock.advance(10);
    first.stop();
    second.play(tone("sounding", 1000));

    QStringList lines;
    for (const PlayedSound &sound : journal.sounds())
        lines.append(
            QStringLiteral("%1 %2-%3 %4").arg(sound.file).arg(sound.from).arg(qRound(sound.to)).arg(int(sound.end)));
    const auto line = [](const char *text, SoundEnd end) {
        return QString::fromLatin1(text) + QString::number(int(end));
    };
    EXPECT_EQ(lines,
        QStringList({line("first 0-1000 ", SoundEnd::SoundOver), line("second 0-1000 ", SoundEnd::Replaced),
            line("next 0-250 ", SoundEnd::Replaced), line("range 100-200 ", SoundEnd::RangeOver),
            line("stopped 0-10 ", SoundEnd::Stopped), line("sounding 0--1 ", SoundEnd::None)}));
}

TEST(SoundMixer, WritesWhatIsHeardToAFile)
{
    MovedClock clock;
    const QTemporaryDir folder;
    const QString path = folder.filePath(QStringLiteral("heard.wav"));
    playedSoundSetting.set(path);
    SoundMixer::instance().setVolume(0.5);
    SoundChannel first;
    SoundChannel second;
    first.play(tone("first", 1000, 0.5));
    clock.advance(500);
    second.play(tone("second", 1000, 0.4), {.volume = 0.5});
    clock.advance(20'000);

    const SoundFile file = SoundFile::open(path);
    ASSERT_TRUE(file);
    EXPECT_NEAR(file.length(), 1500, 0.1);
    const auto heard = file.read();
    EXPECT_NEAR(heard->at(10'000).left, 0.25, 0.001);
    EXPECT_NEAR(heard->at(30'000).left, 0.35, 0.001);
    EXPECT_NEAR(heard->at(60'000).left, 0.1, 0.001);
}
