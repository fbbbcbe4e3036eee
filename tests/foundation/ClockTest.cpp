#include "foundation/CustomTimer.h"
#include "support/MovedClock.h"

#include <gtest/gtest.h>

TEST(Clock, NamedTimerTicksAsOftenAsItsCountSaysAndOncePerLaterStart)
{
    MovedClock clock;
    EventDispatcher owner;
    QStringList ticks;
    owner.listen(CustomTimer::TICK, &owner, [&](CustomEvent &event) { ticks.append(CustomTimer::nameOf(event)); });
    CustomTimer timer(&owner, QStringLiteral("STOPWATCH"), 1000, 10);
    timer.start();
    clock.advance(4500);
    EXPECT_EQ(ticks, QStringList(4, QStringLiteral("STOPWATCH")));
    timer.stop();
    clock.advance(10'000);
    timer.start();
    clock.advance(60'000);
    EXPECT_EQ(ticks.size(), 10);
    EXPECT_FALSE(timer.running());
    timer.start();
    clock.advance(60'000);
    EXPECT_EQ(ticks.size(), 11);
}

TEST(Clock, CallsDieWithTheirOwnerAndMayCancelThemselves)
{
    MovedClock clock;
    int calls = 0;
    auto owner = std::make_unique<QObject>();
    Clock::Timer timer = 0;
    timer = clock.every(10, owner.get(), [&] {
        if (++calls == 2)
            clock.cancel(timer);
    });
    clock.later(50, owner.get(), [&] { calls += 100; });
    clock.advance(45);
    owner.reset();
    clock.advance(100);
    EXPECT_EQ(calls, 2);
}
