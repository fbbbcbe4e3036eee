#include "media/SoundPlayer.h"
#include "popups/Shown.h"

#include <gtest/gtest.h>

TEST(SoundPlayerView, SetsTheVolumeOfItsPlayerInAWindowBesideTheButton)
{
    SoundPlayer player;
    Shown shown("id: stage; property QtObject player; SoundPlayerView { player: stage.player; x: 600; y: 100 }",
        {{"player", QVariant::fromValue(&player)}}, "study");
    shown.pressIn("btnVolume");
    ASSERT_TRUE(shown.shows("slideVolume"));
    QQuickItem *slider = shown.item("slideVolume");
    EXPECT_EQ(slider->property("value").toDouble(), 50);
    const QPointF end = slider->mapToScene({slider->width() - 2, slider->height() / 2});
    shown.click(int(end.x()), int(end.y()));
    EXPECT_EQ(player.currentVolume(), 1);

    shown.pressIn("btnVolume");
    EXPECT_FALSE(shown.shows("slideVolume"));
    shown.pressIn("btnVolume");
    EXPECT_TRUE(shown.shows("slideVolume"));
    shown.click(20, 400);
    shown.picture();
    EXPECT_FALSE(shown.shows("slideVolume"));
}
