#include "study/ScriptWalk.h"
#include "study/TestScripts.h"
#include "support/Window.h"

#include <gtest/gtest.h>

TEST(SpinButtonScript, ShowsTheQuizzesOfEachScript)
{
    TestAcademy academy;
    TestStudy study("MLIQUIZ MLIQUIZ/LIQUIZ", StudyTypeEnum::LC);
    study->currentContents()->setStudyUnit(loadScripts(academy, {1, 3, 0}));
    ScriptWalk walk;
    walk.begin();
    Window window("import learningtools.study\nSpinButtonScript { title: \"Script\"; onIncreaseClick: walk.next() }",
        {{"walk", QVariant::fromValue(&walk)}});
    window.picture();
    for (const char *shown : {"Q1", "Q2~Q4", "Q2~Q4", "Q2~Q4"}) { // the last script has none, and no other follows
        EXPECT_EQ(window.root().property("shownText"), shown);
        window.click(125, 20);
    }
    EXPECT_EQ(walk.number(), 3);
}
