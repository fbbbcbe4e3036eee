#pragma once

#include "foundation/Clock.h"
#include "foundation/Thread.h"

#include <QHash>

#include <map>
#include <optional>

/// Runs the cooperative tasks on the frames of the clock: those of one priority in the order in which they were
/// started, each time that many milliseconds have passed. It asks for frames only while there are tasks.
class ThreadManager : public QObject
{
public:
    static ThreadManager &getInstance();

    void addThread(const Thread &thread);
    void removeThread(const Thread &thread);
    /// What an urgent task waits for has come: it gets a slice at once, so that as many fit into a frame as there is
    /// time for. Other tasks keep to their period.
    void wake(const Thread &thread);

    /// Milliseconds since the task's last turn; none for a task that is not scheduled.
    std::optional<qint64> elapsed(const IRunnable *runnable) const;

    /// While on, the slices of every task are counted.
    bool debugMode() const { return m_debugMode; }
    void setDebugMode(bool on);
    int getCallCount(const IRunnable *runnable) const { return m_callCounts.value(runnable); }

private:
    struct ThreadSchedule {
        qint64 elapsed = 0;
        QList<IRunnable *> tasks;
    };

    ThreadManager();
    void pass();
    void runSlice(IRunnable *runnable);
    void remove(IRunnable *runnable);

    std::map<int, ThreadSchedule> m_schedules; ///< by priority
    qint64 m_endOfLastPass;
    Clock::Timer m_frames = 0;
    bool m_debugMode = false;
    QHash<const IRunnable *, int> m_callCounts;
};
