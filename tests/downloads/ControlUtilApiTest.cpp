#include "downloads/ControlUtilApi.h"
#include "foundation/Const.h"

#include <QDir>
#include <QFile>

#include <gtest/gtest.h>

TEST(ControlUtilApi, EveryFileIsNamedAtTheSamePlaceOnBothSides)
{
    auto &layout = AppDirInfoExtend::instance();
    layout.setSkinName("MID");
    const struct {
        DownloadData data;
        const char *path;
    } cases[]{
        {ControlUtilApi::makeDownloadDataForSkin("LIQUIZ", "icon_o.png"), "/images/ui/LIQUIZ/icon_o.png"},
        {ControlUtilApi::makeDownloadDataSkin("LIQUIZ", "icon_o.png"), "/images/ui/LIQUIZ/MID/icon_o.png"},
        {ControlUtilApi::makeDownloadDataForCommon("btn/a.png"), "/images/common/btn/a.png"},
        {ControlUtilApi::makeDownloadDataForCommonSound("Click.mp3"), "/sounds/Click.mp3"},
        {ControlUtilApi::makeDownloadDataForDirectionSound("a.mp3"), "/sounds/directions/MID/a.mp3"},
        {ControlUtilApi::makeDownloadDataForMain("MID/a.png"), "/images/main/MID/a.png"},
        {ControlUtilApi::makeDownloadDataMainSkin("a.png"), "/images/main/MID/a.png"},
        {ControlUtilApi::makeDownloadDataMainTopmenuSkin("a.png"), "/images/main/topmenu/MID/a.png"},
        {ControlUtilApi::makeDownloadDataMainBoard("a.png"), "/images/main/board/a.png"},
        {ControlUtilApi::makeDownloadDataGame("a", false, "9"), "/game/a"},
        {ControlUtilApi::makeDownloadDataGameAssets("fonts/a"), "/game/assets/fonts/a"},
        {ControlUtilApi::makeDownloadDataGameHistory("a"), "/game/history/a"},
    };
    for (const auto &example : cases) {
        EXPECT_EQ(example.data.SERVER_PATH, "/data/studytools/learningtools" + QString(example.path));
        EXPECT_EQ(example.data.LOCAL_PATH, layout.clientData() + example.path);
    }
    EXPECT_EQ(cases[9].data.Version, "9");
}

TEST(ControlUtilApi, PicturesAreShownFromWhereTheyWereFetchedTo)
{
    Const::machineEnum = MachineEnums::MOBILE;
    const QString root = AppDirInfoExtend::instance().clientData();
    EXPECT_EQ(ControlUtilApi::getImagePathForSkin("LIQUIZ", "a.png"), "file://" + root + "/images/ui/LIQUIZ/a.png");
    EXPECT_EQ(ControlUtilApi::getImagePathForCommon("a.png"), "file://" + root + "/images/common/a.png");
    EXPECT_EQ(ControlUtilApi::getImagePathForMain("a.png"), "file://" + root + "/images/main/ELE/a.png");

    EXPECT_EQ(ControlUtilApi::getImagePathForMain("a.png", true), "");
    ASSERT_TRUE(QDir().mkpath(root + "/images/main/ELE"));
    ASSERT_TRUE(QFile(root + "/images/main/ELE/a.png").open(QIODevice::WriteOnly));
    EXPECT_EQ(ControlUtilApi::getImagePathForMain("a.png", true), ControlUtilApi::getImagePathForMain("a.png"));
}
