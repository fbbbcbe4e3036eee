#include "foundation/AppDirInfoExtend.h"
#include "support/MovedClock.h"
#include "support/Window.h"

#include <gtest/gtest.h>

#include <QDir>
#include <QFile>

TEST(Movie, RestsOnItsLastPictureUntilAnotherFilmTakesItsPlace)
{
    const QByteArray redThenBlue =
        QByteArray::fromBase64("R0lGODlhAQABAJEAAP8AAAAA/wAAAAAAACH5BAACAAAALAAAAAABAAEAAAICRA"
                               "EAIfkEAAIAAAAsAAAAAAEAAQAAAgJMAQA7");
    const QString folder = AppDirInfoExtend::instance().clientData();
    QDir().mkpath(folder);
    for (const char *name : {"/first.gif", "/second.gif"}) {
        QFile file(folder + name);
        ASSERT_TRUE(file.open(QIODevice::WriteOnly) && file.write(redThenBlue) == redThenBlue.size());
    }
    Window window("import learningtools.study\nMovie { width: 40; height: 40 }");
    for (const char *film : {"/first", "/second"}) {
        window.root().setProperty("speed", 0); // or else its first picture may have gone
        window.root().setProperty("film", folder + film);
        EXPECT_EQ(window.colourAt(20, 20), QColor(Qt::red));
        window.root().setProperty("speed", 1);
        EXPECT_TRUE(waitUntil([&] { return !window.root().property("playing").toBool(); }));
        EXPECT_EQ(window.colourAt(20, 20), QColor(Qt::blue));
    }
}
