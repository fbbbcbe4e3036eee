#pragma once

#include "media/SoundChannel.h"
#include "media/SoundFile.h"

/// One opened sound that is played, paused and wound like a tape. Times are in milliseconds.
class SoundDeck : public QObject
{
    Q_OBJECT

public:
    SoundDeck();

    /// A local path or an "http" address; what can't be reached within three seconds is none.
    bool open(const QString &path);
    void close();
    bool isOpen() const { return bool(m_sound); }

    /// Goes on from where it stands; after its end from the beginning.
    bool play();
    bool pause();
    /// Back to the beginning.
    bool stop();
    bool seek(double position);

    bool isPlaying() const { return m_channel.isPlaying(); }
    double length() const { return m_sound.length(); }
    double position() const { return isPlaying() ? m_channel.position() : m_position; }

    double volume() const { return m_volume; }
    void setVolume(double volume);
    /// 1 is the sound's own speed; the pitch rises with it.
    void setSpeed(double speed);

Q_SIGNALS:
    void completed();

private:
    SoundFile m_sound;
    SoundChannel m_channel;
    double m_position = 0; ///< where it stands while it doesn't play
    double m_volume = 1;
    double m_speed = 1;
};
