/*
 * Turns the ticks of the study clock into named events for a dispatcher, and counts them until the
 * repeat count is reached.
 */
#include "foundation/CustomTimer.h"

CustomTimer::CustomTimer(EventDispatcher *target, QString name, int delay, int repeatCount)
    : m_target(target)
    , m_name(std::move(name))
    , m_delay(delay)
    , m_repeatCount(repeatCount)
{
}

void CustomTimer::start()
{
    if (!running())
        m_timer = StudyClock::instance().every(m_delay, this, [this] { tick(); });
}

void CustomTimer::stop()
{
    StudyClock::instance().cancel(m_timer);
}

void CustomTimer::reset()
{
    stop();
    m_count = 0;
}

QString CustomTimer::nameOf(const CustomEvent &tick)
{
    return tick.data.toMap().value(QStringLiteral("cmd")).toString();
}

void CustomTimer::tick()
{
    ++m_count;
    // Stopping comes before the event, so it can't undo a listener's restart. The count stays:
    // after 3 of 3 ticks, start() without reset() gives just one more.
    if (m_repeatCount != 0 && m_count >= m_repeatCount)
        stop();
    if (m_target)
        m_target->dispatchEvent(CustomEvent(TICK, QVariantMap{{QStringLiteral("cmd"), m_name}}, true));
}
