#include "support/Window.h"

#include <gtest/gtest.h>

/// Whatever the shape of the window, the screen or what it ends with is in every pixel.
TEST(Stage, LeavesNoGapInAWindowOfAnyShape)
{
    for (const QSize size : {QSize(1280, 752), QSize(1680, 1050), QSize(1093, 614), QSize(1024, 819), QSize(853, 533),
             QSize(1097, 617), QSize(600, 1024)}) {
        Window window(QString("import learningtools.popups\n"
                              "Stage { width: %1; height: %2; Rectangle { color: 'black'; anchors.fill: parent } }")
                          .arg(size.width())
                          .arg(size.height()));
        window.picture();
        const QImage picture = window.picture();
        QImage black(size, picture.format());
        black.fill(Qt::black);
        EXPECT_TRUE(picture == black) << size.width() << " x " << size.height();
    }
}
