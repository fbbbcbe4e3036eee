#pragma once

#include "foundation/Clock.h"
#include "foundation/Setting.h"
#include "media/SoundJournal.h"
#include "media/SoundOutput.h"
#include "media/Voice.h"
#include "media/WaveFile.h"

#include <QMutex>

#include <atomic>
#include <optional>

class SoundChannel;

/// Names a WAV file that gets all that is heard, pauses left out.
inline Setting<QString> playedSoundSetting{"played_sound_file", {}};

/// The one way to the ears. All that plays goes through it, to the sound device or, where there is none, into a silence
/// that lasts as long. On a clock that is moved by hand it needs no real time. Players use it through a SoundChannel.
/// What plays stands still with the study's time, unless its channel plays on.
class SoundMixer : public QObject
{
public:
    static SoundMixer &instance();

    /// The volume of the whole application, from 0 to 1.
    double volume() const;
    void setVolume(double volume);

    /// To be called before a sound is read: a speaker that sleeps needs a while until it is open.
    void prepare();
    /// Until a speaker that is being opened is open, or can't be had.
    void awaitDevice(int ms) const;

    /// False since a device was lost or didn't open, until one plays.
    bool hasDevice() const { return !m_deviceMissing; }

private:
    friend class SoundChannel;
    friend class SoundJournal;

    struct Sounding {
        SoundChannel *channel;
        bool playsOn;
        Voice voice;
        std::shared_ptr<PlayedSound> entry;
        std::optional<qint64> over; ///< the rendered frame with which it was over
    };

    SoundMixer();

    void begin(SoundChannel *channel, Voice voice);
    void end(const SoundChannel *channel, SoundEnd why);
    void change(const SoundChannel *channel, const std::function<void(Voice &)> &change);
    double position(const SoundChannel *channel);

    void openOutput();
    void useOutput(bool isDevice);
    void expectEnd();
    void tellEnds();
    bool take(const SoundChannel *channel, SoundEnd why);
    /// In the output's thread.
    void render(qint64 count, Frame *out, qint64 unheard);

    // under the lock
    std::vector<Sounding>::iterator find(const SoundChannel *channel);
    qint64 unheard(const Sounding &sounding) const;
    bool isStanding(const Sounding &sounding) const { return m_isStudyStanding && !sounding.playsOn; }
    bool isHeard(const Sounding &sounding) const
    {
        return sounding.over && unheard(sounding) == 0 && !isStanding(sounding);
    }

    mutable QMutex m_lock; ///< guards this paragraph
    std::vector<Sounding> m_sounding;
    double m_volume = 1;
    qint64 m_rendered = 0;
    qint64 m_heard = 0;
    bool m_endsPosted = false;
    bool m_isStudyStanding = false;
    std::unique_ptr<WaveFile> m_waveFile;

    std::unique_ptr<SoundOutput> m_output;
    std::optional<qint64> m_silentUntil; ///< while it is silent in place of a device
    Clock::Timer m_restTimer = 0;
    std::atomic_bool m_deviceMissing = false;
    SoundJournal *m_journal = nullptr;
};
