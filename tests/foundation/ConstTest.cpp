#include "foundation/Const.h"

#include "foundation/Storage.h"

#include <QSettings>

#include <gtest/gtest.h>

TEST(Const, SoundSettingsComeBackFromTheDeviceWithTheirTypes)
{
    EXPECT_EQ(Const::speakerVolume(), 0.5);
    EXPECT_EQ(Const::micDeviceIndex(), -1);
    EXPECT_EQ(Const::soundDeviceTestResult(), "fail");

    const QDateTime checked(QDate(2026, 3, 2), QTime(9, 0));
    Const::setSpeakerVolume(0);
    KXLearningToolConstant::setMicVolume(62.5);
    Const::setSpeakerDeviceActivity(true);
    Const::setSoundDeviceCheckTime(checked);
    // a second reader sees what a restart would see
    const QSettings device(applicationStorageFolder() + "/KXLearingTool.ini", QSettings::IniFormat);
    EXPECT_EQ(device.allKeys().size(), 4);
    EXPECT_EQ(device.value("speak_volume").toDouble(), 0);
    EXPECT_EQ(Const::speakerVolume(), 0);
    EXPECT_EQ(Const::micVolume(), 62.5);
    EXPECT_TRUE(Const::speakerDeviceActivity());
    EXPECT_EQ(Const::soundDeviceCheckTime(), checked);
}
