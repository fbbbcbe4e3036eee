#include "foundation/AppDirInfoExtend.h"
#include "globals/FileWatcher.h"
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

TEST(Picture, MayComeLate)
{
    MovedClock clock;
    const QString folder = AppDirInfoExtend::instance().clientData();
    Window window(QString(R"(
        import learningtools.controls
        Row {
            property alias first: first.file
            Picture { id: first; file: "%1/first.png"; width: 40; height: 40 }
            Picture { file: "%1/second.png"; width: 40; height: 40 }
            Picture { file: "%1/third.png"; width: 40; height: 40; waitSeconds: 300 }
        })")
                      .arg(folder));
    const auto colours = [&window] {
        return QList{window.colourAt(20, 20), window.colourAt(60, 20), window.colourAt(100, 20)};
    };
    const QColor none(Qt::white);
    const QColor green(Qt::green);
    clock.advance(31'000);
    for (const char *name : {"first", "second", "third"})
        paintPicture(folder + '/' + name + ".png", Qt::green);
    clock.advance(1000);
    EXPECT_EQ(colours(), QList({none, none, green}));
    window.root().setProperty("first", folder + "/first.png"); // once more
    EXPECT_EQ(colours(), QList({green, none, green}));
    Q_EMIT FileWatcher::instance().filesCame();
    EXPECT_EQ(colours(), QList({green, green, green}));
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
