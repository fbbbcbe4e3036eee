#include "foundation/StudyClock.h"

#include <algorithm>

StudyClock &StudyClock::instance()
{
    static auto *clock = new StudyClock; // never destroyed, as the clock behind it
    return *clock;
}

qint64 StudyClock::milliseconds() const
{
    return m_standsAt.value_or(Clock::instance().milliseconds() - m_stood);
}

Clock::Timer StudyClock::schedule(int ms, bool repeats, QObject *owner, Call call)
{
    std::erase_if(m_entries, [](const auto &entry) { return !entry.second.owner; });
    const Timer name = ++m_lastName;
    Entry &entry = m_entries[name] = {ms, repeats, milliseconds() + ms, owner, std::move(call)};
    if (!isStanding())
        start(name, entry);
    return name;
}

void StudyClock::forget(Timer name)
{
    if (const auto entry = m_entries.extract(name))
        Clock::instance().cancel(entry.mapped().timer);
}

void StudyClock::start(Timer name, Entry &entry)
{
    Clock &clock = Clock::instance();
    if (!entry.owner)
        return;
    if (entry.repeats) {
        entry.timer = clock.every(entry.ms, entry.owner, entry.call);
        return;
    }
    const auto rest = int(std::max<qint64>(0, entry.due - milliseconds()));
    entry.timer = clock.later(rest, entry.owner, [this, name] { m_entries.extract(name).mapped().call(); });
}

void StudyClock::addStandstill(int count)
{
    m_standstills += count;
    if (isStanding() == (m_standstills > 0))
        return;
    if (isStanding()) {
        m_stood = Clock::instance().milliseconds() - *m_standsAt;
        m_standsAt.reset();
        for (auto &[name, entry] : m_entries)
            start(name, entry);
    } else {
        m_standsAt = milliseconds();
        for (auto &[name, entry] : m_entries)
            Clock::instance().cancel(entry.timer);
    }
    Q_EMIT standingChanged();
}
