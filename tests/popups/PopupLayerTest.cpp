#include "popups/InfomationPopup.h"
#include "popups/LastPress.h"
#include "popups/Shown.h"
#include "support/MovedClock.h"

#include <gtest/gtest.h>

namespace
{

/// A button, an item with a pointer handler and a field to type in, all of which count what reaches them.
const char Screen[] = R"(
    Item {
        objectName: "screen"
        property int presses: 0
        property int wheels: 0
        anchors.fill: parent
        TapHandler { onTapped: ++parent.presses }
        WheelHandler { onWheel: ++parent.wheels }
        ImageButtonExLabel { objectName: "button"; text: "?"; width: 200; height: 700; onClicked: parent.presses += 10 }
        TextInput { objectName: "field"; x: 300; y: 700; width: 200; height: 40 }
    })";

class PopupLayerTest : public testing::Test
{
protected:
    PopupLayerTest()
        : shown(Screen)
        , screen(*shown.item("screen"))
        , field(*shown.item("field"))
    {
        notice.useConfirmButton = true;
    }

    int presses() { return screen.property("presses").toInt(); }
    QString typed() { return field.property("text").toString(); }

    MovedClock clock;
    Shown shown;
    QQuickItem &screen;
    QQuickItem &field;
    NoticePopup notice;
};

} // namespace

TEST_F(PopupLayerTest, NothingBelowAModalPopupIsPressed)
{
    const auto pressEverywhere = [&] {
        shown.picture();
        shown.click(100, 100);
        shown.click(640, 650);
        shown.wheel(640, 650);
        shown.touch(1, 100, 100);
        shown.lift(1, 100, 100);
        shown.picture();
        return presses();
    };
    const int each = pressEverywhere();
    EXPECT_GT(each, 20);
    const int wheels = screen.property("wheels").toInt();
    EXPECT_GT(wheels, 0);

    notice.open(Popup::Owner::LearningArea);
    EXPECT_EQ(pressEverywhere(), each);
    EXPECT_EQ(screen.property("wheels").toInt(), wheels);
    shown.pressIn("btnConfirm");
    EXPECT_FALSE(notice.isOpen());
    EXPECT_EQ(presses(), each);
    EXPECT_EQ(pressEverywhere(), 2 * each);
}

TEST_F(PopupLayerTest, APressThatAPopupInterruptsIsNoClick)
{
    shown.press(100, 100);
    notice.open(Popup::Owner::Application);
    shown.release(100, 100);
    shown.touch(1, 100, 100);
    notice.close();
    notice.open(Popup::Owner::Application);
    shown.lift(1, 100, 100);
    EXPECT_EQ(presses(), 0);
    shown.pressIn("btnConfirm");
    EXPECT_FALSE(notice.isOpen());
}

TEST_F(PopupLayerTest, AFieldIsTypedInOnlyWhileNothingModalLiesOverIt)
{
    field.forceActiveFocus();
    shown.type("a");
    notice.open(Popup::Owner::Application);
    shown.type("b");
    field.forceActiveFocus(); // as a page does that goes on meanwhile
    shown.picture();
    shown.type("c");
    InfomationPopup::asks(Popup::Owner::Application, "", "?", {&screen, [](bool) {}});
    notice.close();
    shown.picture();
    shown.type("d");
    shown.pressIn("btnOk");
    shown.type("e");
    EXPECT_EQ(typed(), "ae");
}

TEST_F(PopupLayerTest, APopupMayGoOrComeAgainWhileItTellsOfItsEnd)
{
    int openings = 1;
    QObject::connect(&notice, &Popup::closed, [&] {
        if (++openings < 3)
            notice.open(Popup::Owner::Application);
    });
    notice.open(Popup::Owner::Application);
    shown.pressIn("btnConfirm");
    EXPECT_TRUE(notice.isOpen());
    clock.advance(1000);
    shown.pressIn("btnConfirm");
    EXPECT_FALSE(notice.isOpen());

    for (const auto end : {&NoticePopup::popupCloseEvent, &NoticePopup::SecondCustomCase}) {
        clock.advance(1000);
        auto *own = new NoticePopup;
        own->usingCustom = true;
        QObject::connect(own, end, [own] { delete own; });
        own->open(Popup::Owner::Application);
        shown.pressIn("btnCustom2");
        EXPECT_FALSE(NoticePopup::isPopup());
    }
    // and with whoever has it
    std::make_unique<NoticePopup>()->open(Popup::Owner::Application);
    EXPECT_FALSE(NoticePopup::isPopup());
    clock.advance(1000);
    shown.click(100, 100);
    EXPECT_EQ(presses(), 10);
}

TEST_F(PopupLayerTest, AQuickSecondPressIsOnlyForWhatTookTheFirst)
{
    notice.open(Popup::Owner::Application);
    shown.picture();
    const QQuickItem &button = *shown.item("btnConfirm");
    const QPoint place = button.mapToScene(button.boundingRect().center()).toPoint();
    shown.click(place.x(), place.y());
    shown.click(place.x(), place.y());
    EXPECT_EQ(presses(), 0);
    clock.advance(400);
    shown.click(place.x(), place.y());
    EXPECT_EQ(presses(), 1);

    notice.open(Popup::Owner::Application);
    notice.close(); // under the learner's finger
    shown.click(place.x(), place.y());
    EXPECT_EQ(presses(), 1);
    clock.advance(400);
    shown.click(100, 100);
    const int once = presses();
    shown.click(100, 100);
    EXPECT_EQ(presses() - once, once - 1);
}

TEST_F(PopupLayerTest, WhatWatchesAllOfAPageTakesNoPress)
{
    Shown page(R"(
        Item {
            objectName: "page"
            property int unseen: 0
            property int steps: 0
            anchors.fill: parent
            ImageButtonExLabel { text: "?"; width: 200; height: 100; onClicked: ++parent.unseen }
            ImageButtonExLabel { objectName: "goes"; text: "!"; width: 200; height: 100; onClicked: visible = false }
            ImageButtonExLabel { text: ">"; x: 300; width: 200; height: 100; onClicked: ++parent.steps }
            Item { anchors.fill: parent; HoverHandler { } PointHandler { } }
        })");
    const std::function<void(int)> click = [&](int x) { page.click(x, 50); };
    const std::function<void(int)> tap = [&](int x) {
        page.touch(0, x, 50);
        page.lift(0, x, 50);
    };
    for (const auto &press : {click, tap}) {
        page.item("goes")->setVisible(true);
        clock.advance(1000);
        for (const int x : {100, 100, 400, 400}) {
            press(x);
            page.picture();
        }
    }
    EXPECT_EQ(page.item("page")->property("unseen"), 0) << "it came below the finger";
    EXPECT_EQ(page.item("page")->property("steps"), 4);
}

TEST_F(PopupLayerTest, AListIsPushedAsQuicklyAsOneLikes)
{
    for (const QString row : {"TapHandler { }", "ImageButtonExLabel { anchors.fill: parent }"}) {
        Shown page(R"(
            Flickable {
                property int pushes: 0
                objectName: "list"
                width: 600
                height: 700
                contentHeight: 6000
                onDragStarted: ++pushes
                Column { Repeater { model: 100; Item { width: 600; height: 60; )"
            + row + " } } } }");
        page.picture();
        for (int push = 0; push < 4; ++push) {
            page.touch(0, 300, 500);
            int y = 500;
            EXPECT_TRUE(waitUntil([&] { // a list moves with the frames
                page.slide(0, 300, y -= 5);
                return page.item("list")->property("moving").toBool();
            }));
            page.slide(0, 300, y - 100); // so that the next push begins on another row
            page.lift(0, 300, y - 100);
        }
        EXPECT_EQ(page.item("list")->property("pushes"), 4) << qPrintable(row);
    }
}

TEST_F(PopupLayerTest, APressThatSlipsOnAButtonIsATapAlsoWhileAThumbIsLifted)
{
    clock.advance(1000);
    notice.open(Popup::Owner::Application);
    shown.picture();
    const QQuickItem &button = *shown.item("btnConfirm");
    const QPoint place = button.mapToScene(button.boundingRect().center()).toPoint();
    shown.touch(1, 1200, 700);
    shown.touch(0, place.x(), place.y());
    shown.slide(0, place.x() + 30, place.y());
    shown.lift(0, place.x() + 30, place.y());
    EXPECT_FALSE(notice.isOpen());
    shown.lift(1, 1200, 700);
    shown.touch(0, place.x(), place.y());
    shown.lift(0, place.x(), place.y());
    EXPECT_EQ(presses(), 0);
}

TEST_F(PopupLayerTest, NothingAnswersAQuestionThatHasOnlyJustCome)
{
    Shown page(R"(
        FocusScope {
            objectName: "page"
            property string got
            anchors.fill: parent
            focus: true
            Keys.onPressed: event => got += event.text.trim()
            ImageButtonExLabel {
                property bool answers: true
                objectName: "answer"; text: "!"; width: 200; height: 100
                onClicked: parent.got += "!"
            }
            ImageButtonExLabel { objectName: "arrow"; x: 300; text: ">"; width: 200; height: 100; onClicked: parent.got += ">" }
        })");
    const auto pressAll = [&] {
        page.item("page")->setProperty("got", "");
        for (const char *button : {"answer", "arrow"})
            page.pressIn(button);
        page.type("1a");
        return page.item("page")->property("got").toString();
    };
    clock.advance(1000);
    LastPress::questionCame();
    EXPECT_EQ(pressAll(), ">a");
    clock.advance(LastPress::QuickPressMs);
    EXPECT_EQ(pressAll(), "!>1a");
}

TEST_F(PopupLayerTest, TheStudyStandsStillUntilTheLearnerHasAnswered)
{
    StudyClock &study = StudyClock::instance();
    struct Case {
        const char *name;
        EnumPopupMode mode;
        bool useConfirmButton;
        bool isModal;
        bool stops;
    };
    using enum EnumPopupMode;
    for (const auto &[name, mode, useConfirmButton, isModal, stops] :
        {Case{"notice", WARNING_MODE, true, true, true}, {"beside the page", WARNING_MODE, true, false, false},
            {"closed by the page", WARNING_MODE, false, true, false},
            {"direction", DIRECTION_MODE, true, true, false}}) {
        notice.popupMode = mode;
        notice.useConfirmButton = useConfirmButton;
        notice.open(Popup::Owner::Application, isModal);
        EXPECT_EQ(study.isStanding(), stops) << name;
        notice.close();
        EXPECT_FALSE(study.isStanding()) << name;
    }
    bool stoodForAnswer = false;
    InfomationPopup::asks(
        Popup::Owner::Application, "", "?", {&screen, [&](bool) { stoodForAnswer = study.isStanding(); }});
    EXPECT_TRUE(study.isStanding());
    shown.pressIn("btnOk");
    EXPECT_TRUE(stoodForAnswer) << "who leaves hears nothing more of the page";
    EXPECT_FALSE(study.isStanding());
}
