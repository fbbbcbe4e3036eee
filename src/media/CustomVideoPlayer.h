#pragma once

#include "foundation/Clock.h"
#include "foundation/Event.h"
#include "media/FilmJumps.h"

#include <QAudioOutput>
#include <QMediaPlayer>
#include <QVideoSink>
#include <QtQml/qqmlregistration.h>

#include <memory>

/// Plays a film from a file or a stream and says at every moment where it is. Times are in seconds. It works without a
/// view; one shows it by giving it a video sink. It stands still with the study's time.
class CustomVideoPlayer : public EventDispatcher
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QVideoSink *videoSink READ videoSink WRITE setVideoSink)
    Q_PROPERTY(bool isPlay READ isPlay NOTIFY stateChanged)
    Q_PROPERTY(QString state READ state NOTIFY stateChanged)
    /// How much has been played, in whole percent unless somebody has just jumped.
    Q_PROPERTY(double percent READ percent NOTIFY progressChanged)
    Q_PROPERTY(QString timeText READ timeText NOTIFY progressChanged)
    /// Of this film, from 0 to 1 of the application's.
    Q_PROPERTY(double volume READ volume WRITE setVolume NOTIFY volumeChanged)

public:
    /// The data are "currentTime" and "totalTime".
    static inline const EventType<CustomEvent> CURRENT_PLAY{QStringLiteral("vodCurrentPlayEvent")};
    /// The data are "vodState" ("loading", "ready", "buffering", "playing", "paused" or "playbackError") and "isPlay".
    static inline const EventType<CustomEvent> STATE{QStringLiteral("vodStateEvent")};
    /// It has been played to its end, whatever length its file tells.
    static inline const EventType<CustomEvent> END{QStringLiteral("vodEndEvent")};

    CustomVideoPlayer();

    /// A path or an address. It starts by itself.
    void open(const QString &address);
    /// The same for the films of the streaming server, where the first "M" is an "m".
    void setVideoPath(const QString &path);
    /// With a time it only jumps: what is paused stays paused. A film that failed goes on where it did.
    Q_INVOKABLE void play(double time = -1);
    Q_INVOKABLE void pause();
    /// Also returns to the beginning.
    Q_INVOKABLE void stop();
    Q_INVOKABLE void playPause();
    /// Jumps to a place on the progress bar, from 0 to 1.
    Q_INVOKABLE void jumpTo(double share);

    bool isPlay() const;
    QString state() const;
    double percent() const { return m_percent; }
    const QString &timeText() const { return m_timeText; }
    double volume() const { return m_volume; }
    void setVolume(double volume);
    QVideoSink *videoSink() const { return m_videoSink; }
    void setVideoSink(QVideoSink *sink) { m_videoSink = sink; }

Q_SIGNALS:
    void stateChanged();
    void progressChanged();
    void volumeChanged();

private:
    void renewPlayer();
    void load(const QUrl &source);
    void start();
    void followStudy();
    void fail(const QString &reason);
    void expectProgress();
    void applyJump();
    void applyVolume();
    void tellTime();
    void tellState();

    FilmJumps m_jumps;
    QAudioOutput m_sound;
    QPointer<QVideoSink> m_videoSink;
    std::unique_ptr<QMediaPlayer> m_player;
    bool m_failed = false;
    qint64 m_failedAt = 0; ///< in milliseconds
    bool m_playsLater = false; ///< once the study's time goes on
    double m_totalTime = 0;
    bool m_isAtEnd = false; ///< that its file names
    qint64 m_jump = -1; ///< where to go once the film can jump, in milliseconds
    QVariantMap m_toldState;
    double m_volume = 1;
    double m_percent = 0;
    QString m_timeText;
    Clock::Timer m_patience = 0;
};
