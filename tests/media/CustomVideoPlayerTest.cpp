#include "media/CustomVideoPlayer.h"

#include "foundation/StudyClock.h"
#include "server/StreamServer.h"
#include "support/MovedClock.h"

#include <QProcess>
#include <QRegularExpression>
#include <QSize>
#include <QTcpServer>
#include <QTcpSocket>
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

/// Sends so much of a film, promises more, and falls silent.
struct BadLine : QTcpServer {
    explicit BadLine(const QString &path, double share = 1)
    {
        QFile file(path);
        EXPECT_TRUE(file.open(QIODevice::ReadOnly) && listen(QHostAddress::LocalHost));
        m_film = file.read(qint64(share * double(file.size())));
        connect(this, &QTcpServer::newConnection, this, [=, this] {
            QTcpSocket *viewer = nextPendingConnection();
            connect(viewer, &QTcpSocket::readyRead, this, [=, this] {
                static const QRegularExpression range("bytes=(\\d+)-");
                const qint64 from = canJump ? range.match(viewer->readAll()).captured(1).toLongLong() : 0;
                const QByteArray place = "206 Partial Content\r\nContent-Range: bytes " + QByteArray::number(from);
                viewer->write("HTTP/1.1 " + (canJump ? place + "-9999999/10000000" : "200 OK")
                    + "\r\nContent-Length: " + QByteArray::number(10'000'000 - from) + "\r\n\r\n" + m_film.mid(from));
                m_viewers.append(viewer);
            });
        });
    }
    QString address() const { return QStringLiteral("http://127.0.0.1:%1/film").arg(serverPort()); }
    void sendOn(const QByteArray &more)
    {
        m_film += more;
        for (QTcpSocket *viewer : std::as_const(m_viewers))
            viewer->write(more);
    }
    void breakOff()
    {
        close();
        for (QTcpSocket *viewer : findChildren<QTcpSocket *>())
            viewer->abort();
    }

    bool canJump = true; ///< it sends a film from where it is asked to

private:
    QByteArray m_film; ///< what it has of it
    QList<QTcpSocket *> m_viewers; ///< who have got that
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
    QString makeFilm(const QString &name, double seconds, const QStringList &options = {})
    {
        const QString path = folder->filePath(name);
        const QString length = ":duration=" + QString::number(seconds);
        const int code = QProcess::execute("ffmpeg",
            QStringList{"-v", "error", "-f", "lavfi", "-i", "testsrc=size=64x36:rate=10" + length, "-f", "lavfi", "-i",
                "sine=frequency=440" + length, "-pix_fmt", "yuv420p", "-g", "5", "-flvflags", "add_keyframe_index"}
                + options + QStringList{path});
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

TEST_F(VideoPlayer, AStreamWithoutALengthIsNeverBeyondItsEnd)
{
    makeFilm("film.flv", 3, {"-flvflags", "no_duration_filesize"});
    const StreamServer server(folder->path(), QHostAddress::LocalHost, 0);
    player.open(server.address() + "film.flv");
    ASSERT_TRUE(waitForTime(2.5));
    EXPECT_LE(player.percent(), 100);
    EXPECT_EQ(ends, 0);
    EXPECT_TRUE(waitUntil([&] { return ends > 0; }));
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

TEST_F(VideoPlayer, NoJumpInAStreamIsReleasedTwice)
{
    makeFilm("film.flv", 9);
    const StreamServer server(folder->path(), QHostAddress::LocalHost, 0);
    player.open(server.address() + "film.flv");
    testing::internal::CaptureStderr();
    for (const double place : {6, 1, 4}) {
        ASSERT_TRUE(waitForTime(0.1));
        times.clear();
        player.play(place);
        ASSERT_TRUE(waitForTime(place));
        EXPECT_LT(times.first(), place + 1);
    }
    const std::string said = testing::internal::GetCapturedStderr();
    EXPECT_EQ(said.find("CRITICAL"), std::string::npos) << said;
}

TEST_F(VideoPlayer, AJumpDoesNotDelayItsEnd)
{
    MovedClock clock;
    makeFilm("film.flv", 22);
    const StreamServer server(folder->path(), QHostAddress::LocalHost, 0);
    player.setVideoPath(server.address() + "film.flv");
    ASSERT_TRUE(waitForTime(1.5));
    player.play(21.9);
    ASSERT_TRUE(waitForTime(22));
    clock.advance(1000);
    EXPECT_EQ(ends, 1) << "the toolkit says so only after as long as it had played";
    EXPECT_FALSE(player.isPlay());
}

TEST_F(VideoPlayer, OnABadLineAFilmHasEndedOnlyWhereItsFileDoes)
{
    struct Case {
        const char *what;
        QString film;
        double sent;
        double from, to;
        bool hasEnded;
    };
    const QString whole = makeFilm("whole.mp4", 22, {"-movflags", "faststart"});
    const QString parts = makeFilm("parts.mp4", 22, {"-g", "20", "-movflags", "frag_keyframe+empty_moov"});
    for (const auto &[what, film, sent, from, to, hasEnded] :
        {Case{"after the first part, whose length it tells", parts, 0.1, 0, 2, false},
            Case{"at its end", whole, 1, 21.6, 21.6, true}}) {
        for (const bool isLost : {true, false}) {
            SCOPED_TRACE(QStringLiteral("%1, %2").arg(what, isLost ? "lost" : "silent").toStdString());
            MovedClock clock;
            BadLine line(film, sent);
            times.clear();
            ends = 0;
            player.open(line.address());
            player.play(from);
            ASSERT_TRUE(waitForTime(to));
            const auto isOver = [&] { return ends > 0 || player.state() == "playbackError"; };
            if (isLost) {
                line.breakOff();
                waitUntil(isOver, 300); // the toolkit may tell nothing but its error
            }
            clock.advance(31'000);
            ASSERT_TRUE(waitUntil(isOver));
            EXPECT_EQ(waitUntil([&] { return ends > 0; }, 300), hasEnded) << "the toolkit says so in any case";
        }
    }
}

TEST_F(VideoPlayer, AFilmMayLoadForAsLongAsItsIndexComes)
{
    MovedClock clock;
    const QString text(100'000, 'x'); // the index has it, too
    QFile film(makeFilm(
        "film.mp4", 4, {"-movflags", "faststart", "-metadata", "title=" + text, "-metadata", "comment=" + text}));
    ASSERT_TRUE(film.open(QIODevice::ReadOnly));
    for (const bool isSilent : {true, false}) {
        BadLine line(film.fileName(), 0.1);
        film.seek(film.size() / 10);
        player.open(line.address());
        for (int piece = 0; piece < 70; ++piece) {
            if (!isSilent)
                line.sendOn(film.read(film.size() / 100));
            waitUntil([] { return false; }, 50);
            clock.advance(500);
        }
        EXPECT_EQ(player.state() == "playbackError", isSilent);
        line.sendOn(film.readAll());
        EXPECT_TRUE(isSilent || waitForTime(0.1));
    }
}

TEST_F(VideoPlayer, AFilmThatStandsStillGoesOnWhereItFailed)
{
    MovedClock clock;
    const QString film = makeFilm("film.mp4", 4);
    player.setVideoPath(film);
    ASSERT_TRUE(waitForTime(2));
    clock.advance(31'000); // at once, for the film itself goes on
    const auto hasFailed = [&] { return player.state() == "playbackError"; };
    ASSERT_TRUE(waitUntil(hasFailed));
    ASSERT_TRUE(QFile::rename(film, film + ".away"));
    player.playPause();
    ASSERT_TRUE(waitUntil(hasFailed));
    ASSERT_TRUE(QFile::rename(film + ".away", film));
    times.clear();
    player.playPause();
    ASSERT_TRUE(waitForTime(0));
    EXPECT_GE(times.first(), 1.9);
}

TEST_F(VideoPlayer, WhereNobodyCanJumpAFilmThatFailedBeginsAnew)
{
    BadLine line(makeFilm("film.mp4", 4, {"-movflags", "faststart"}));
    line.canJump = false;
    player.open(line.address());
    ASSERT_TRUE(waitForTime(0.1));
    player.play(3);
    for (int i = 0; i < 2; ++i) {
        ASSERT_TRUE(waitUntil([&] { return player.state() == "playbackError"; }));
        times.clear();
        player.playPause();
    }
    ASSERT_TRUE(waitForTime(1));
    EXPECT_LT(times.first(), 1);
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
