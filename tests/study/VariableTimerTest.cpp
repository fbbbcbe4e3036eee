#include "study/VariableTimer.h"
#include "support/MovedClock.h"

#include <gtest/gtest.h>

TEST(VariableTimer, CountsDownToZeroAndUpWithoutEnd)
{
    MovedClock clock;
    VariableTimer timer;
    timer.time = 2;
    timer.startTic();
    EXPECT_EQ(timer.timerText(), "00:00:02");
    clock.advance(4000);
    EXPECT_EQ(timer.timerText(), "00:00:00");
    timer.countDown = false;
    timer.time = 3724;
    clock.advance(1500);
    timer.startTic(); // begins a new second
    clock.advance(900);
    EXPECT_EQ(timer.timerText(), "01:02:05");
    timer.timerPause();
    clock.advance(5000);
    EXPECT_EQ(timer.time, 3725);
    timer.timerPause();
    timer.timerFormat = "NN:SS";
    clock.advance(1000);
    EXPECT_EQ(timer.timerText(), "62:06");
    timer.useTimerImage = true;
    timer.imagePath = "/skin";
    EXPECT_EQ(timer.timerImages().mid(1, 2), QStringList({"/skin/digtalnumber2.png", "/skin/colon.png"}));
    timer.useTimerImage = false;
    timer.timerFormat = "H:NN";
    timer.startTic();
    EXPECT_EQ(timer.timerText(), "");
}

TEST(VariableTimer, ShowsTheTimeAsItChanges)
{
    MovedClock clock(QDateTime(QDate(2026, 3, 1), QTime(0, 30, 0, 700)));
    VariableTimer timer;
    timer.useClock = true;
    clock.advance(350);
    EXPECT_EQ(timer.clockText(), "2026-03-01 24:30:01");
    timer.clockFormat = "A H:NN E";
    clock.advance(15 * 3'600'000);
    EXPECT_EQ(timer.clockText(), "오후 15:30 일요일");
}
