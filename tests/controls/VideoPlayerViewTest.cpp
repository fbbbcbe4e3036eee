#include "controls/Look.h"
#include "media/CustomVideoPlayer.h"
#include "support/SoundPlatform.h"
#include "support/Window.h"

#include <gtest/gtest.h>

TEST(VideoPlayerView, JumpsAlongItsBarAndEmptiesItWhenAFilmFails)
{
    meetSoundPlatform();
    Window window(R"(
        import learningtools.controls
        import learningtools.media
        VideoPlayerView { width: 900; height: 592; player: CustomVideoPlayer { } })");
    auto &player = *window.root().property("player").value<CustomVideoPlayer *>();
    window.picture();
    window.click(360, 571);
    EXPECT_NEAR(player.percent(), 50, 1);
    EXPECT_EQ(window.colourAt(130, 571), Look::go());
    player.setVideoPath("");
    EXPECT_EQ(player.state(), "playbackError");
    EXPECT_NE(window.colourAt(130, 571), Look::go());
}
