#include "study/LineChoices.h"
#include "study/PageTest.h"

TEST(LineChoices, ASentenceThatMightBeRightIsNoWrongChoice)
{
    const KXTextList lines = PageTest::linesOf({"Thanks.|고마워.", "It snows.|눈이 와요.", "Thank you.|고마워!",
        "thank you|감사합니다.", "I’m fine.|감사합니다?", "Bye.|고마워요."});
    const LineChoices choices(*lines.first(), lines);
    EXPECT_EQ(choices.right, (KXTextList{lines.at(0), lines.at(2), lines.at(3)}));
    EXPECT_EQ(choices.wrong, (KXTextList{lines.at(1), lines.at(4), lines.at(5)}));

    const KXTextList untranslated = PageTest::linesOf({"Yes.", "No."});
    EXPECT_EQ(LineChoices(*untranslated.first(), untranslated).wrong, KXTextList{untranslated.last()});
}
