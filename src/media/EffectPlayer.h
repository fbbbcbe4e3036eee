#pragma once

#include "foundation/StudyClock.h"
#include "media/DefaultEffectEnum.h"
#include "media/EffectSoundEndedEvent.h"
#include "media/SoundPlayerChannel.h"

#include <map>
#include <memory>

/// Finds the files of one enumeration of effects.
class IEffectFileMatcher
{
public:
    virtual ~IEffectFileMatcher() = default;
    /// Empty when the effect has none.
    virtual QString getEffectFile(const EffectId &effect) const = 0;
};

class DefaultEffectSoundFileMatcher : public IEffectFileMatcher
{
public:
    QString getEffectFile(const EffectId &effect) const override;
};

/// Waits for the end of an effect, as long as its owner lives.
struct EffectSoundEndedHandler {
    QObject *owner = nullptr;
    std::function<void(EffectSoundEndedEvent &)> call;
};

/// The one player of short effect sounds. Different effects sound together; one that still sounds begins anew. They
/// sound on while the study's time stands still, but whoever waits for their end belongs to the study.
class EffectPlayer : public EventDispatcher
{
public:
    static EffectPlayer &instance();

    /// The first matcher of an enumeration stays.
    void add(std::type_index enumClass, std::unique_ptr<IEffectFileMatcher> matcher);

    /// The handler hears every "EffectSoundEnded" until that of its own effect, which always comes: within the call
    /// when the file is missing.
    void play(const EffectId &effect, EffectSoundEndedHandler handler = {}, int repeatCount = 1, bool isPlay = true);
    void stop(const EffectId &effect);
    /// What is to be understood from its first word on begins by this call: once no effect sounds any more, at once
    /// when none does, and at the latest after this time. It never comes when the owner has gone by then.
    void afterEffects(QObject *owner, Clock::Call call, int mostMs = 2000);
    /// All that sounds now.
    void mute(bool flag);

private:
    struct PlayerTagEffectEntity {
        std::unique_ptr<SoundPlayerChannel> soundPlayer;
        EffectId effectSoundEndedEnum;
        Listener effectSoundEndedEventhandler = 0;
        bool isSounding = false;
        Clock::Timer lateEnd = 0; ///< still to be told, because the study's time stands still
    };

    EffectPlayer();
    PlayerTagEffectEntity *find(const EffectId &effect);
    PlayerTagEffectEntity &entryOf(const EffectId &effect);
    Listener attach(const EffectId &effect, EffectSoundEndedHandler handler);
    void detach(Listener handler);
    void tellEnd(const EffectId &effect);

    std::map<std::type_index, std::unique_ptr<IEffectFileMatcher>> m_matchers;
    std::vector<PlayerTagEffectEntity> m_players;
};

inline void playEffect(const EffectId &effect)
{
    EffectPlayer::instance().play(effect);
}

/// The sound of a press.
inline void click()
{
    playEffect(DefaultEffectEnum::CLICK);
}
