#include "panels/FontSize.h"
#include "panels/SettingPanel.h"

#include "media/SoundMixer.h"
#include "support/SoundPlatform.h"

#include <gtest/gtest.h>

TEST(FontSize, TellsEachChoiceAndCloses)
{
    meetSoundPlatform();
    FontSize panel;
    QList<double> chosen;
    int closes = 0;
    QObject::connect(&panel, &FontSize::chosen, [&](double size) { chosen.append(size); });
    QObject::connect(&panel, &SidePanel::Close, [&] { ++closes; });
    EXPECT_EQ(panel.fontSize(), 24);
    panel.choose(32);
    panel.choose(32);
    EXPECT_EQ(chosen, QList<double>({32, 32}));
    EXPECT_EQ(closes, 2);
    EXPECT_EQ(panel.fontSize(), 32);
}

TEST(Setting, AMuteKeepsTheVolumeFromBefore)
{
    meetSoundPlatform();
    SettingPanel panel;
    panel.setSpeakerVolume(30);
    panel.toggleSound();
    EXPECT_EQ(panel.speakerVolume(), 0);
    EXPECT_EQ(SoundCheck::volume(), 30); // also after a restart
    panel.toggleSound();
    EXPECT_EQ(panel.speakerVolume(), 30);
    panel.toggleSound();
    panel.setSpeakerVolume(60);
    EXPECT_FALSE(panel.property("isSoundMute").toBool());

    panel.setEffectVolume(0);
    EXPECT_TRUE(SettingPanel::isEffectMute());
    panel.setEffectVolume(40);
    panel.toggleEffects();
    EXPECT_EQ(SettingPanel::effectVolume(), 0);
    panel.toggleEffects();
    EXPECT_EQ(SettingPanel::effectVolume(), 40);
}
