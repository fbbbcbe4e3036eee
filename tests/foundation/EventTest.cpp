#include "foundation/Event.h"

#include <gtest/gtest.h>

TEST(EventDispatcher, MayDieInsideItsOwnEventAndThenCallsNobodyMore)
{
    QObject shell;
    auto page = std::make_unique<EventDispatcher>();
    int calls = 0;
    page->listen<Event>("closed", page.get(), [&](Event &) { ++calls; });
    page->listen<Event>("closed", &shell, [&](Event &) { page.reset(); });
    page->listen<Event>("closed", &shell, [&](Event &) { calls += 100; });
    page->dispatchEvent(Event("closed"));
    EXPECT_FALSE(page);
    EXPECT_EQ(calls, 1);
}
