/*
 * Drives the whiteboard menu through its QML view and checks, after each press, which commands
 * were emitted and which picker is open. The steps share one menu and run in order, so later rows
 * rely on earlier choices: the start row expects the thickness 9 and ellipse picked before it.
 */
#include "whiteboard/WhiteBoardMenu.h"

#include "popups/LastPress.h"
#include "popups/Shown.h"
#include "support/MovedClock.h"

#include <gtest/gtest.h>

TEST(WhiteBoardMenu, TellsEachChoiceAndHasOnePickerOpen)
{
    MovedClock clock;
    WhiteBoardMenu menu;
    QStringList told;
    QObject::connect(&menu, &WhiteBoardMenu::commanded, [&](SPGCommandEnums command, const QVariant &data) {
        // Data is written in hexadecimal so colours read naturally as ffc000; a thickness above 9
        // would show as a letter.
        told.append(value(command) + (data.isValid() ? ' ' + QString::number(data.toInt(), 16) : QString()));
    });
    Shown shown("id: stage; property WhiteBoardMenu menu; WhiteBoardMenuView { menu: stage.menu; x: 310 }",
        {{"menu", QVariant::fromValue(&menu)}}, "whiteboard");
    const struct {
        const char *pressed;
        QStringList told;
        const BoardPicker *open;
        // Time to let pass before the press. With 0, the second imgSelColor press lands at the
        // same clock time as the first and must leave the colour picker open.
        int waitMs = LastPress::QuickPressMs;
    } steps[]{
        {"imgColorCombo", {}, menu.colors()},
        {"imgColorCombo", {}, nullptr},
        {"imgSelColor", {}, menu.colors()},
        {"imgSelColor", {}, menu.colors(), 0}, // the second of two quick presses
        {"imgThicknessCombo", {}, menu.thicknesses()},
        {"btn_line9", {"Thickness 9"}, nullptr},
        {"imgTyping", {"Typing"}, nullptr},
        {"imgToolCombo", {}, menu.tools()},
        {"ibeUndo", {"Undo"}, nullptr},
        {"imgToolCombo", {}, menu.tools()},
        {"imgToolCombo", {"Curve"}, nullptr},
        {"imgToolCombo", {}, menu.tools()},
        {"btn_ellipse", {"Ellipse"}, nullptr},
        {"imgTyping", {"Typing"}, nullptr},
        {"imgSelTool", {"Ellipse"}, nullptr},
        {"imgWhiteBoardStart", {"StartWhiteBoard", "Color ffc000", "Thickness 9", "Ellipse"}, nullptr},
        {"ibeExit", {"Exit"}, nullptr},
    };
    for (const auto &[pressed, expected, open, waitMs] : steps) {
        // Cleared so each row sees only its own commands.
        told.clear();
        clock.advance(waitMs);
        shown.pressIn(pressed);
        EXPECT_EQ(told, expected) << pressed;
        EXPECT_EQ(menu.openPicker(), open) << pressed;
    }
}
