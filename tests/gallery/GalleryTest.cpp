#include "gallery/Gallery.h"
#include "foundation/Log2File.h"
#include "support/SoundPlatform.h"
#include "support/Window.h"

#include <gtest/gtest.h>

TEST(Gallery, ItsPagesShowEveryControlWithoutComplaint)
{
    QStringList log;
    Log2File::getInstance().logWriteEventDispatcher().listen(
        LogWriteEvent::LOG_WRITE, qApp, [&](const LogWriteEvent &event) { log = event.acLogData; });
    meetSoundPlatform();
    Gallery gallery;
    ASSERT_FALSE(gallery.pages().isEmpty());
    for (const bool isMiddle : {false, true}) {
        gallery.setIsMiddle(isMiddle);
        for (const QString &page : gallery.pages())
            Window("import learningtools.gallery\n" + page + "Page { width: 935; height: 632 }").picture();
    }
    Log2File::getInstance().insertDBLog("the end");
    EXPECT_EQ(log.filter("no list declares"), QStringList());
}
