#pragma once

#include "foundation/Event.h"
#include "media/SoundChannel.h"

/// The plain player behind effect sounds: a whole file, a number of times back to back, at the effect volume.
class SoundPlayerChannel : public EventDispatcher
{
public:
    /// After the last of the plays, from `stop`, and when the file cannot be played.
    static inline const EventType<Event> PLAY_COMPLETE{QStringLiteral("playComplete")};

    SoundPlayerChannel();

    void play(const QString &path);
    /// Raises "playComplete" also when nothing sounds.
    void stop(int count = 1);
    /// Of what sounds now.
    void mute(bool flag);

    int repeatCount() const { return m_repeatCount; }
    /// For the next `play`.
    void setRepeatCount(int count) { m_repeatCount = count; }

private:
    int m_repeatCount = 1;
    std::unique_ptr<QObject> m_load; ///< owns the load that is under way
    SoundChannel m_soundChannel;
};
