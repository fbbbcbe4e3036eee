#include "study/RestReminder.h"

#include "support/MovedClock.h"
#include "support/SoundPlatform.h"

#include <gtest/gtest.h>

TEST(RestReminder, ComesAfterARestWhileTheLearnerIsToAnswer)
{
    meetSoundPlatform();
    MovedClock clock;
    RestReminder reminder(5000);
    const auto isShownAfter = [&](int ms) {
        clock.advance(ms);
        return reminder.isShown();
    };
    reminder.touch();
    EXPECT_FALSE(isShownAfter(6000)) << "nothing is asked";
    reminder.start();
    EXPECT_FALSE(isShownAfter(4999));
    reminder.touch();
    EXPECT_FALSE(isShownAfter(4999));
    EXPECT_TRUE(isShownAfter(1));
    reminder.touch();
    EXPECT_FALSE(reminder.isShown());
    EXPECT_TRUE(isShownAfter(5000));
    reminder.stop();
    EXPECT_FALSE(reminder.isShown());
    reminder.touch();
    EXPECT_FALSE(isShownAfter(6000));
}
