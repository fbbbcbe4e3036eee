/*
 * The same homework is worked on by two devices, and the academy must keep the further progress.
 * The fixture begins it on a tablet, and finishAtHome() runs the learner program as a second
 * process against the tablet's academy. The tests differ in whether the tablet's own half is
 * stored before that happens. Both compare one line that joins the homework's progress, the number
 * of studies and the study's progress.
 */
#include "journeys/Program.h"
#include "journeys/Screen.h"

#include <gtest/gtest.h>

namespace
{

/// A tablet on which a homework of two steps has been begun.
struct TwoDevices : testing::Test {
    TwoDevices()
    {
        tablet.academy.change("update USER_HOMEWORK_TRX set OPT_HOMEWORK = ? where RAWID = 9001",
            {R"(<HOMEWORK><FLOW SMODE="Normal"><LOGICALSTEP USE_YN="Y"><PHYSICALSTEP USE_YN="Y" STEPCD="VCCU"/>
                </LOGICALSTEP><LOGICALSTEP USE_YN="Y"><PHYSICALSTEP USE_YN="Y" STEPCD="TRLT"/></LOGICALSTEP></FLOW>
                </HOMEWORK>)"});
        tablet.study({.homework = "9001"});
        EXPECT_TRUE(tablet.press("btnConfirm"));
    }
    /// On another device, from where the academy has it.
    void finishAtHome()
    {
        // Contents 1000 and homework 9001 are played with seed 1. The 0 turns mean that the
        // process is not killed, and the empty last argument means no essay.
        const auto learner =
            startProgram(LEARNER, {QString::number(tablet.academy.serverInfo().port), "1000", "9001", "1", "0", ""});
        EXPECT_TRUE(waitUntil([&] { return learner->state() == QProcess::NotRunning; }));
        EXPECT_EQ(learner->exitCode(), 0);
        EXPECT_EQ(homework(), "100, 1 study at 100");
    }
    QString homework()
    {
        // The tables are joined without a condition, so the one homework row meets each study row
        // once. A second study made by the other device would therefore show as "2 study".
        return tablet.academy.value("select h.PROGRESS || ', ' || count(*) || ' study at ' || s.PROGRESS"
                                    " from USER_HOMEWORK_TRX h, USER_STUDY_TRX s where h.RAWID = 9001");
    }

    Screen tablet;
};

} // namespace

TEST_F(TwoDevices, AHomeworkFinishedAtHomeStaysSoWhenTheTabletIsClosed)
{
    ASSERT_TRUE(tablet.waitFor([&] { return tablet.sees("btnNext"); }));
    tablet.clock.advance(15'000);
    // The tablet's 50 has to be in the academy before the other device starts. Closing the tablet
    // later then shows that its older state does not replace the 100.
    EXPECT_EQ(homework(), "50, 1 study at 50");
    finishAtHome();
    EXPECT_TRUE(tablet.leaveBy("ibeClose"));
    EXPECT_EQ(homework(), "100, 1 study at 100");
}

TEST_F(TwoDevices, WhoGoesOnWithAnOlderStudyIsToldAndLedOut)
{
    // Nothing is waited for on the tablet beforehand, so it goes on from a state that the academy
    // has already left behind.
    finishAtHome();
    ASSERT_TRUE(tablet.waitFor([&] { return tablet.reads("다른 기기에서 학습이 계속되었습니다."); }));
    ASSERT_TRUE(tablet.press("btnConfirm"));
    EXPECT_TRUE(tablet.waitFor([&] { return tablet.hasEnded(); }));
    EXPECT_EQ(homework(), "100, 1 study at 100");
}
