#include "study/TestScripts.h"
#include "support/Window.h"

#include <gtest/gtest.h>

TEST(SpinButtonScript, ShowsTheQuizzesOfEachScript)
{
    TestAcademy academy;
    TestStudy study("MLIQUIZ MLIQUIZ/LIQUIZ", StudyTypeEnum::LC);
    study->currentContents()->setStudyUnit(loadScripts(academy, {1, 3, 0}));
    Window window("import learningtools.study\nSpinButtonScript {\n"
                  "property int steps: 0; onIncreaseClick: ++steps\n"
                  "title: \"Script\"; maxValue: 3; minValue: 1; fluctuationUnit: 1 }");
    QQuickItem &spin = window.root();
    spin.setProperty("text", 1);
    window.picture();
    for (const char *shown : {"Q1", "Q2~Q4", "Q2~Q4", "Q2~Q4"}) { // the last script has none, and no other follows
        EXPECT_EQ(spin.property("shownText"), shown);
        window.click(125, 20);
    }
    EXPECT_EQ(spin.property("steps"), 2);
}
