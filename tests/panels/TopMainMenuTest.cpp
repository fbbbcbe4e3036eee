#include "panels/TopMainMenu.h"

#include "foundation/Const.h"

#include "globals/AppGlobalInfos.h"
#include "popups/LastPress.h"
#include "popups/LayerWindow.h"
#include "support/MovedClock.h"
#include "support/Window.h"

#include <gtest/gtest.h>

namespace
{

void logIn(const QString &userType)
{
    auto user = std::make_unique<UserEntity>();
    user->setUserTypeCode(userType);
    AppGlobalInfos::getInstance().setCurrentUser(std::move(user));
}

/// The buttons that can be seen, from left to right.
QString shown(const TopMainMenu &menu)
{
    QStringList names;
    for (const QVariant &item : menu.buttons()) {
        const auto *object = item.value<QObject *>();
        const auto &button = dynamic_cast<const TopMenuButton &>(*object);
        if (button.isVisible && button.hasWidth)
            names.append(button.key());
    }
    return names.join(' ');
}

} // namespace

TEST(TopMainMenu, HasTheToolsOfTheUserAndTheStep)
{
    MovedClock clock;
    TopMainMenu menu;
    logIn("S");
    menu.visibleBoardMenu(true);
    menu.setStepCode("SPPG");
    EXPECT_EQ(shown(menu), "DICTIONARY KXPOINT QUESTION BUGREPORT SETTING CLOSE");
    EXPECT_FALSE(menu.getMenuControl(TopMainMenu::MENU_BOARD));
    EXPECT_FALSE(menu.getMenuControl(TopMainMenu::MENU_WORDLIST));

    logIn("T");
    EXPECT_EQ(shown(menu), "BOARD FONTSIZE DICTIONARY BUGREPORT SETTING CLOSE");
    menu.setStepCode("LIQUIZ");
    menu.visibleTopMenu(true, true);
    EXPECT_EQ(shown(menu), "BOARD DICTIONARY BUGREPORT SETTING CLOSE");
    clock.advance(500);
    EXPECT_EQ(shown(menu), "BOARD BUGREPORT SETTING CLOSE");
    menu.visibleTopMenu(true, true);
    menu.visibleTopMenu(true); // the next step has come before the dictionary went
    clock.advance(500);
    EXPECT_EQ(shown(menu), "BOARD DICTIONARY BUGREPORT SETTING CLOSE");
    menu.visibleTopMenu(false);
    EXPECT_EQ(shown(menu), "CLOSE");
    menu.visibleTopMenu(false);
    menu.visibleBoardMenu(false);
    EXPECT_EQ(shown(menu), "DICTIONARY BUGREPORT SETTING CLOSE");
    Const::machineEnum = MachineEnums::MOBILE;
    EXPECT_EQ(shown(menu), "DICTIONARY SETTING CLOSE");
}

TEST(TopMainMenu, EverySecondClickOnAToolClosesIt)
{
    logIn("S");
    TopMainMenu menu;
    QStringList clicks;
    menu.listen(MenuClickEvent::MENU_CLICK, &menu,
        [&](MenuClickEvent &event) { clicks.append(event.menuKey + (event.selected ? "+" : "-")); });
    Window window("import learningtools.panels\nTopMainMenuView {}", {{"menu", QVariant::fromValue(&menu)}});
    window.picture();
    const auto click = [&](const char *key) { window.click(544 - int(menu.getMenuControl(key)->fromRight), 30); };
    click("SETTING");
    click("SETTING");
    click("SETTING");
    click("KXPOINT");
    EXPECT_FALSE(menu.getMenuControl("SETTING")->selected);
    EXPECT_TRUE(menu.getMenuControl("KXPOINT")->selected);
    menu.clearSelected(); // the shell has closed the panel
    click("KXPOINT");
    menu.setEnableMenu("DICTIONARY", false);
    click("DICTIONARY");
    menu.clearSelected();
    window.press(544 - int(menu.getMenuControl("KXPOINT")->fromRight), 30);
    window.release(10, 30); // beside the button
    click("KXPOINT");
    menu.select("SETTING"); // the shell has opened its panel
    click("SETTING");
    click("CLOSE");
    EXPECT_EQ(clicks.join(' '), "SETTING+ SETTING- SETTING+ KXPOINT+ KXPOINT+ KXPOINT+ SETTING- CLOSE+");
}

TEST(TopMainMenu, HearsOfAPressBeforeThePanelThatItCloses)
{
    MovedClock clock;
    logIn("S");
    TopMainMenu menu;
    LayerWindow panel;
    menu.listen(MenuClickEvent::MENU_CLICK, &panel, [&](MenuClickEvent &event) {
        panel.close();
        if (event.selected)
            panel.openBeside({});
    });
    QObject::connect(&panel, &Popup::pressedOutside, [&] {
        panel.close();
        menu.clearSelected();
    });
    Window window("import learningtools.panels\nimport learningtools.popups\n"
                  "Stage { id: stage; property TopMainMenu menu; width: 1280; height: 752\n"
                  "TopMainMenuView { menu: stage.menu; anchors.right: parent.right } }",
        {{"menu", QVariant::fromValue(&menu)}});
    const auto isOpenAfter = [&](const char *key, int ms = LastPress::QuickPressMs) {
        clock.advance(ms);
        window.picture();
        window.click(1280 - int(menu.getMenuControl(key)->fromRight), 30);
        window.picture();
        EXPECT_EQ(menu.getMenuControl(key)->selected, panel.isOpen());
        return panel.isOpen();
    };
    EXPECT_TRUE(isOpenAfter("SETTING"));
    EXPECT_FALSE(isOpenAfter("SETTING"));
    EXPECT_TRUE(isOpenAfter("SETTING"));
    EXPECT_TRUE(isOpenAfter("KXPOINT"));
    window.click(600, 400);
    window.picture();
    EXPECT_FALSE(panel.isOpen());
    EXPECT_TRUE(isOpenAfter("KXPOINT"));
    EXPECT_TRUE(isOpenAfter("KXPOINT", 100)) << "a double tap";
}
