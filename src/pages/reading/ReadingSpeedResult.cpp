/*
 * Takes the result card from printing to moving to settled. The end of the printing sound starts
 * the movement and a timer of 2400 ms ends it, both bound to m_turn. The buttons work in each
 * stage and only emit a signal.
 */
#include "pages/reading/ReadingSpeedResult.h"

#include "media/DefaultEffectEnum.h"
#include "media/EffectPlayer.h"

namespace reading
{

ReadingSpeedResult::ReadingSpeedResult(const ReadingSpeed &speed, QObject *page)
    : QObject(page)
    , m_speed(speed)
{
    const auto soundEnded = [this](const EffectSoundEndedEvent &event) {
        if (event.effectEnum == DefaultEffectEnum::PRINTING)
            move();
    };
    EffectPlayer::instance().play(DefaultEffectEnum::PRINTING, {m_turn.owner(), soundEnded});
}

ReadingSpeedResult::~ReadingSpeedResult()
{
    // The turn ends before the sounds are stopped, because the callback waiting for the printing
    // sound belongs to it and would call move().
    m_turn.next();
    EffectPlayer::instance().stop(DefaultEffectEnum::PRINTING);
    EffectPlayer::instance().stop(DefaultEffectEnum::READING_UP_DOWN_MOVING);
}

void ReadingSpeedResult::move()
{
    enter(Moving);
    playEffect(DefaultEffectEnum::READING_UP_DOWN_MOVING);
    m_turn.later(MovingMs, [this] { enter(Settled); });
}

void ReadingSpeedResult::enter(Stage stage)
{
    m_stage = stage;
    Q_EMIT stageChanged();
}

void ReadingSpeedResult::readAgain()
{
    click();
    Q_EMIT RePlayPage();
}

void ReadingSpeedResult::confirm()
{
    click();
    Q_EMIT NextPage();
}

} // namespace reading
