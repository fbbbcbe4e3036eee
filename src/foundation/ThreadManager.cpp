#include "foundation/ThreadManager.h"

#include "foundation/Log2File.h"

ThreadManager &ThreadManager::getInstance()
{
    static auto *instance = new ThreadManager;
    return *instance;
}

ThreadManager::ThreadManager()
    : m_endOfLastPass(Clock::instance().milliseconds())
{
}

void ThreadManager::addThread(const Thread &thread)
{
    if (elapsed(thread.runnable()))
        return;
    m_schedules[thread.priority()].tasks.append(thread.runnable());
    if (m_frames == 0 && m_schedules.begin()->first < Thread::NO_PRIORITY)
        m_frames = Clock::instance().everyFrame(this, [this] { pass(); });
}

void ThreadManager::removeThread(const Thread &thread)
{
    remove(thread.runnable());
}

void ThreadManager::wake(const Thread &thread)
{
    const auto urgent = m_schedules.find(Thread::URGENT_PRIORITY);
    if (urgent != m_schedules.end() && urgent->second.tasks.contains(thread.runnable()))
        runSlice(thread.runnable());
}

std::optional<qint64> ThreadManager::elapsed(const IRunnable *runnable) const
{
    for (const auto &[priority, schedule] : m_schedules) {
        if (schedule.tasks.contains(runnable))
            return schedule.elapsed;
    }
    return std::nullopt;
}

void ThreadManager::setDebugMode(bool on)
{
    if (on && !m_debugMode)
        m_callCounts.clear();
    m_debugMode = on;
}

/// Tasks and whole schedules may come and go while it runs.
void ThreadManager::pass()
{
    QList<int> priorities;
    for (const auto &[priority, schedule] : m_schedules)
        priorities.append(priority);
    for (const int priority : priorities) {
        const auto schedule = m_schedules.find(priority);
        if (schedule == m_schedules.end())
            continue;
        // what the tasks before it took counts too
        schedule->second.elapsed += Clock::instance().milliseconds() - m_endOfLastPass;
        if (priority != Thread::URGENT_PRIORITY && schedule->second.elapsed < priority)
            continue;
        const QList<IRunnable *> tasks = schedule->second.tasks;
        for (IRunnable *runnable : tasks) {
            if (elapsed(runnable))
                runSlice(runnable);
        }
        if (const auto left = m_schedules.find(priority); left != m_schedules.end())
            left->second.elapsed = 0;
    }
    m_endOfLastPass = Clock::instance().milliseconds();
}

void ThreadManager::runSlice(IRunnable *runnable)
{
    if (m_debugMode)
        ++m_callCounts[runnable];
    Slice slice = Slice::Yielded;
    guarded(this, [&] { slice = runnable->run(); });
    if (slice == Slice::Finished)
        remove(runnable);
}

void ThreadManager::remove(IRunnable *runnable)
{
    for (auto schedule = m_schedules.begin(); schedule != m_schedules.end(); ++schedule) {
        if (!schedule->second.tasks.removeOne(runnable))
            continue;
        if (schedule->second.tasks.isEmpty())
            m_schedules.erase(schedule);
        break;
    }
    if (m_schedules.empty())
        Clock::instance().cancel(m_frames);
}
