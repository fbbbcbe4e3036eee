#include "popups/LayerWindow.h"
#include "popups/LastPress.h"
#include "popups/NoticePopup.h"
#include "popups/Shown.h"
#include "support/MovedClock.h"

#include <gtest/gtest.h>

#include <QFile>
#include <QTemporaryDir>

using enum LayerWindowPosition;

namespace
{

/// A panel's view, in a folder that goes with the test.
struct PanelView {
    explicit PanelView(const QByteArray &content = {})
    {
        QFile file(folder.filePath("Panel.qml"));
        file.open(QIODevice::WriteOnly);
        file.write(
            "import QtQuick\nItem { required property QtObject panel; width: 200; height: 100; " + content + " }");
    }
    QUrl url() const { return QUrl::fromLocalFile(folder.filePath("Panel.qml")); }

    QTemporaryDir folder;
};

} // namespace

TEST(LayerWindow, StandsBesideItsControlAndOnTheStage)
{
    struct Case {
        QRectF control;
        LayerWindowPosition horizontal, vertical;
        int absoluteX, absoluteY;
        QPointF position;
    };
    for (const auto &[control, horizontal, vertical, absoluteX, absoluteY, position] : {
             Case{{600, 8, 44, 44}, AUTO, AUTO, -1, -1, {522, 57}}, // below, where there is more room
             Case{{600, 700, 44, 44}, AUTO, AUTO, -1, -1, {522, 395}}, // above
             Case{{600, 354, 44, 44}, AUTO, AUTO, -1, -1, {522, 226}}, // as much room on both sides
             Case{{600, 354, 44, 44}, RIGHT, AUTO, -1, -1, {647, 226}},
             Case{{600, 354, 44, 44}, LEFT, AUTO, -1, -1, {397, 226}},
             Case{{1230, 8, 44, 44}, AUTO, AUTO, -1, -1, {1070, 57}}, // pulled in from the right edge
             Case{{10, 8, 44, 44}, AUTO, AUTO, -1, -1, {0, 57}},
             Case{{600, 8, 44, 44}, AUTO, AUTO, -1, 100, {0, 100}},
             Case{{600, 8, 44, 44}, AUTO, AUTO, 5, 700, {5, 700}}, // may hang over the lower edge
             Case{{600, 8, 44, 44}, AUTO, AUTO, 5, 800, {5, 452}},
         }) {
        LayerWindow window;
        window.horizontalPosition = horizontal;
        window.verticalPosition = vertical;
        window.horizontalGap = 3;
        window.verticalGap = 5;
        window.absoluteX = absoluteX;
        window.absoluteY = absoluteY;
        window.openBeside(control);
        window.setSize({200, 300});
        EXPECT_EQ(window.position(), position) << qPrintable(QDebug::toString(control));
    }
}

TEST(LayerWindow, KeepsItsPlaceOnceItWasShiftedAsFarAsThereIsRoom)
{
    LayerWindow window;
    window.verticalPosition = BOTTOM;
    window.setSize({420, 400});
    window.openBeside({1090, 0, 0, 52});
    EXPECT_EQ(window.position(), QPointF(850, 52));
    window.shift(-250);
    window.setSize({700, 600});
    EXPECT_EQ(window.position(), QPointF(570, 52));
    window.shift(250);
    window.setSize({420, 400});
    EXPECT_EQ(window.position(), QPointF(850, 52));
    window.close();
    window.openBeside({600, 0, 0, 52});
    window.setSize({200, 100});
    EXPECT_EQ(window.position(), QPointF(500, 52));
}

TEST(LayerWindow, MayKeepWhatIsTypedFromThePage)
{
    const PanelView view(R"(TextInput { objectName: "search"; focus: true; width: 100; height: 40 })");
    Shown shown(R"(TextInput { objectName: "answer"; focus: true; y: 700; width: 100; height: 40 })");
    QQuickItem &answer = *shown.item("answer");
    answer.forceActiveFocus();
    QObject panel;
    LayerWindow window;
    window.keepsKeys = true;
    window.setPanel(&panel, view.url());
    window.openBeside({600, 8, 44, 44});
    shown.picture();
    shown.type("a");
    answer.forceActiveFocus(); // the page goes on meanwhile
    shown.picture();
    shown.type("b");
    NoticePopup::opens(Popup::Owner::Application, EnumPopupMode::NOMAL_MODE, "?");
    shown.pressIn("btnConfirm");
    shown.type("c");
    EXPECT_EQ(shown.item("search")->property("text"), "abc");
    window.close();
    shown.picture();
    shown.type("d");
    EXPECT_EQ(answer.property("text"), "d");
}

TEST(LayerWindow, TakesEnterWhileThePageAsksAnew)
{
    MovedClock clock;
    const PanelView view(R"(TextInput { objectName: "search"; focus: true; onAccepted: text = "found" })");
    Shown shown(R"(TextInput { objectName: "answer"; focus: true; onAccepted: text = "answered" })");
    shown.item("answer")->forceActiveFocus();
    clock.advance(1000);
    LastPress::questionCame();
    shown.key(Qt::Key_Return);
    EXPECT_EQ(shown.item("answer")->property("text"), "");
    QObject panel;
    LayerWindow window;
    window.keepsKeys = true;
    window.setPanel(&panel, view.url());
    window.openBeside({600, 8, 44, 44});
    shown.picture();
    shown.key(Qt::Key_Return);
    EXPECT_EQ(shown.item("search")->property("text"), "found");
}

TEST(LayerWindow, HearsOfAPressBesideItAfterTheButtonThatWasPressed)
{
    const PanelView view;
    LayerWindow window;
    Shown shown(R"(
        id: stage
        property int presses: 0
        property QtObject side
        TapHandler { onTapped: ++stage.presses }
        ImageButtonExLabel { objectName: "tool"; text: "?"; width: 44; height: 44; onClicked: ++stage.presses }
        ImageButtonExLabel { objectName: "other"; text: "!"; x: 60; width: 44; height: 44; onClicked: side.close() }
        )",
        {{"side", QVariant::fromValue(&window)}});
    const auto presses = [&] { return shown.root().property("presses").toInt(); };
    QList<int> pressesAtOutside;
    QObject::connect(&window, &Popup::pressedOutside, [&] { pressesAtOutside += presses(); });
    QObject panel;
    window.setPanel(&panel, view.url());
    window.openBeside({600, 8, 44, 44});
    EXPECT_EQ(window.size(), QSizeF(200, 100));
    EXPECT_EQ(window.position(), QPointF(522, 52));

    shown.picture();
    shown.click(600, 100);
    shown.picture();
    EXPECT_EQ(presses(), 0);
    EXPECT_TRUE(pressesAtOutside.isEmpty());
    shown.pressIn("tool");
    const int toolPresses = presses();
    EXPECT_GT(toolPresses, 0);
    EXPECT_EQ(pressesAtOutside, QList<int>{toolPresses});

    // another tool that opens it anew has not pressed beside the new opening
    QObject::connect(&window, &Popup::closed, [&] { window.openBeside({0, 0, 44, 44}); });
    shown.pressIn("other");
    EXPECT_TRUE(window.isOpen());
    EXPECT_EQ(pressesAtOutside.size(), 1);
    window.disconnect();
    window.close();
}

TEST(LayerWindow, APressThatClosesItDoesNothingElseButOpenAnotherTool)
{
    MovedClock clock;
    const PanelView view;
    Shown shown(R"(
        id: stage
        property int answers: 0
        property int tools: 0
        ImageButtonExLabel { objectName: "answer"; y: 300; width: 300; height: 300; onPressed: ++stage.answers }
        Item {
            property bool isTool: true
            width: 400
            height: 400
            ImageButtonExLabel { objectName: "tool"; width: 44; height: 44; onPressed: ++stage.tools }
        }
        Text { objectName: "word"; text: "lion"; property bool isTool: true; x: 500; y: 500; TapHandler { onTapped: ++stage.tools } }
        Item { width: 1280; height: 752; HoverHandler { } PointHandler { } } // only watches
        )");
    const auto count = [&](const char *what) { return shown.root().property(what).toInt(); };
    QObject panel;
    LayerWindow window;
    window.setPanel(&panel, view.url());
    window.closesBeside = true;
    QObject::connect(&window, &Popup::pressedOutside, [&] { window.close(); });
    const auto pressBeside = [&](const char *what) {
        clock.advance(1000);
        window.openBeside({600, 8, 44, 44});
        shown.pressIn(what);
        EXPECT_FALSE(window.isOpen()) << what;
    };
    pressBeside("answer");
    shown.pressIn("answer"); // the second of two quick presses
    EXPECT_EQ(count("answers"), 0);
    pressBeside("tool");
    EXPECT_EQ(count("tools"), 1);
    pressBeside("word");
    EXPECT_EQ(count("tools"), 2);
    clock.advance(1000);
    shown.pressIn("answer");
    EXPECT_EQ(count("answers"), 1);
}
