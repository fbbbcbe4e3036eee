#pragma once

#include "media/SoundSource.h"

#include <memory>

/// What to play of a sound, and how. Times are in milliseconds.
struct Playback {
    double from = 0;
    double to = -1; ///< -1 = to the end of the sound
    int times = 1; ///< back to back
    double volume = 1;
    double speed = 1; ///< the pitch rises with it; below 0 it plays backwards, round and round
};

/// One sound on its way through the mixer.
class Voice
{
public:
    Voice(std::unique_ptr<SoundSource> sound, const Playback &playback);

    /// Lets frames of the output pass and adds the sound to them, or only lets them pass when `out` is null. Returns
    /// how many of them it lasted.
    qint64 advance(qint64 count, Frame *out);
    bool isOver() const { return m_times == 0; }
    /// Frames of the output until it is over.
    qint64 remaining() const;

    const QString &name() const { return m_sound->name(); }
    /// In milliseconds, as it was this many frames of the output ago.
    double position(qint64 ago = 0) const;
    bool endsWithSound() const { return m_end == m_sound->length(); }

    void seek(double position);
    void setEnd(double to);
    void setVolume(double volume) { m_volume = float(volume); }
    void setSpeed(double speed) { m_speed = speed; }

private:
    qint64 remainingFrom(double phase) const;
    void turn();

    std::unique_ptr<SoundSource> m_sound;
    double m_from; ///< this and what follows in frames of the sound
    double m_phase;
    qint64 m_end = 0;
    int m_times;
    float m_volume;
    double m_speed;
};
