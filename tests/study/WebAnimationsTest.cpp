#include "study/FlashStudyAnimation.h"

#include <gtest/gtest.h>

namespace
{

struct Animations : StudyStepEntity {
    explicit Animations(const QStringList &keys)
    {
        for (const QString &key : keys)
            flashList.put(key, key + ".html");
    }
};

} // namespace

TEST(WebAnimations, HaveTabsInTheirUsualOrder)
{
    for (const auto &[keys, tabs] : {
             std::pair{"animation expression phonics vocabquiz", "animation phonics vocabquiz expression"},
             {"animation phonics story vocabquiz", "animation vocabquiz story"},
             {"lesson word", ""},
             {"lesson story", "story lesson"},
             {"situationenglish_1 situationenglish_2 story", "situationenglish_1 situationenglish_2"},
             {"word", "word"},
             {"e d c b a", "e d c b a"},
         })
        EXPECT_EQ(WebAnimations(Animations(QString(keys).split(' '))).tabs().join(' '), tabs) << keys;
    EXPECT_EQ(WebAnimations(Animations({})).tabs(), QStringList());
}

TEST(WebAnimations, MakeRoomForAQuestion)
{
    WebAnimations animations(Animations({"lesson", "story"}));
    const auto shown = [&animations] { return animations.address().section('/', -1); };
    const auto command = [&animations](SPGCommandEnums command) { animations.runCommand(SPGCommand(command, true)); };
    command(SPGCommandEnums::NotEnd);
    EXPECT_EQ(shown(), "");
    animations.toggle();
    EXPECT_EQ(shown(), "story.html");
    animations.choose(1);
    command(SPGCommandEnums::EndClick);
    EXPECT_EQ(shown(), "");
    command(SPGCommandEnums::NotEnd);
    EXPECT_EQ(shown(), "lesson.html");
    animations.toggle();
    EXPECT_EQ(shown(), "");
    animations.toggle();
    EXPECT_EQ(shown(), "lesson.html") << "the tab that was chosen last";
}

TEST(WebAnimations, LieWhereTheStudyAreaIsOnThisScreen)
{
    EXPECT_EQ(FlashStudyAnimation::place({1920, 1080}, true), QRect(305, 104, 945, 587));
    EXPECT_EQ(FlashStudyAnimation::place({1366, 768}, false), QRect(200, 85, 955, 592));
    EXPECT_EQ(FlashStudyAnimation::place({1440, 900}, true), QRect(350, 104, 945, 587));
}
