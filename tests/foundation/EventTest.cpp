#include "foundation/Event.h"

#include <gtest/gtest.h>

namespace
{

template <typename Heard>
concept IsHeard = requires(EventDispatcher page, EventType<Event> type, void (*call)(Heard &))
{
    page.listen(type, &page, call);
};
static_assert(IsHeard<Event> && !IsHeard<CustomEvent>, "nobody waits for a class that never comes");
static_assert(!std::is_constructible_v<Event, EventType<CustomEvent>>);

} // namespace

TEST(EventDispatcher, MayDieInsideItsOwnEventAndThenCallsNobodyMore)
{
    const EventType<Event> closed{"closed"};
    QObject shell;
    auto page = std::make_unique<EventDispatcher>();
    int calls = 0;
    page->listen(closed, page.get(), [&](Event &) { ++calls; });
    page->listen(closed, &shell, [&](Event &) { page.reset(); });
    page->listen(closed, &shell, [&](Event &) { calls += 100; });
    page->dispatchEvent(Event(closed));
    EXPECT_FALSE(page);
    EXPECT_EQ(calls, 1);
}
