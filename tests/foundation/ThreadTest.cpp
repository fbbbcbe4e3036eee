#include "foundation/ThreadManager.h"
#include "support/MovedClock.h"

#include <gtest/gtest.h>

#include <functional>

namespace
{

struct Task : Thread {
    explicit Task(int priority, std::function<Slice()> work = yield)
        : Thread(nullptr, priority)
        , work(std::move(work))
    {
        start();
    }
    Slice run() override
    {
        ++runs;
        return work();
    }

    std::function<Slice()> work;
    int runs = 0;
};

} // namespace

TEST(Thread, APriorityIsAPeriodInWholeFrames)
{
    MovedClock clock;
    const struct {
        int priority;
        int runsInTwoSeconds;
    } cases[]{{Thread::URGENT_PRIORITY, 125}, {Thread::HIGH_PRIORITY, 12}, {Thread::NORMAL_PRIORITY, 3},
        {Thread::LOW_PRIORITY, 1}, {Thread::NO_PRIORITY, 0}};
    for (const auto &example : cases) {
        const Task task(example.priority);
        clock.advance(2000);
        EXPECT_EQ(task.runs, example.runsInTwoSeconds) << example.priority;
    }
}

TEST(Thread, AnIdleSchedulerLetsTheFirstTurnComeAtOnce)
{
    MovedClock clock;
    ThreadManager::getInstance();
    clock.advance(2000);
    const Task task(Thread::LOW_PRIORITY);
    clock.advance(Clock::FrameMs);
    EXPECT_EQ(task.runs, 1);
}

TEST(Thread, TasksMayEndStopAndDieInAnySlice)
{
    MovedClock clock;
    Task ending(Thread::URGENT_PRIORITY, [] { return Slice::Finished; });
    std::unique_ptr<Task> dying;
    Task stopping(Thread::URGENT_PRIORITY, [&] {
        dying.reset();
        stopping.stop();
        return Thread::yield();
    });
    dying = std::make_unique<Task>(Thread::URGENT_PRIORITY);
    const Task failing(Thread::URGENT_PRIORITY, []() -> Slice { throw std::runtime_error("unforeseen"); });
    const Task last(Thread::URGENT_PRIORITY);
    clock.advance(3 * Clock::FrameMs);
    EXPECT_EQ(QList<int>({ending.runs, stopping.runs, failing.runs, last.runs}), QList<int>({1, 1, 3, 3}));
    ending.start();
    ending.start();
    clock.advance(Clock::FrameMs);
    EXPECT_EQ(ending.runs, 2);
}

TEST(Thread, OnlyAnUrgentTaskIsWokenBetweenFrames)
{
    MovedClock clock;
    const Task urgent(Thread::URGENT_PRIORITY);
    const Task patient(Thread::HIGH_PRIORITY);
    for (const Task *task : {&urgent, &urgent, &patient})
        ThreadManager::getInstance().wake(*task);
    EXPECT_EQ(urgent.runs, 2);
    EXPECT_EQ(patient.runs, 0);
}
