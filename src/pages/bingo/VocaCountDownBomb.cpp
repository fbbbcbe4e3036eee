/*
 * Burns a fuse by counting ticks of the StudyClock and emits endCountDown() when it has burnt
 * down. The tick count outlives pause(), the timer doesn't, so resume() goes on from the same
 * place.
 */
#include "pages/bingo/VocaCountDownBomb.h"

#include "media/DefaultEffectEnum.h"
#include "media/EffectPlayer.h"

namespace bingo
{

VocaCountDownBomb::VocaCountDownBomb()
{
    // what does not burn does not tick
    connect(&StudyClock::instance(), &StudyClock::standingChanged, this,
        [] { EffectPlayer::instance().stop(DefaultEffectEnum::BINGO_TIMER); });
}

void VocaCountDownBomb::start()
{
    stop();
    m_timer = StudyClock::instance().every(CallTime, this, [this] { tick(); });
    playEffect(DefaultEffectEnum::BINGO_TIMER);
}

void VocaCountDownBomb::pause()
{
    StudyClock::instance().cancel(m_timer);
    EffectPlayer::instance().stop(DefaultEffectEnum::BINGO_TIMER);
}

void VocaCountDownBomb::resume()
{
    if (timerPlaying() && m_timer == 0)
        m_timer = StudyClock::instance().every(CallTime, this, [this] { tick(); });
}

void VocaCountDownBomb::stop()
{
    pause();
    m_ticks = 0;
    Q_EMIT ticked();
}

void VocaCountDownBomb::tick()
{
    ++m_ticks;
    // 5 * 13 = 65 ticks of 50 ms make 3.25 seconds. The last tick shown is 64, with burnt() at 448
    // and picture 1 + 64 / 13 = 5.
    if (m_ticks < TimeLimit * StepTicks) {
        Q_EMIT ticked();
        return;
    }
    // Comes first, so that whoever hears endCountDown() finds timerPlaying() false.
    stop();
    Q_EMIT endCountDown();
}

} // namespace bingo
