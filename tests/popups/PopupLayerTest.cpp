#include "popups/NoticePopup.h"
#include "popups/Shown.h"

#include <gtest/gtest.h>

namespace
{

/// A button and an item with a pointer handler, which both count their presses.
const char Screen[] = R"(
    Item {
        objectName: "screen"
        property int presses: 0
        anchors.fill: parent
        TapHandler { onTapped: ++parent.presses }
        ImageButtonExLabel { text: "?"; width: 200; height: 752; onClicked: parent.presses += 10 }
    })";

} // namespace

TEST(PopupLayer, NothingBelowAModalPopupIsPressed)
{
    Shown shown(Screen);
    QQuickItem &screen = *shown.item("screen");
    const auto pressEverywhere = [&] {
        shown.picture();
        shown.click(100, 100);
        shown.click(640, 700);
        shown.touch(1, 100, 100);
        shown.lift(1, 100, 100);
        shown.picture();
        return screen.property("presses").toInt();
    };
    const int presses = pressEverywhere();
    EXPECT_GT(presses, 20);

    NoticePopup notice;
    notice.useConfirmButton = true;
    notice.open(Popup::Owner::LearningArea);
    EXPECT_EQ(pressEverywhere(), presses);
    shown.pressIn("btnConfirm");
    EXPECT_FALSE(notice.isOpen());
    EXPECT_EQ(screen.property("presses").toInt(), presses);
    EXPECT_EQ(pressEverywhere(), 2 * presses);
}
