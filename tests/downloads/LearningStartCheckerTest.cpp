#include "downloads/LearningStartChecker.h"

#include <gtest/gtest.h>

TEST(LearningStartChecker, OnlyRequiredTasksHoldTheStartBack)
{
    auto &gate = LearningStartChecker::getInstnace();
    for (const char *task : {"skin", "skin", "both"})
        gate.addDoTask(task);
    gate.addDoTask("both", false);
    gate.completeTask("unknown");
    EXPECT_EQ(gate.remainTaskCount(), 2);
    gate.completeTask("skin");
    gate.completeTask("both");
    EXPECT_TRUE(gate.isReadyComplete());
    EXPECT_TRUE(gate.containsOptionTask("both"));
    gate.completeTask("both");
    EXPECT_EQ(gate.remainTaskCountOptions(), 0);
}

TEST(LearningStartChecker, AStepWaitsForItsOwnTasks)
{
    auto &gate = LearningStartChecker::getInstnace();
    EXPECT_EQ(gate.remainTaskCount("VCCU"), 0);
    gate.addDoTask("pictures", true, "VCCU");
    gate.addDoTask("pictures", false, "VCVW");
    gate.completeTask("pictures");
    gate.completeTask("pictures", "VCVW");
    EXPECT_EQ(gate.remainTaskCount("VCCU"), 1);
    EXPECT_TRUE(gate.isReadyComplete());
    gate.completeTask("pictures", "VCCU");
    EXPECT_EQ(gate.remainTaskCount("VCCU"), 0);
}
