#include "support/MovedClock.h"
#include "support/Window.h"

#include <gtest/gtest.h>

#include <QTest>

TEST(HSliderExtention, TellsOnlyOfTheLearnersMoves)
{
    Window window(R"(
        import learningtools.controls
        HSliderExtention {
            property int moves: 0
            width: 230; height: 44
            onMoved: moves++
        })");
    QQuickItem &slider = window.root();
    const struct {
        double from;
        double to;
        double value;
        int percent;
    } cases[] = {{0, 100, 37, 37}, {0, 200, 75, 37}, {0, 100, 100, 100}, {50, 50, 50, 0}};
    for (const auto &c : cases) {
        slider.setProperty("from", c.from);
        slider.setProperty("to", c.to);
        slider.setProperty("value", c.value);
        EXPECT_EQ(slider.property("percentValue"), c.percent) << c.value << " of " << c.to;
    }
    EXPECT_EQ(slider.property("moves").toInt(), 0);

    slider.setProperty("from", 0);
    slider.setProperty("to", 100);
    window.click(175, 22);
    EXPECT_EQ(slider.property("percentValue"), 80);
    EXPECT_EQ(slider.property("moves").toInt(), 1);
}

TEST(DropDownList, TakesWhatIsChosenFromIt)
{
    Window window(R"(
        import learningtools.controls
        Item {
            width: 200; height: 300
            DropDownListSimpleSkin { objectName: "list"; x: 20; y: 20; model: ["가", "나", "다"] }
        })");
    auto *list = window.root().findChild<QQuickItem *>("list");
    window.picture();
    window.click(50, 18);
    window.picture();
    window.click(50, 120);
    EXPECT_EQ(list->property("currentIndex"), 1);
}

TEST(DropDownList, OpensAsWideAsItsLongestText)
{
    Window window(R"(
        import learningtools.controls
        Item {
            width: 400; height: 300
            DropDownListSimpleSkin { objectName: "list"; model: ["소리", "화면이 이상하게 보여요. 도와주세요"] }
        })");
    auto *list = window.root().findChild<QQuickItem *>("list");
    window.picture();
    window.click(50, 18);
    window.picture();
    EXPECT_GT(list->property("popup").value<QObject *>()->property("width").toDouble(), list->width());
    // beside the closed list, on the second row
    window.click(int(list->width()) + 30, 100);
    EXPECT_EQ(list->property("currentIndex"), 1);
}

TEST(InitialFadeScrollBar, ShowsItselfOnceThoughNothingScrolls)
{
    Window window(R"(
        import learningtools.controls
        InitialFadeScrollerSkin { width: 100; height: 100; contentWidth: 100; contentHeight: 100 })");
    const auto *vertical = window.root().property("verticalScrollBar").value<QQuickItem *>();
    const auto *horizontal = window.root().property("horizontalScrollBar").value<QQuickItem *>();
    EXPECT_EQ(vertical->opacity(), 1);
    EXPECT_EQ(horizontal->opacity(), 1);
    EXPECT_TRUE(waitUntil([&] { return !vertical->isVisible() && !horizontal->isVisible(); }));
}

TEST(InitialFadeScrollBar, StaysAsLongAsSomethingIsOutOfSight)
{
    Window window(R"(
        import learningtools.controls
        InitialFadeScrollerSkin {
            width: 100; height: 100; contentWidth: 100; contentHeight: 150; verticalScrollBar.stays: true
        })");
    const auto *vertical = window.root().property("verticalScrollBar").value<QQuickItem *>();
    const auto *horizontal = window.root().property("horizontalScrollBar").value<QQuickItem *>();
    EXPECT_TRUE(waitUntil([&] { return !horizontal->isVisible(); }));
    EXPECT_TRUE(vertical->isVisible() && vertical->opacity() == 1);
    window.root().setProperty("contentHeight", 100);
    EXPECT_FALSE(vertical->isVisible());
}

TEST(TapHandler, AllowsAFingerToRestAndToSlipButNotToScroll)
{
    Window window(R"(
        import learningtools.controls
        InitialFadeScrollerSkin {
            id: list
            property int taps: 0
            width: 300; height: 300; contentHeight: 2000
            Item { width: 300; height: 2000; TapHandler { onTapped: ++list.taps } }
        })");
    const struct {
        const char *name;
        int restMs, slip, taps;
    } cases[] = {{"rests and slips", 800, 12, 1}, {"flicks", 0, 18, 0}};
    for (const auto &c : cases) {
        window.root().setProperty("taps", 0);
        window.picture();
        window.touch(0, 150, 150);
        QTest::qWait(c.restMs);
        window.slide(0, 150, 150 - c.slip);
        window.lift(0, 150, 150 - c.slip);
        EXPECT_EQ(window.root().property("taps"), c.taps) << c.name;
        const bool scrolls = waitUntil([&] { return window.root().property("contentY").toDouble() > 0; }, 300);
        EXPECT_EQ(scrolls, c.taps == 0) << c.name;
    }
}
