#include "journeys/Screen.h"

#include "foundation/Const.h"

#include <gtest/gtest.h>

TEST(Study, FromStartToTheFirstStepAndOut)
{
    Screen screen;
    screen.study({});
    screen.savePicture("/tmp/first.png");
    EXPECT_TRUE(screen.press("ibeClose"));
}
