#pragma once

#include "media/Voice.h"

#include <QObject>

/// One place at the mixer: it plays one sound at a time. What it sets while a sound plays is forgotten with that sound.
class SoundChannel : public QObject
{
    Q_OBJECT

public:
    using QObject::QObject;
    ~SoundChannel() override;

    /// A sound that still plays here ends without a signal.
    void play(std::unique_ptr<SoundSource> sound, const Playback &playback = {});
    /// Without a signal.
    void stop();

    bool isPlaying() const;
    /// What is heard now, in milliseconds of the sound; -1 when nothing plays.
    double position() const;

    void seek(double position);
    void setEnd(double to);
    void setVolume(double volume);
    void setSpeed(double speed);

    /// Also while the study's time stands still. To be set before it plays.
    bool playsOn = false;

Q_SIGNALS:
    /// The last sample has been heard.
    void ended();
};
