/*
 * Turns a wheel and reports the ratio on which it comes to rest. rouletteSpin() starts a long
 * turn, stop() replaces it by a short one from where the wheel is, and both run through turnOn(),
 * which emits rouletteStop at the end. Since they share one timer, only one turn runs at a time.
 */
#include "pages/dictation/RouletteV1.h"

#include "foundation/Chance.h"
#include "media/DefaultEffectEnum.h"
#include "media/EffectPlayer.h"
#include "pages/dictation/RatioTable.h"

namespace dictation
{

namespace
{

constexpr int SpinMs = 5000; ///< the ticks of its sound slow down with it
constexpr int SettleMs = 1000;
constexpr double SpinDegrees = 5 * 360;
constexpr double SettleDegrees = 180;

/// Every place of the wheel is as likely as any other.
double anyPlace()
{
    return Chance::real() * 360;
}

} // namespace

void RouletteV1::rouletteSpin()
{
    setSpinning(true);
    playEffect(DefaultEffectEnum::ROULLET_SPIN);
    turnOn(SpinDegrees + anyPlace(), SpinMs);
}

void RouletteV1::stop()
{
    // While the wheel settles it no longer counts as spinning, so a second press changes nothing.
    if (!m_isSpinning)
        return;
    setSpinning(false);
    click();
    EffectPlayer::instance().stop(DefaultEffectEnum::ROULLET_SPIN);
    turnOn(SettleDegrees + anyPlace(), SettleMs);
}

void RouletteV1::reset()
{
    // Ends the turn without a rouletteStop, so no ratio is chosen.
    StudyClock::instance().cancel(m_frames);
    EffectPlayer::instance().stop(DefaultEffectEnum::ROULLET_SPIN);
    setSpinning(false);
    m_rotation = 0;
    Q_EMIT turned();
}

int RouletteV1::ratioIndexAt(double rotation)
{
    constexpr double Sector = 360.0 / RatioTable::Count;
    // The half shifts the sectors of 60 degrees so that the first lies around 0: 100 degrees give
    // 2, and 350 give 6, which wraps to 0.
    const int sector = int(std::floor(rotation / Sector + 0.5)) % RatioTable::Count;
    return sector < 0 ? sector + RatioTable::Count : sector;
}

/// Ever slower.
void RouletteV1::turnOn(double degrees, int ms)
{
    StudyClock &clock = StudyClock::instance();
    clock.cancel(m_frames);
    m_frames = clock.everyFrame(this, [this, degrees, ms, from = m_rotation, start = clock.milliseconds()] {
        const double left = std::max(0.0, 1 - double(StudyClock::instance().milliseconds() - start) / ms);
        // Worked out from the start of the turn and not added up, so the frame rate does not
        // change where it ends. After half the time, 1 - 0.125 = 87.5 % of the way is done.
        m_rotation = from + degrees * (1 - left * left * left);
        Q_EMIT turned();
        if (left > 0)
            return;
        // Cancelled before rouletteStop goes out, so a listener that spins again keeps its new
        // timer.
        StudyClock::instance().cancel(m_frames);
        EffectPlayer::instance().stop(DefaultEffectEnum::ROULLET_SPIN);
        setSpinning(false);
        Q_EMIT rouletteStop(ratioIndexAt(m_rotation));
    });
}

void RouletteV1::setSpinning(bool isSpinning)
{
    m_isSpinning = isSpinning;
    Q_EMIT spinningChanged();
}

} // namespace dictation
