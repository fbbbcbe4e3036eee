#include "study/StudyTreeMenu.h"

#include "controls/Look.h"
#include "globals/AppSkinInfo.h"
#include "popups/Shown.h"
#include "support/MovedClock.h"

#include <gtest/gtest.h>

namespace
{

MenuStepInfo::Node node(const char *menu, const char *step, const QList<MenuStepInfo::Node> &children = {})
{
    auto made = std::make_shared<MenuStepInfo>(menu, step);
    for (const auto &child : children)
        made->addSubmenu(child);
    return made;
}

MenuStepInfo::Node sampleTree()
{
    return node("root", "root",
        {node("MVOCA", "", {node("MVCCU", "VCCU"), node("MVCVW", "VCVW")}), node("MQUIZ", "", {node("MWSCP", "QUIZ")}),
            node("MSP", "", {node("MSPPG", "SPPG"), node("MSPSR", "SPSR")})});
}

/// The rows on the screen; selected ones with a star.
QString shown(const StudyTreeMenu &tree)
{
    QStringList names;
    for (const QObject *row : tree.rows()) {
        const auto &item = dynamic_cast<const MenuItem &>(*row);
        if (item.isShown)
            names.append(item.displayMenuName + (item.selected ? "*" : ""));
    }
    return names.join(' ');
}

} // namespace

TEST(StudyTreeMenu, ShowsTheChosenStepInItsOpenGroup)
{
    using enum StudyMenuCodeEnum;
    StudyTreeMenu tree;
    CodeInfo names;
    names.add("MQUIZ", "Quiz");
    tree.setCodeInfo(names);
    tree.setMsi(sampleTree());
    QStringList choices;
    bool refuses = false;
    tree.listen(MenuClickEvent::MENU_CLICK, &tree, [&](MenuClickEvent &event) {
        choices.append(event.menuKey + (event.stepCode ? ":" + value(*event.stepCode) : QString()));
        if (refuses)
            event.preventDefault();
    });
    EXPECT_EQ(shown(tree), "MVOCA Quiz MSP");

    tree.SelectMenu(MVCVW);
    EXPECT_EQ(shown(tree), "MVOCA* MVCCU MVCVW* Quiz MSP");
    tree.SelectMenu(MSP); // opens a group and selects nothing
    EXPECT_EQ(shown(tree), "MVOCA* MVCCU MVCVW* Quiz MSP MSPPG MSPSR");
    tree.SelectMenu(MSP);
    refuses = true;
    tree.SelectMenu(MWSCP);
    tree.SelectMenu(MVOCA);
    EXPECT_EQ(shown(tree), "MVOCA* MVCCU MVCVW* Quiz MSP");
    refuses = false;
    tree.SelectMenu(MWSCP); // the only step of its group
    EXPECT_EQ(shown(tree), "MVOCA MVCCU MVCVW Quiz* MSP");
    tree.SelectMenu(MGRQT);
    EXPECT_EQ(choices, QStringList({"MVCVW:VCVW", "MSP", "MSP", "MWSCP:QUIZ", "MVOCA", "MWSCP:QUIZ"}));

    tree.setMsi(sampleTree());
    EXPECT_EQ(shown(tree), "MVOCA Quiz MSP");
}

TEST(StudyTreeMenu, TakesTapsWhileItIsEnabled)
{
    StudyTreeMenu tree;
    tree.setMsi(sampleTree());
    Window window(
        "import learningtools.study\nStudyTreeMenuView { width: 280 }", {{"tree", QVariant::fromValue(&tree)}});
    window.picture();
    EXPECT_EQ(window.root().height(), 3 * 46);
    window.click(100, 20);
    window.picture();
    EXPECT_EQ(window.root().height(), 3 * 46 + 2 * 43);
    tree.setEnabled(false);
    window.click(100, 70);
    EXPECT_EQ(shown(tree), "MVOCA MVCCU MVCVW MQUIZ MSP");
    tree.setEnabled(true);
    window.click(100, 70);
    EXPECT_EQ(shown(tree), "MVOCA* MVCCU* MVCVW MQUIZ MSP");
}

TEST(StudyTreeMenu, ADoubleTapOpensAGroupAndItsFirstStepMayFollowAtOnce)
{
    MovedClock clock;
    StudyTreeMenu tree;
    tree.setMsi(sampleTree());
    Shown window("id: stage; property StudyTreeMenu tree; StudyTreeMenuView { tree: stage.tree; width: 280 }",
        {{"tree", QVariant::fromValue(&tree)}}, "study");
    clock.advance(1000);
    for (const int y : {35, 35, 60}) {
        window.picture();
        window.click(100, y);
    }
    EXPECT_EQ(shown(tree), "MVOCA* MVCCU* MVCVW MQUIZ MSP");
}

TEST(StudyTreeMenu, TakesTheColoursOfTheSkinTableThatCanBeRead)
{
    AppSkinInfo::instance().loadSkinXml(R"(<skin><skins level_cd="ELE"><main><left_area><menu_item>
        <logic bg_color="white-ish" bg_selected_color="#102030" menu_progressbar_border_color="#E0B050"/>
        </menu_item></left_area></main></skins></skin>)");
    StudyTreeMenu tree;
    tree.setMsi(sampleTree());
    Window window(
        "import learningtools.study\nStudyTreeMenuView { width: 280 }", {{"tree", QVariant::fromValue(&tree)}});
    EXPECT_EQ(window.colourAt(230, 56), Look::paper());
    EXPECT_EQ(window.colourAt(230, 78), QColor("#E0B050")) << "the edge of the progress bar";
    tree.SelectMenu(StudyMenuCodeEnum::MWSCP);
    EXPECT_EQ(window.colourAt(230, 56), QColor("#102030"));
}
