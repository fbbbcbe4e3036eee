#include "foundation/DateTimeApi.h"
#include "support/MovedClock.h"

#include <gtest/gtest.h>

TEST(DateTimeApi, AddsToOneFieldAndCarriesOver)
{
    const struct {
        const char *unit;
        double amount;
        const char *date;
        const char *expected;
    } cases[]{{"date", 1, "2024-02-29 10:00:00", "2024-03-01 10:00:00"},
        {"month", 1, "2025-01-31 10:00:00", "2025-03-03 10:00:00"},
        {"month", -2, "2025-01-15 10:00:00", "2024-11-15 10:00:00"},
        {"fullYear", 1, "2024-02-29 00:00:00", "2025-03-01 00:00:00"},
        {"hours", -1, "2025-01-01 00:30:00", "2024-12-31 23:30:00"},
        {"hours", -1.9, "2014-03-05 05:30:00", "2014-03-05 03:30:00"},
        {"seconds", 1.9, "2014-03-05 17:08:09", "2014-03-05 17:08:10"},
        {"Date", 1, "2014-03-05 17:08:09", "2014-03-05 17:08:09"}};
    for (const auto &example : cases) {
        const auto result = DateTimeApi::dateAdd(example.unit, example.amount, DateTimeApi::toDate(example.date));
        EXPECT_EQ(DateTimeApi::toString(result), example.expected) << example.unit << example.amount;
    }
}

TEST(DateTimeApi, ReadsServerDatesAndNothingElse)
{
    EXPECT_EQ(DateTimeApi::toDate("2014-03-05"), QDateTime(QDate(2014, 3, 5), QTime(0, 0)));
    for (const char *text : {"", "tomorrow", "2014-13-05 10:00:00", "2014-03-05 25:00:00"})
        EXPECT_FALSE(DateTimeApi::toDate(text).isValid()) << text;
}

TEST(DateTimeApi, TheHourThatSummerTimeLeavesOutIsOneHourLater)
{
    qputenv("TZ", "EET-2EEST,M4.5.5/0,M10.5.5/0"); // it begins at midnight, on 24 April 2026
    tzset();
    EXPECT_EQ(DateTimeApi::toString(DateTimeApi::toDate("2026-04-24 00:30:00")), "2026-04-24 01:30:00");
    EXPECT_EQ(DateTimeApi::toString(DateTimeApi::toDate("2026-4-24")), "2026-04-24 01:00:00");
    const QDateTime due = DateTimeApi::toDate("2026-04-23 00:00:00");
    EXPECT_EQ(DateTimeApi::toString(DateTimeApi::dateAdd("date", 1, due)), "2026-04-24 01:00:00");
}

TEST(DateTimeApi, ServerClockRunsOnInWholeSeconds)
{
    MovedClock clock;
    const SyncDate server(DateTimeApi::toDate("2014-03-05 17:08:09"));
    clock.advance(2700);
    EXPECT_EQ(DateTimeApi::toString(server.current()), "2014-03-05 17:08:11");
}
