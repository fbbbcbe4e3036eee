#pragma once

#include "foundation/Event.h"
#include "foundation/StudyClock.h"
#include "globals/ComingFiles.h"
#include "media/AudioPlayer.h"

#include <QtQml/qqmlregistration.h>

#include <memory>

/// Plays one local sound file, whole or from a start to an end, as often as asked with a gap between, and says when a
/// request is done. A file that is still on its way is waited for. It works without a view. All positions are in
/// milliseconds.
///
/// Pages play through a PageSound, which also goes on when the sound is missing.
class SoundPlayer : public EventDispatcher
{
    Q_OBJECT
    QML_ELEMENT
    /// "stop", "play" or "pause"
    Q_PROPERTY(QString currentState READ currentState NOTIFY currentStateChanged)
    Q_PROPERTY(double currentVolume READ currentVolume WRITE setCurrentVolume)

public:
    /// The last pass of a request has ended, or `stop` ended it.
    static inline const EventType<Event> PLAY_COMPLETE{QStringLiteral("playComplete")};
    /// There is no file, or nothing in it that can be played.
    static inline const EventType<Event> SOUND_NO_EXIST{QStringLiteral("soundNoExistEvent")};

    SoundPlayer();

    /// An empty path, a start of 0 and an end of -1 keep what was set before.
    Q_INVOKABLE void play(const QString &path = {}, double start = 0, double end = -1);
    /// Ends the pass that plays; repetitions that are left still come. Raises "playComplete" within the call if none
    /// is.
    Q_INVOKABLE void stop(int count = 1);
    /// Ends the whole request without an event.
    void noReturnStop(int count = 1);
    /// Pauses, or goes on when paused.
    Q_INVOKABLE void pause();

    const QString &filePath() const { return m_filePath; }
    /// This and the next two act as `stop`.
    void setFilePath(const QString &path);
    int repeatCount() const { return m_repeatCount; }
    void setRepeatCount(int count);
    /// Speed mode; read once, at the first `play`.
    bool speed() const { return m_speedControl; }
    void setSpeed(bool speedControl);

    double startPosition() const { return m_startPosition; }
    void setStartPosition(double position) { m_startPosition = position; }
    double endPosition() const { return m_endPosition; }
    void setEndPosition(double position);
    double playSpeed() const { return m_playSpeed; }
    void setPlaySpeed(double speed);
    /// What the view's slider shows; a change also holds for the pass that plays.
    double currentVolume() const { return m_currentVolume; }
    void setCurrentVolume(double volume);

    const QString &currentState() const { return m_currentState; }
    /// Also between two passes.
    bool isPlaying() const { return m_currentState == Play; }
    /// -1 while nothing sounds.
    double position() const { return m_audioPlayer ? m_audioPlayer->position() : -1; }
    bool isFileLoaded() const { return m_audioPlayer && m_audioPlayer->isLoaded(); }
    /// The file that is loaded has nothing left at this position.
    bool isBehindEnd(double position) const { return isFileLoaded() && position >= m_audioPlayer->length(); }

    /// Both let `play` load a path at which no file exists; with the latter it may be an address.
    void setIgnoreFileExist(bool ignore) { m_ignoreFileExist = ignore; }
    void setIsServerPlay(bool server) { m_isServerPlay = server; }

Q_SIGNALS:
    void currentStateChanged();

private:
    static inline const QString Stop = QStringLiteral("stop");
    static inline const QString Play = QStringLiteral("play");
    static inline const QString Pause = QStringLiteral("pause");

    void setState(const QString &state);
    void makeAudioPlayer();
    void awaitFile();
    void startPass();
    void reset();
    void fail();

    QString m_currentState = Stop;
    QString m_filePath;
    int m_repeatCount = 1;
    int m_repeatCounter = 1;
    double m_startPosition = 0;
    double m_endPosition = -1;
    bool m_passHasEnd = false;
    double m_playSpeed = 1;
    bool m_speedControl = false;
    bool m_hasSpeaker = true;
    bool m_isServerPlay = false;
    bool m_ignoreFileExist = false;
    double m_currentVolume;
    Clock::Timer m_repeatTimer = 0;
    std::unique_ptr<ComingFiles::Wait> m_wait;
    EventDispatcher m_audioPlayerDispatcher;
    std::unique_ptr<AudioPlayer> m_audioPlayer;
};
