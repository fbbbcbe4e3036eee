/*
 * Drives a count-down by single shots of the study clock. `countDownStart` is both the way in and
 * the tick itself: its first call only waits a second, later ones take one off, may shorten the
 * picture and order the next shot. A pause lets the pending shot come to nothing; resuming a begun
 * run ticks at once.
 */
#include "popups/VariableCountDown.h"

#include "media/DefaultEffectEnum.h"
#include "media/EffectPlayer.h"

void VariableCountDown::setCountDownVal(int seconds)
{
    m_startValue = m_value = m_remaining = seconds;
    Q_EMIT changed();
}

QString VariableCountDown::text() const
{
    // 75 seconds become 01:15.
    if (countsMinutes())
        return frontString
            + QStringLiteral("%1:%2").arg(m_remaining / 60, 2, 10, QChar('0')).arg(m_remaining % 60, 2, 10, QChar('0'));
    return frontString + QStringLiteral("%1").arg(m_value, countDownFormat == u"S" ? 1 : 2, 10, QChar('0'));
}

void VariableCountDown::countDownStart()
{
    // A call from outside would otherwise leave two chains of ticks running.
    initTimer();
    if (!m_hasBegun) {
        m_hasBegun = true;
        tickIn(1000);
        return;
    }
    if (m_isPaused || (!countsSeconds() && !countsMinutes()))
        return;
    // Seconds end at 1, not at 0: from 5, four ticks lead to 1 and the fifth ends the run. Minutes
    // still show 00:00 for a second.
    if (countsSeconds() ? m_value <= 1 : m_remaining <= 0) {
        resetCut();
        Q_EMIT endCountDown();
        return;
    }
    // first, so that whoever hears of this tick may stop the next
    tickIn(1000);
    if (countsSeconds()) {
        --m_value;
        if (isAlertSound && m_value == 3)
            playEffect(DefaultEffectEnum::STOP_WATCH);
    } else {
        --m_remaining;
    }
    // Asked just once a tick, since a subclass may count its ticks in `isCutNow`.
    if (isCutNow())
        cut();
    if (countsSeconds() && alertTime != 0 && m_value == alertTime)
        Q_EMIT countDownAlert();
    Q_EMIT changed();
}

void VariableCountDown::countDownPause()
{
    m_isPaused = true;
    EffectPlayer::instance().stop(DefaultEffectEnum::STOP_WATCH);
}

void VariableCountDown::countDownResome()
{
    m_isPaused = false;
    countDownStart();
}

void VariableCountDown::reSet(bool start)
{
    initTimer();
    if (m_widthBeforeCuts != NotSet && !passPreProgressSize)
        m_progressWidth = m_widthBeforeCuts;
    m_hasBegun = false;
    m_isPaused = false;
    resetCut();
    setCountDownVal(m_startValue);
    if (start)
        countDownStart();
}

void VariableCountDown::resetProgressImageWidth(double width)
{
    m_progressWidth = width;
    Q_EMIT changed();
}

void VariableCountDown::tickIn(int ms)
{
    m_pending = StudyClock::instance().later(ms, this, [this] { countDownStart(); });
}

/// A picture that isn't there yet, or would have no width left, stays as it is.
void VariableCountDown::cut()
{
    const double width = progressWidth();
    if (width <= progressImgClippingWidthVal)
        return;
    // Only the first cut notes the width, so that `reSet` can bring back the whole picture.
    if (m_widthBeforeCuts == NotSet)
        m_widthBeforeCuts = width;
    m_progressWidth = width - progressImgClippingWidthVal;
}
