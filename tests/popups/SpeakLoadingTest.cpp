#include "popups/SpeakLoading.h"
#include "support/MovedClock.h"

#include <gtest/gtest.h>

TEST(SpeakLoading, ShowsTwelvePicturesInTurnFromTheFirst)
{
    MovedClock clock;
    SpeakLoading loading;
    loading.loadingDefaultStart();
    clock.advance(50);
    loading.loadingDefaultStart();
    EXPECT_TRUE(loading.isRunning());
    EXPECT_EQ(loading.picture(), "");
    clock.advance(50);
    EXPECT_EQ(loading.picture(), "images/common/loadingDefault_01.png");
    clock.advance(1100);
    EXPECT_EQ(loading.picture(), "images/common/loadingDefault_12.png");
    clock.advance(200);
    EXPECT_EQ(loading.picture(), "images/common/loadingDefault_02.png");
    loading.loadingDefaultStop();
    clock.advance(500);
    EXPECT_FALSE(loading.isRunning());
    EXPECT_EQ(loading.picture(), "images/common/loadingDefault_02.png");
    loading.loadingStart();
    clock.advance(100);
    EXPECT_EQ(loading.picture(), "images/common/loading_01_v2.png");
}
