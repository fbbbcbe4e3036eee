#include "foundation/Const.h"
#include "foundation/Log2File.h"
#include "globals/AppSkinInfo.h"
#include "globals/MessageManager.h"

#include <QFile>
#include <QTemporaryDir>

#include <gtest/gtest.h>

TEST(MessageManager, FindsTheNearestTextAndElseShowsTheKey)
{
    const QTemporaryDir folder;
    const auto load = [&folder](const QByteArray &text) {
        QFile file(folder.filePath("message.xml"));
        file.open(QIODevice::WriteOnly);
        file.write(text);
        file.close();
        MessageManager::instance().loadMessageXML("file://" + file.fileName());
    };
    MessageManager &table = MessageManager::instance();
    EXPECT_EQ(table.getMessage("MAIN", "다운로드중"), "다운로드중");
    load(R"(<?xml version="1.0"?><messages>
        <physicalstep stepcode="LIOR">
            <desc code="Main"><text levelcode="ELE" lang="KOR" str="한\n둘\n셋"/>
                <text levelcode="ELE" lang="ENG" str="one"/><text levelcode="MID" lang="ENG" str="{0} / {1}"/></desc>
            <desc code="Sub"><text levelcode="ELE" lang="KOR" str="아래"/></desc>
        </physicalstep>
        <physicalstep stepcode="QUIZ"><desc code="Main"><text levelcode="ELE" lang="KOR" str="퀴즈"/></desc></physicalstep>
        </messages>)");
    load("<broken");
    const struct {
        const char *step;
        const char *key;
        const char *level;
        const char *text;
    } cases[]{{"LIOR", "Main", "ELE", "한\n둘\\n셋"}, {"LIOR", "Main", "MID", "{0} / {1}"},
        {"LIOR", "Sub", "MID", "아래"}, {"LIOR", "Other", "ELE", "Other"}, {"QUIZ", "Sub", "ELE", "Sub"},
        {"QUIZ", "Main", "ELE", "퀴즈"}};
    for (const auto &example : cases)
        EXPECT_EQ(table.getMessage(example.step, example.key, example.level), example.text);
    EXPECT_EQ(table.getMessageArgs("LIOR", "Main", "MID", "KOR", {"3"}), "3 / {1}");
}

TEST(AppSkinInfo, GivesTheColoursOfTheLevelAndKeepsThemWhenTheNextTableIsBroken)
{
    AppSkinInfo &skin = AppSkinInfo::instance();
    const auto colour = [](const char *path, const char *attribute) {
        return AppSkinInfo::colour(path, attribute, "#ABCDEF").name();
    };
    EXPECT_EQ(colour("left_area", "bg_color"), "#abcdef");
    skin.loadSkinXml(R"(<skin><skins level_cd="ELE"><main><left_area bg_color="#FFFFFF">
        <menu_item bg_color="#123456" color="123456"/></left_area></main></skins></skin>)");
    skin.loadSkinXml("<broken");
    EXPECT_EQ(colour("left_area/menu_item", "bg_color"), "#123456");
    EXPECT_EQ(colour("left_area/menu_item", "color"), "#abcdef") << "it can't be read";
    EXPECT_EQ(colour("left_area/other/menu_item", "bg_color"), "#abcdef");
    Const::levelCodeEnum = LevelCodeEnums::Middle;
    EXPECT_EQ(skin.getSkin("MID").size(), 0);
    EXPECT_EQ(colour("left_area", "bg_color"), "#abcdef");
}
