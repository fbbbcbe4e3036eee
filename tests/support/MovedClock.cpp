#include "support/MovedClock.h"

#include <QCoreApplication>
#include <QElapsedTimer>
#include <QTimer>

#include <algorithm>

MovedClock::MovedClock(QDateTime start)
    : m_start(std::move(start))
{
    replace(this);
}

MovedClock::~MovedClock()
{
    replace(nullptr);
}

void MovedClock::advance(qint64 ms)
{
    const qint64 end = m_moved + ms;
    while (true) {
        settle();
        const auto next = std::min_element(m_entries.begin(), m_entries.end(),
            [](const auto &left, const auto &right) { return left.second.due < right.second.due; });
        if (next == m_entries.end() || next->second.due > end)
            break;
        m_moved = std::max(m_moved, next->second.due);
        Entry &entry = next->second;
        const Entry kept = entry;
        if (entry.interval >= 0 && entry.owner)
            entry.due = m_moved + std::max(entry.interval, 1);
        else
            m_entries.erase(next);
        if (kept.owner)
            kept.call();
    }
    m_moved = std::max(m_moved, end); // a call may have taken time
}

bool MovedClock::advanceUntil(const std::function<bool()> &condition, qint64 limitMs)
{
    settle();
    for (qint64 passed = 0; !condition(); passed += FrameMs) {
        if (passed > limitMs)
            return false;
        advance(FrameMs);
    }
    return true;
}

Clock::Timer MovedClock::schedule(int ms, bool repeats, QObject *owner, Call call)
{
    m_entries.emplace(++s_lastName, Entry{m_moved + std::max(ms, 0), repeats ? ms : -1, owner, std::move(call)});
    return s_lastName;
}

void MovedClock::forget(Timer timer)
{
    m_entries.erase(timer);
}

void MovedClock::settle()
{
    QCoreApplication::sendPostedEvents(nullptr, QEvent::DeferredDelete);
    QCoreApplication::processEvents();
    if (!serverIsSilent)
        waitUntil([] { return Hold::count() == 0; });
}

bool waitUntil(const std::function<bool()> &condition, int limitMs)
{
    QElapsedTimer elapsed;
    elapsed.start();
    QTimer look; // what is waited for may come about without an event
    look.start(5);
    while (!condition()) {
        if (elapsed.elapsed() > limitMs)
            return false;
        QCoreApplication::processEvents(QEventLoop::WaitForMoreEvents);
    }
    return true;
}
