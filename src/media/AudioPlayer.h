#pragma once

#include "foundation/Event.h"
#include "media/SoundChannel.h"
#include "media/SoundFile.h"

/// The engine under the sound player: loads one file after the other and plays stretches of it. In speed mode the speed
/// can change, also while it plays, and the pitch with it. It reports on the dispatcher that its owner gives it.
class AudioPlayer
{
public:
    static inline const EventType<CustomEvent> LOAD_COMPLETE{QStringLiteral("LOAD_COMPLETE")};
    /// There is nothing that can be played.
    static inline const EventType<CustomEvent> LOAD_FAILED{QStringLiteral("LOAD_FAILED")};
    /// The last sample of the file, or of the stretch asked for, has been heard.
    static inline const EventType<CustomEvent> PLAY_COMPLETE{QStringLiteral("PLAY_COMPLETE")};

    explicit AudioPlayer(EventDispatcher *eventDispatcher, bool changeSpeed = false);

    void load(const QString &url);
    /// Also forgets a load that is under way. What plays goes on.
    void unload();
    bool isLoaded() const { return bool(m_sound); }
    /// In milliseconds; an end of -1 is the end of the file. False while nothing is loaded.
    bool play(double start = 0, double end = -1);
    void stop();
    void seek(double position);

    double length() const { return m_sound.length(); }
    /// -1 when nothing plays.
    double position() const { return m_channel.position(); }

    /// Moves the end of what plays.
    void setEnd(double end) { m_channel.setEnd(end); }
    /// Of what plays, not of what comes later.
    void setVolume(double volume) { m_channel.setVolume(volume); }
    void setPlaySpeed(double speed);

private:
    void report(const EventType<CustomEvent> &type);

    const QPointer<EventDispatcher> m_eventDispatcher;
    const bool m_bChangeSpeed;
    double m_nPlaySpeed = 1;
    SoundFile m_sound;
    std::unique_ptr<QObject> m_load; ///< owns the load that is under way
    SoundChannel m_channel;
};
