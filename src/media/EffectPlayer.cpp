#include "media/EffectPlayer.h"

#include "foundation/AppDirInfoExtend.h"
#include "foundation/UtilApi.h"
#include "media/DefaultEffectEnum.h"

#include <QFile>

#include <algorithm>

QString DefaultEffectSoundFileMatcher::getEffectFile(const EffectId &effect) const
{
    const auto constant = effect.as<DefaultEffectEnum>();
    return constant ? AppDirInfoExtend::instance().dataSounds() + u'/' + effectFileName(*constant) : QString();
}

EffectPlayer &EffectPlayer::instance()
{
    static auto *player = new EffectPlayer;
    return *player;
}

EffectPlayer::EffectPlayer()
{
    add(typeid(DefaultEffectEnum), std::make_unique<DefaultEffectSoundFileMatcher>());
}

void EffectPlayer::add(std::type_index enumClass, std::unique_ptr<IEffectFileMatcher> matcher)
{
    m_matchers.try_emplace(enumClass, std::move(matcher));
}

void EffectPlayer::play(const EffectId &effect, EffectSoundEndedHandler handler, int repeatCount, bool isPlay)
{
    if (!isPlay)
        return;
    PlayerTagEffectEntity &player = entryOf(effect);
    detach(player.effectSoundEndedEventhandler);
    StudyClock::instance().cancel(player.lateEnd);
    const auto matcher = m_matchers.find(effect.enumClass());
    if (matcher == m_matchers.end())
        return;
    if (handler.call)
        player.effectSoundEndedEventhandler = attach(effect, std::move(handler));

    const QString file = matcher->second->getEffectFile(effect);
    if (!QFile::exists(file))
        return tellEnd(effect);
    player.isSounding = true;
    player.soundPlayer->setRepeatCount(repeatCount);
    player.soundPlayer->play(file);
}

void EffectPlayer::stop(const EffectId &effect)
{
    PlayerTagEffectEntity *player = find(effect);
    if (!player)
        return;
    UtilApi::tracelog(QStringLiteral("EffectPlayer"), QStringLiteral("MP3 STOP!!!"));
    player->soundPlayer->stop(0);
}

void EffectPlayer::afterEffects(QObject *owner, Clock::Call call, int mostMs)
{
    constexpr int StepMs = 50;
    if (mostMs <= 0 || std::ranges::none_of(m_players, &PlayerTagEffectEntity::isSounding))
        return call();
    StudyClock::instance().later(
        StepMs, owner, [=, this, call = std::move(call)] { afterEffects(owner, call, mostMs - StepMs); });
}

void EffectPlayer::mute(bool flag)
{
    for (const auto &player : m_players)
        player.soundPlayer->mute(flag);
}

EffectPlayer::PlayerTagEffectEntity *EffectPlayer::find(const EffectId &effect)
{
    for (auto &player : m_players) {
        if (player.effectSoundEndedEnum == effect)
            return &player;
    }
    return nullptr;
}

EffectPlayer::PlayerTagEffectEntity &EffectPlayer::entryOf(const EffectId &effect)
{
    if (auto *player = find(effect))
        return *player;
    auto &player = m_players.emplace_back(PlayerTagEffectEntity{std::make_unique<SoundPlayerChannel>(), effect});
    player.soundPlayer->listen(SoundPlayerChannel::PLAY_COMPLETE, this, [this, effect](Event &) {
        find(effect)->isSounding = false;
        tellEnd(effect);
    });
    return player;
}

EventDispatcher::Listener EffectPlayer::attach(const EffectId &effect, EffectSoundEndedHandler handler)
{
    const auto name = std::make_shared<Listener>(0);
    *name = listen(EffectSoundEndedEvent::EFFECT_SOUND_ENDED, handler.owner,
        [this, effect, name, call = std::move(handler.call)](EffectSoundEndedEvent &event) {
            // before the call, which may play the next effect and hear of its end at once
            if (event.effectEnum == effect)
                detach(*name);
            call(event);
        });
    return *name;
}

void EffectPlayer::detach(Listener handler)
{
    stopListening(handler);
    for (auto &player : m_players) {
        if (player.effectSoundEndedEventhandler == handler)
            player.effectSoundEndedEventhandler = 0;
    }
}

void EffectPlayer::tellEnd(const EffectId &effect)
{
    PlayerTagEffectEntity *player = find(effect);
    if (!player || player->effectSoundEndedEventhandler == 0)
        return;
    StudyClock &clock = StudyClock::instance();
    clock.cancel(player->lateEnd);
    if (clock.isStanding())
        player->lateEnd = clock.later(0, this, [this, effect] { tellEnd(effect); });
    else
        dispatchEvent(EffectSoundEndedEvent(EffectSoundEndedEvent::EFFECT_SOUND_ENDED, effect));
}
