#include "panels/LeftMainMenu.h"

#include "support/MovedClock.h"
#include "support/Window.h"

#include <gtest/gtest.h>

namespace
{

MenuStepInfo::Node quizTree()
{
    auto root = std::make_shared<MenuStepInfo>();
    for (const auto &[group, menu, step] :
        {std::tuple("MQUIZ", "MWSCP", "QUIZ"), std::tuple("MGRQUIZ", "MGRQT", "GRQT")}) {
        const auto node = MenuStepInfo::makeGroup(group);
        node->addSubmenu(std::make_shared<MenuStepInfo>(menu, step));
        root->addSubmenu(node);
    }
    return root;
}

} // namespace

TEST(LeftMainMenu, LetsTheShellRefuseAChoice)
{
    LeftMainMenu menu;
    menu.setContentsMenu(quizTree());
    QStringList choices;
    menu.listen(MenuClickEvent::MENU_CLICK, &menu, [&](MenuClickEvent &event) {
        choices.append(event.menuKey + ':' + value(*event.stepCode));
        if (event.stepCode == StudyStepCodeEnum::GrammarQuestionSolve)
            event.preventDefault();
    });
    menu.setContentsMenuEnabled(false);
    menu.setSelectedContentsMenu(StudyMenuCodeEnum::MWSCP);
    menu.setSelectedContentsMenu(StudyMenuCodeEnum::MGRQT);
    EXPECT_TRUE(menu.contentsMenuControl()->rows().first()->property("selected").toBool());
    EXPECT_FALSE(menu.contentsMenuControl()->rows().last()->property("selected").toBool());
    MenuClickEvent ofPage("MGRQT", StudyMenuCodeEnum::MGRQT, StudyStepCodeEnum::GrammarQuestionSolve);
    LeftMainMenu::LEFT_MENU->dispatchEvent(ofPage);
    EXPECT_TRUE(ofPage.isDefaultPrevented());
    EXPECT_EQ(choices, QStringList({"MWSCP:QUIZ", "MGRQT:GRQT", "MGRQT:GRQT"}));
}

TEST(LeftMainMenu, ShowsTheTimeSinceTheFirstPage)
{
    MovedClock clock;
    LeftMainMenu menu;
    menu.setBookTitle("A Rainy Day");
    Window window("import learningtools.panels\nLeftMainMenuView {}", {{"menu", QVariant::fromValue(&menu)}});
    const auto *time = window.root().findChild<QQuickItem *>("hgTimer");
    clock.advance(3000);
    EXPECT_EQ(time->property("text"), "00:00:00");
    menu.startTimer();
    clock.advance(2500);
    menu.startTimer();
    EXPECT_EQ(time->property("text"), "00:00:02");
    clock.advance(1000);
    EXPECT_EQ(time->property("text"), "00:00:03");

    const auto *titles = window.root().findChild<QQuickItem *>("gTitle");
    EXPECT_FALSE(titles->isVisible());
    window.click(100, 80);
    EXPECT_TRUE(titles->isVisible());
}

TEST(LeftMainMenu, BringsTheChosenStepIntoView)
{
    LeftMainMenu menu;
    auto root = std::make_shared<MenuStepInfo>();
    for (int group = 1; group < 40; ++group)
        root->addSubmenu(MenuStepInfo::makeGroup(QString::number(group)));
    const auto last = MenuStepInfo::makeGroup("MVC");
    last->addSubmenu(std::make_shared<MenuStepInfo>("MVCCU", "VCCU"));
    last->addSubmenu(std::make_shared<MenuStepInfo>("MVCMS", "VCMS"));
    root->addSubmenu(last);
    menu.setContentsMenu(root);
    Window window("import learningtools.panels\nLeftMainMenuView {}", {{"menu", QVariant::fromValue(&menu)}});
    const auto *scroller = window.root().findChild<QQuickItem *>("Scroller_LeftMenu");
    const auto lowest = [&] { return scroller->property("contentY").toDouble() + scroller->height(); };
    menu.setSelectedContentsMenu(StudyMenuCodeEnum::MVCMS);
    EXPECT_EQ(lowest(), 40 * 46 + 2 * 43);
    window.picture();
    EXPECT_EQ(lowest(), 40 * 46 + 2 * 43);
}
