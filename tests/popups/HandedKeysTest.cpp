#include "popups/Shown.h"

#include <QCoreApplication>
#include <QKeyEvent>

#include <gtest/gtest.h>

TEST(HandedKeys, ReachThePageWhoeverHandsThemToItsField)
{
    Shown shown(R"(
        id: stage
        property int hints: 0
        FocusScope {
            Keys.onPressed: event => { if (event.key === Qt.Key_F1) ++stage.hints }
            LineField { objectName: "field"; focus: true; width: 200 }
        })");
    shown.item("field")->forceActiveFocus();
    shown.key(Qt::Key_F1);
    EXPECT_EQ(shown.root().property("hints"), 1);
    const auto hand = [&shown](Qt::Key key, const QString &text) {
        QKeyEvent press(QEvent::KeyPress, key, {}, text);
        QCoreApplication::sendEvent(shown.root().window()->activeFocusItem(), &press);
    };
    hand(Qt::Key_F1, {});
    EXPECT_EQ(shown.root().property("hints"), 2);
    hand(Qt::Key_A, "a");
    EXPECT_EQ(shown.item("field")->property("text"), "a");
}
