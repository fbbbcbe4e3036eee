#include "controls/Look.h"
#include "media/CustomVideoPlayer.h"
#include "support/SoundPlatform.h"
#include "support/Window.h"

#include <gtest/gtest.h>

#include <algorithm>

TEST(VideoPlayerView, JumpsAlongItsBarAndEmptiesItWhenAFilmFails)
{
    meetSoundPlatform();
    Window window(R"(
        import learningtools.controls
        import learningtools.media
        VideoPlayerView { width: 900; height: 592; player: CustomVideoPlayer { } })");
    auto &player = *window.root().property("player").value<CustomVideoPlayer *>();
    const auto showsFilm = [&] {
        return std::ranges::any_of(window.root().findChildren<QQuickItem *>(),
            [](const QQuickItem *item) { return item->inherits("QQuickVideoOutput") && item->isVisible(); });
    };
    window.picture();
    window.click(360, 571);
    EXPECT_NEAR(player.percent(), 50, 1);
    EXPECT_EQ(window.colourAt(130, 571), Look::go());
    EXPECT_TRUE(showsFilm());
    player.setVideoPath("");
    EXPECT_EQ(player.state(), "playbackError");
    EXPECT_NE(window.colourAt(130, 571), Look::go());
    EXPECT_FALSE(showsFilm()) << "nobody could read the word on a bright picture";
}
