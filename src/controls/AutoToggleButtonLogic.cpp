#include "controls/AutoToggleButtonLogic.h"

void AutoToggleButtonLogic::startToggle()
{
    if (m_timer == 0)
        m_timer = Clock::instance().every(250, this, [this] { turn(); });
}

void AutoToggleButtonLogic::stopToggle()
{
    Clock::instance().cancel(m_timer);
    m_phases = 0;
    // the last dark phase is short, not skipped
    Clock::instance().later(50, this, [this] { show(false); });
}

/// Light and dark take turns, light first.
void AutoToggleButtonLogic::turn()
{
    ++m_phases;
    show(m_phases % 2 == 0);
    if (!noStop && m_phases / 2 > toggleCount)
        stopToggle();
}

void AutoToggleButtonLogic::show(bool isDark)
{
    if (isDark == m_isDark)
        return;
    m_isDark = isDark;
    Q_EMIT isDarkChanged();
}
