#include "journeys/Screen.h"

#include <gtest/gtest.h>

TEST(Board, ATutorOpensItFromTheTopMenuAndClosesItAgain)
{
    Screen screen;
    screen.start({.user = "sora", .contents = "10000", .type = "T"});
    ASSERT_TRUE(screen.press("btnStart"));
    ASSERT_TRUE(screen.choose("듣기 문제"));
    ASSERT_TRUE(screen.press("ibeBoard"));
    EXPECT_TRUE(screen.sees("ibeUndo"));
    EXPECT_FALSE(screen.sees("ibeSetting"));
    ASSERT_TRUE(screen.press("ibeExit"));
    EXPECT_TRUE(screen.sees("ibeSetting"));
    EXPECT_FALSE(screen.sees("ibeUndo"));
}
