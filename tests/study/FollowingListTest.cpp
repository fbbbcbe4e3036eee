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

TEST(FollowingList, TheRowAtHandIsSeenWholeOrElseFromItsBeginning)
{
    const struct {
        int row, height, below, place; ///< `place` is that of its upper edge in the list
    } cases[]{{4, 50, 0, 120}, {4, 150, 0, 50}, {4, 300, 0, 0}, {4, 50, 60, 90}, {4, 150, 60, 0}, {4, 300, 60, 0},
        {1, 50, 0, 50}, {-1, 50, 0, -50}};
    for (const auto &[row, height, below, place] : cases) {
        Window window(QString(R"(
            import QtQuick
            import learningtools.study
            FollowingList {
                width: 200; height: 200; model: 9; row: %1; above: 120; below: %3
                delegate: Item { required property int index; width: 200; height: index === 4 ? %2 : 50 }
            })")
                          .arg(row)
                          .arg(height)
                          .arg(below));
        EXPECT_EQ(row * 50 - window.root().property("contentY").toInt(), place) << row << ' ' << height << ' ' << below;
    }
}

TEST(FollowingList, TheRowAtHandStaysInSightWhenTheListGetsSmaller)
{
    Window window(R"(
        import QtQuick
        import learningtools.study
        FollowingList {
            width: 200; height: 200; model: 9; row: 8
            delegate: Item { width: 200; height: 50 }
        })");
    window.picture();
    window.root().setProperty("height", 60);
    EXPECT_TRUE(waitUntil([&] { return window.root().property("contentY") == 390; }));
}
