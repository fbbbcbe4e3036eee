#include "media/CustomVideoPlayer.h"

#include "foundation/StudyClock.h"
#include "server/StreamServer.h"
#include "support/MovedClock.h"

#include <QProcess>
#include <QSize>
#include <QTemporaryDir>

#include <gtest/gtest.h>
#include <sanitizer/lsan_interface.h>

namespace
{

/// Has the platform look for its devices. It never gives back what it learns of them.
struct Platform {
    Platform()
    {
        const __lsan::ScopedDisabler itsLeaks;
        QAudioOutput();
    }
};

struct VideoPlayer : testing::Test {
    VideoPlayer()
    {
        while (folder->path().contains('M')) // only the film's own name shall have one
            folder = std::make_unique<QTemporaryDir>();
        player.listen(CustomVideoPlayer::CURRENT_PLAY, &owner, [this](CustomEvent &event) {
            const QVariantMap data = event.data.toMap();
            times.append(data["currentTime"].toDouble());
            total = data["totalTime"].toDouble();
        });
        player.listen(CustomVideoPlayer::STATE, &owner, [this](CustomEvent &event) {
            const QVariantMap data = event.data.toMap();
            states.append(data["vodState"].toString() + (data["isPlay"].toBool() ? " +" : " -"));
        });
        player.listen(CustomVideoPlayer::END, &owner, [this](CustomEvent &) { ++ends; });
    }

    /// A film of a few seconds, with sound.
    QString makeFilm(const QString &name, double seconds)
    {
        const QString path = folder->filePath(name);
        const QString length = ":duration=" + QString::number(seconds);
        const int code = QProcess::execute("ffmpeg",
            {"-v", "error", "-f", "lavfi", "-i", "testsrc=size=64x36:rate=10" + length, "-f", "lavfi", "-i",
                "sine=frequency=440" + length, "-pix_fmt", "yuv420p", "-g", "5", "-flvflags", "add_keyframe_index",
                path});
        EXPECT_EQ(code, 0);
        return path;
    }
    bool waitForTime(double time)
    {
        return waitUntil([=, this] { return !times.isEmpty() && times.last() >= time; });
    }

    std::unique_ptr<QTemporaryDir> folder = std::make_unique<QTemporaryDir>();
    QObject owner;
    Platform platform;
    CustomVideoPlayer player;
    QList<double> times;
    double total = 0;
    QStringList states;
    int ends = 0;
};

} // namespace

TEST_F(VideoPlayer, StartsByItselfJumpsAndTellsItsEnd)
{
    makeFilm("music.mp4", 4);
    QVideoSink screen;
    player.setVideoSink(&screen);
    player.setVideoPath(folder->filePath("Music.mp4"));
    player.play(2);
    ASSERT_TRUE(waitForTime(2));
    EXPECT_EQ(screen.videoSize(), QSize(64, 36));
    EXPECT_GE(times.first(), 1.9) << "the jump came late";
    EXPECT_NEAR(total, 4, 0.2);

    player.pause();
    ASSERT_TRUE(waitUntil([&] { return states.last() == "paused -"; }));
    player.jumpTo(0.25);
    EXPECT_EQ(player.percent(), 25);
    ASSERT_TRUE(waitUntil([&] { return times.last() < 1.5; }));
    EXPECT_FALSE(player.isPlay());
    EXPECT_TRUE(player.timeText().startsWith("00 : 00 : 01 / 00 : 00 : 04 // 1")) << qPrintable(player.timeText());
    EXPECT_EQ(ends, 0);

    player.play(3);
    player.playPause();
    ASSERT_TRUE(waitUntil([&] { return ends > 0; }));
    EXPECT_EQ(states.last(), "ready -");

    // the next round of a study that repeats the film
    times.clear();
    player.setVideoPath(folder->filePath("Music.mp4"));
    player.play(1);
    ASSERT_TRUE(waitForTime(1));
    player.stop();
    ASSERT_TRUE(waitUntil([&] { return states.last() == "ready -"; }));
    EXPECT_EQ(ends, 1);
}

TEST_F(VideoPlayer, AStreamAlsoEndsAfterAJumpToItsLastMoment)
{
    makeFilm("film.flv", 4);
    const StreamServer server(folder->path(), QHostAddress::LocalHost, 0);
    player.setVideoPath(server.address() + "film.flv");
    player.play(3.9);
    ASSERT_TRUE(waitUntil([&] { return ends > 0; }));
    EXPECT_GE(times.first(), 3);
    EXPECT_FALSE(player.isPlay());
}

TEST_F(VideoPlayer, AFilmThatStandsStillGoesOnWhereItFailed)
{
    MovedClock clock;
    player.setVideoPath(makeFilm("film.mp4", 4));
    ASSERT_TRUE(waitForTime(2));
    clock.advance(31'000); // at once, for the film itself goes on
    ASSERT_TRUE(waitUntil([&] { return player.state() == "playbackError"; }));
    times.clear();
    player.playPause();
    ASSERT_TRUE(waitForTime(0));
    EXPECT_GE(times.first(), 1.9);
}

TEST_F(VideoPlayer, StandsStillWithTheStudy)
{
    player.setVideoPath(makeFilm("film.mp4", 2));
    ASSERT_TRUE(waitForTime(0.5));
    for (const bool isNamedAnew : {false, true}) {
        const StudyClock::Standstill question;
        if (isNamedAnew)
            player.setVideoPath(folder->filePath("film.mp4"));
        ASSERT_TRUE(waitUntil([&] { return states.last() == "paused -"; }));
    }
    ASSERT_TRUE(waitUntil([&] { return ends > 0; }));
}

TEST_F(VideoPlayer, SaysThatAFilmCannotBePlayedAndTriesAgainWhenAsked)
{
    for (const QString &path : {QString(), folder->filePath("none.mp4"), QStringLiteral("http://127.0.0.1:1/a.flv")}) {
        states.clear();
        player.setVideoPath(path);
        ASSERT_TRUE(waitUntil([&] { return states.contains("playbackError -"); })) << qPrintable(path);
        EXPECT_FALSE(player.isPlay());
    }
    const QString film = makeFilm("late.mp4", 1);
    player.setVideoPath(film);
    ASSERT_TRUE(waitUntil([&] { return ends > 0; }));
}
