#include "support/MovedClock.h"
#include "support/Window.h"

#include <gtest/gtest.h>

TEST(FollowingList, OfAHundredRowsThoseNearWhatIsSeenAreMade)
{
    Window window(R"(
        import learningtools.study
        FollowingList {
            id: list; width: 200; height: 200; model: 100
            delegate: ListRow { required property int index; objectName: "row" + index; width: 200; height: 50 }
        })");
    window.picture();
    const auto isNear = [&](int row) { return window.item("row" + QString::number(row))->property("isNear").toBool(); };
    EXPECT_TRUE(isNear(0) && isNear(7));
    EXPECT_FALSE(isNear(20) || isNear(99));
    window.root().setProperty("row", 99);
    EXPECT_TRUE(waitUntil([&] { return isNear(99) && !isNear(0); }));
    window.root().setProperty("model", 50);
    window.picture();
    EXPECT_TRUE(isNear(0));
    EXPECT_FALSE(isNear(40));
}
