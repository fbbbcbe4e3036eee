#include "popups/Shown.h"

#include <gtest/gtest.h>

TEST(OptionPicker, ShowsTheOptionOfItsPageAndTellsOnlyWhatTheLearnerPicks)
{
    Shown shown("id: page; property string option: 'EK'; property string picked; property bool hasKorean: true; "
                "OptionPicker { objectName: 'picker'; y: 600; option: page.option; "
                "options: page.hasKorean ? { EN: '영어', EK: '영한' } : { EN: '영어', BL: '무자막' }; "
                "onPicked: key => page.picked += key }",
        {}, "study");
    const auto title = [&] { return shown.item("picker")->property("title").toString(); };
    EXPECT_EQ(title(), "영한");
    shown.root().setProperty("option", "EN");
    EXPECT_EQ(title(), "영어");
    shown.root().setProperty("hasKorean", false);
    EXPECT_EQ(title(), "영어");
    EXPECT_EQ(shown.root().property("picked").toString(), "");
    shown.pressIn("picker");
    shown.click(30, 600 - 20);
    EXPECT_EQ(title(), "무자막");
    EXPECT_EQ(shown.root().property("picked").toString(), "BL");
}
