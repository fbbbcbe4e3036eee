#include "foundation/AppDirInfoExtend.h"
#include "foundation/Const.h"
#include "support/MovedClock.h"
#include "support/Pictures.h"
#include "support/Window.h"

#include <gtest/gtest.h>

TEST(Picture, AppearsWhenItsFileComesWhateverItsName)
{
    MovedClock clock;
    const QString folder = AppDirInfoExtend::instance().clientData();
    const QString name = folder + "/study/100% #1 a b.png";
    Window window("import learningtools.controls\nPicture { width: 40; height: 40 }");
    window.root().setProperty("file", name);
    EXPECT_EQ(window.colourAt(20, 20), QColor(Qt::white));
    paintPicture(name, Qt::green);
    clock.advance(500);
    EXPECT_EQ(window.colourAt(20, 20), QColor(Qt::green));

    // an earlier file that comes after the next one was asked for stays away
    window.root().setProperty("file", folder + "/late.png");
    EXPECT_EQ(window.colourAt(20, 20), QColor(Qt::white));
    window.root().setProperty("file", name);
    paintPicture(folder + "/late.png", Qt::red);
    clock.advance(1000);
    EXPECT_EQ(window.colourAt(20, 20), QColor(Qt::green));
}

TEST(ImageLoaderLocalFile, HandsOverItsFirstPictureOnce)
{
    MovedClock clock;
    const QString folder = AppDirInfoExtend::instance().clientData();
    Window window(R"(
        import learningtools.controls
        Image {
            property alias path: loader.imagePath
            ImageLoaderLocalFile { id: loader; target: parent; propertyName: "source" }
        })");
    window.root().setProperty("path", folder + "/coming.png");
    EXPECT_EQ(window.root().property("source").toUrl(), QUrl());
    paintPicture(folder + "/coming.png", Qt::green);
    paintPicture(folder + "/second.png", Qt::red);
    clock.advance(500);
    window.root().setProperty("path", folder + "/second.png");
    EXPECT_EQ(window.root().property("source").toUrl(), QUrl::fromLocalFile(folder + "/coming.png"));
}
