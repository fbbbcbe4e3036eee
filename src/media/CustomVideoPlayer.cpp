#include "media/CustomVideoPlayer.h"

#include "foundation/LinkedHashMap.h"
#include "foundation/Log2File.h"
#include "foundation/StudyClock.h"
#include "media/SoundMixer.h"

#include <QCoreApplication>
#include <QVideoFrame>

#include <algorithm>
#include <cmath>

namespace
{

/// The toolkit tells where a film ends. The end that its file names may be missing, that of its first part, or later
/// than what there is, so it counts only for a film that stands still there. Two ends the toolkit doesn't tell in time:
/// after a jump in a stream it waits for as long as the film had played before, and a server that never hangs up is an
/// error.
constexpr int LastMomentsMs = 500;
/// An end before this may be that of the first part, and there a bad line holds a film up, too.
constexpr int FirstPartMs = 20'000;
/// A film that stands still this long won't go on.
constexpr int PatienceMs = 30'000;
/// The same at its end, unless the last moments are still loading.
constexpr int EndPatienceMs = 1'000;
/// A stream that plays this long and still cannot jump never will.
constexpr int JumpPatienceMs = 1'000;

/// The other backend crashes when a film with sound plays and there is no sound device.
void chooseBackend()
{
    if (!qEnvironmentVariableIsSet("QT_MEDIA_BACKEND"))
        qputenv("QT_MEDIA_BACKEND", "gstreamer");
}
Q_COREAPP_STARTUP_FUNCTION(chooseBackend)

const QString Loading = QStringLiteral("loading");
const QString Buffering = QStringLiteral("buffering");

QString clockText(double time)
{
    const auto seconds = qint64(time);
    const auto two = [](qint64 number) { return QStringLiteral("%1").arg(number, 2, 10, QChar(u'0')); };
    return two(seconds / 3600) + QStringLiteral(" : ") + two(seconds / 60 % 60) + QStringLiteral(" : ")
        + two(seconds % 60);
}

double toSeconds(qint64 ms)
{
    return double(ms) / 1000;
}

} // namespace

CustomVideoPlayer::CustomVideoPlayer()
{
    renewPlayer();
    connect(&StudyClock::instance(), &StudyClock::standingChanged, this, &CustomVideoPlayer::followStudy);
}

/// Every film gets a player of its own: what an earlier one still has to report would end this one. And each player
/// gets a sink of its own, since a second player shows nothing in the sink of the first.
void CustomVideoPlayer::renewPlayer()
{
    m_player = std::make_unique<QMediaPlayer>();
    m_player->setAudioOutput(&m_sound);
    auto *frames = new QVideoSink(m_player.get());
    m_player->setVideoSink(frames);
    connect(frames, &QVideoSink::videoFrameChanged, this, [this](const QVideoFrame &frame) {
        if (m_videoSink)
            m_videoSink->setVideoFrame(frame);
    });
    // later, because a listener may load the next film, which the player does not bear while it reports
    const auto connectLater = [this](auto signal, auto call) {
        connect(m_player.get(), signal, this, call, Qt::QueuedConnection);
    };
    connectLater(&QMediaPlayer::errorOccurred, [this] {
        if (m_player->error() != QMediaPlayer::NoError && !m_isAtEnd)
            fail(m_player->errorString());
    });
    connectLater(&QMediaPlayer::seekableChanged, [this] { applyJump(); });
    connectLater(&QMediaPlayer::positionChanged, [this] { tellTime(); });
    connectLater(&QMediaPlayer::playbackStateChanged, [this] {
        expectProgress();
        tellState();
    });
    connectLater(&QMediaPlayer::mediaStatusChanged, [this] { tellState(); });
    connectLater(&QMediaPlayer::bufferProgressChanged, [this] {
        if (m_totalTime == 0) // the index of a long film may come for minutes
            expectProgress();
    });
    // on its own, because who hears of the state may end the page and this player with it; a lost line "ends", too
    connectLater(&QMediaPlayer::mediaStatusChanged, [this](QMediaPlayer::MediaStatus status) {
        if (status == QMediaPlayer::EndOfMedia && m_player->mediaStatus() == status && !m_failed)
            dispatchEvent(CustomEvent(END, {}, true));
    });
}

void CustomVideoPlayer::setVideoPath(const QString &path)
{
    QString name = path;
    if (const auto capital = name.indexOf(u'M'); capital >= 0)
        name[capital] = u'm';
    open(name);
}

void CustomVideoPlayer::open(const QString &address)
{
    const QUrl url(address);
    const QUrl source = url.scheme().isEmpty() ? QUrl::fromLocalFile(address) : url;
    // pages name the film anew before each jump; one that still loads would begin to load anew
    if (source == m_player->source() && !source.isEmpty() && !m_failed)
        start();
    else
        load(source);
}

void CustomVideoPlayer::play(double time)
{
    if (time != -1) {
        m_jump = std::llround(time * 1000);
        applyJump();
    } else if (m_failed) {
        const qint64 place = m_failedAt;
        load(m_player->source());
        m_jump = place > 0 ? place : -1;
    } else {
        start();
    }
}

void CustomVideoPlayer::start()
{
    if (m_player->error() != QMediaPlayer::NoError)
        return load(m_player->source()); // after an error the toolkit may end it at once
    m_playsLater = StudyClock::instance().isStanding();
    if (!m_playsLater)
        m_player->play();
}

void CustomVideoPlayer::followStudy()
{
    if (!StudyClock::instance().isStanding()) {
        if (m_playsLater)
            start();
    } else if (isPlay()) {
        m_player->pause();
        m_playsLater = true;
    }
}

void CustomVideoPlayer::pause()
{
    m_playsLater = false;
    m_player->pause();
}

void CustomVideoPlayer::stop()
{
    m_jump = -1;
    m_failedAt = 0;
    m_playsLater = false;
    m_player->stop();
}

void CustomVideoPlayer::playPause()
{
    if (isPlay())
        pause();
    else
        play();
}

void CustomVideoPlayer::jumpTo(double share)
{
    m_percent = share * 100;
    Q_EMIT progressChanged();
    play(share * m_totalTime);
}

void CustomVideoPlayer::setVolume(double volume)
{
    m_volume = volume;
    applyVolume();
    Q_EMIT volumeChanged();
}

void CustomVideoPlayer::applyVolume()
{
    m_sound.setVolume(float(SoundMixer::instance().volume() * m_volume));
}

bool CustomVideoPlayer::isPlay() const
{
    return !m_failed && m_player->playbackState() == QMediaPlayer::PlayingState;
}

void CustomVideoPlayer::load(const QUrl &source)
{
    m_failed = false;
    m_totalTime = 0;
    m_isAtEnd = false;
    m_jump = -1;
    renewPlayer();
    applyVolume();
    m_player->setSource(source);
    start();
    expectProgress();
    if (source.isEmpty())
        fail(QStringLiteral("no film"));
}

void CustomVideoPlayer::fail(const QString &reason)
{
    if (m_failed)
        return;
    Log2File::getInstance().error(this, m_player->source().toString() + QStringLiteral(": ") + reason);
    m_failed = true;
    const bool isJumpLeft = m_jump >= 0;
    const qint64 place = isJumpLeft ? m_jump : m_player->position();
    m_failedAt = !isJumpLeft && place == m_failedAt ? 0 : place; // twice: its server may not send it from there
    m_playsLater = false;
    m_player->stop();
    tellState();
}

/// A film whose server falls silent reports nothing at all.
void CustomVideoPlayer::expectProgress()
{
    Clock::instance().cancel(m_patience);
    const qint64 length = m_player->duration();
    m_isAtEnd = length > FirstPartMs && std::abs(m_player->position() - length) < LastMomentsMs;
    if (!isPlay())
        return;
    const bool isLoading = state() == Buffering;
    m_patience = Clock::instance().later(m_isAtEnd && !isLoading ? EndPatienceMs : PatienceMs, this, [this] {
        m_patience = 0;
        if (!m_isAtEnd)
            return fail(QStringLiteral("it does not go on"));
        stop();
        dispatchEvent(CustomEvent(END, {}, true));
    });
}

void CustomVideoPlayer::applyJump()
{
    if (m_jump >= 0 && m_player->isSeekable())
        m_player->setPosition(std::exchange(m_jump, -1));
}

void CustomVideoPlayer::tellTime()
{
    if (state() == Loading || m_failed)
        return;
    expectProgress();
    if (m_jump >= 0 && m_player->position() < JumpPatienceMs)
        return;
    m_jump = -1;
    applyVolume();
    const double time = toSeconds(m_player->position());
    m_totalTime = std::max(time, toSeconds(m_player->duration()));
    m_percent = m_totalTime > 0 ? std::floor(time / m_totalTime * 100) : 0;
    m_timeText =
        clockText(time) + QStringLiteral(" / ") + clockText(m_totalTime) + QStringLiteral(" // ") + textForm(time);
    Q_EMIT progressChanged();
    dispatchEvent(CustomEvent(CURRENT_PLAY,
        QVariantMap{{QStringLiteral("currentTime"), time}, {QStringLiteral("totalTime"), m_totalTime}}, true));
}

QString CustomVideoPlayer::state() const
{
    if (m_failed)
        return QStringLiteral("playbackError");
    switch (m_player->mediaStatus()) {
    case QMediaPlayer::LoadingMedia:
        return Loading;
    case QMediaPlayer::BufferingMedia:
    case QMediaPlayer::StalledMedia:
        return Buffering;
    default:
        break;
    }
    switch (m_player->playbackState()) {
    case QMediaPlayer::PlayingState:
        return QStringLiteral("playing");
    case QMediaPlayer::PausedState:
        return QStringLiteral("paused");
    default:
        return QStringLiteral("ready");
    }
}

void CustomVideoPlayer::tellState()
{
    const QVariantMap now{{QStringLiteral("vodState"), state()}, {QStringLiteral("isPlay"), isPlay()}};
    if (now == m_toldState)
        return;
    m_toldState = now;
    Q_EMIT stateChanged();
    dispatchEvent(CustomEvent(STATE, now, true));
}
