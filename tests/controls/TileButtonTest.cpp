#include "support/MovedClock.h"
#include "support/Window.h"

#include <QQuickWindow>

#include <gtest/gtest.h>

TEST(TileButton, WhatStandsAloneStandsInTheMiddle)
{
    for (const QString content : {"text: 'O'", "icon: 'ring'"}) {
        Window window("import learningtools.controls\nTileButton { " + content + "; width: 60; height: 44 }");
        QImage picture;
        const auto isBlank = [&picture](int x) { return picture.pixelColor(x, 20).lightness() > 200; };
        int left = 0, right = 0;
        EXPECT_TRUE(waitUntil([&] {
            picture = window.picture();
            for (left = 4; left < 55 && isBlank(left);) // within its outline
                ++left;
            return left < 55;
        }));
        for (right = 4; right < 55 && isBlank(59 - right);)
            ++right;
        EXPECT_NEAR(left, right, 1) << qPrintable(content);
    }
}

TEST(TileButton, ShowsAHandWhileItCanBePressed)
{
    Window window("import learningtools.controls\nTileButton { text: 'O'; width: 60; height: 44 }");
    const auto pointer = [&window] { return window.root().window()->cursor().shape(); };
    window.hover(30, 20);
    EXPECT_EQ(pointer(), Qt::PointingHandCursor);
    window.root().setEnabled(false);
    window.hover(31, 20);
    EXPECT_EQ(pointer(), Qt::ArrowCursor);
}
