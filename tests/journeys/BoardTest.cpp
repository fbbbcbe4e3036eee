#include "journeys/Screen.h"
#include "pages/grammarquiz/GrammarQuizPage.h"

#include <QQuickItem>

#include <gtest/gtest.h>

TEST(Board, ATutorOpensItFromTheTopMenuWritesAndClosesItAgain)
{
    Screen screen;
    screen.study({.user = "sora", .contents = "9000", .type = "T"});
    ASSERT_TRUE(screen.press("btnConfirm"));
    ASSERT_TRUE(screen.waitFor([&] { return screen.sees("ibeBoard"); }));
    EXPECT_FALSE(screen.sees("drawingSurface"));

    ASSERT_TRUE(screen.press("ibeBoard"));
    EXPECT_TRUE(screen.sees("ibeUndo"));
    EXPECT_FALSE(screen.sees("ibeSetting"));
    ASSERT_TRUE(screen.press("drawingSurface"));
    const DigitalBoard &board = *screen.page<grammarquiz::GrammarQuizPage>().board()->digitalBoard();
    EXPECT_EQ(board.drawings().size(), 1);

    // what is written stays at its place on the picture
    const QQuickItem &surface = *screen.find("drawingSurface");
    const double width = surface.mapRectToScene(surface.boundingRect()).width();
    screen.clock.advance(1000);
    ASSERT_TRUE(screen.press("btnExtention"));
    EXPECT_EQ(surface.mapRectToScene(surface.boundingRect()).width(), 2 * width);
    EXPECT_EQ(board.drawings().size(), 1);

    ASSERT_TRUE(screen.press("ibeExit"));
    EXPECT_FALSE(screen.sees("drawingSurface"));
    EXPECT_FALSE(screen.sees("ibeUndo"));
    EXPECT_TRUE(screen.sees("ibeSetting"));

    ASSERT_TRUE(screen.press("ibeBoard"));
    EXPECT_EQ(board.drawings().size(), 0);
    ASSERT_TRUE(screen.press("btnQuestion"));
    EXPECT_FALSE(screen.sees("ibeUndo"));
    EXPECT_FALSE(screen.sees("ibeBoard"));
}
