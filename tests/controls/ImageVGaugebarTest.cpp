/*
 * Gauge pictures are painted to disk, shown by an ImageVGaugebar, and read back pixel by pixel at
 * different values. One test covers the upright bar, which fills from below, the other the lying
 * bar, whose two ends keep their form while the middle grows.
 */
#include "foundation/AppDirInfoExtend.h"
#include "support/Pictures.h"
#include "support/Window.h"

#include <gtest/gtest.h>

namespace
{

const char *Gauge = R"(
    import learningtools.controls
    ImageVGaugebar { property string folder; backImagePath: folder + "/back.png"; gaugeImagePath: folder + "/full.png" })";

/// Of 100 x 100: blue, with ends of 10 in red and green on the left and on the right. The empty bar is white.
void paintGauge(const QString &folder)
{
    paintPicture(folder + "/back.png", Qt::white, {100, 100});
    paintPicture(folder + "/full.png", Qt::blue, {100, 100});
    // The flat blue picture is read back and gets its ends, then replaces the file. This must be
    // finished before a window loads it.
    QImage full(folder + "/full.png");
    for (int y = 0; y < 100; ++y) {
        for (int x = 0; x < 10; ++x) {
            full.setPixelColor(x, y, Qt::red);
            // Mirrors the left end: x from 0 to 9 becomes 99 down to 90.
            full.setPixelColor(99 - x, y, Qt::green);
        }
    }
    full.save(folder + "/full.png");
}

} // namespace

TEST(ImageVGaugebar, FillsFromBelowUpToItsValue)
{
    const QString folder = AppDirInfoExtend::instance().clientData();
    paintGauge(folder);
    Window window(Gauge, {{"folder", folder}});
    window.root().setProperty("value", 35);
    // With 35 of 100 the rows 65 to 99 are full, so 64 is the last empty one.
    EXPECT_EQ(window.colourAt(50, 64), QColor(Qt::white));
    EXPECT_EQ(window.colourAt(50, 65), QColor(Qt::blue));
    window.root().setProperty("value", 120);
    // Values beyond the range are held at its limits; -3 below leaves even the lowest row empty.
    EXPECT_EQ(window.root().property("value"), 100);
    EXPECT_EQ(window.colourAt(50, 0), QColor(Qt::blue));
    window.root().setProperty("value", -3);
    EXPECT_EQ(window.colourAt(50, 99), QColor(Qt::white));
}

TEST(ImageVGaugebar, KeepsBothEndsOfALyingBar)
{
    const QString folder = AppDirInfoExtend::instance().clientData();
    paintGauge(folder);
    Window window(
        Gauge, {{"folder", folder}, {"isHorizontalGuage", true}, {"startFiexedLength", 10}, {"endFiexedLength", 10}});
    struct Case {
        double value;
        int red, blue, green; ///< where each colour ends
    };
    // At 50 the ends take 10 each and leave 30 for blue. At 16 there is no room for both ends of
    // 10, so each gets 8 and blue vanishes. At 0 nothing is drawn.
    for (const auto &[value, red, blue, green] : {Case{50, 10, 40, 50}, Case{16, 8, 8, 16}, Case{0, 0, 0, 0}}) {
        SCOPED_TRACE(value);
        window.root().setProperty("value", value);
        const QImage picture = window.picture();
        for (int x = 0; x < 100; ++x) {
            // The limits are counted from the left edge, so a colour whose limit equals the one
            // before it takes no pixel.
            const QColor wanted = x < red ? Qt::red : x < blue ? Qt::blue : x < green ? Qt::green : Qt::white;
            ASSERT_EQ(picture.pixelColor(x, 50), wanted) << x;
        }
        EXPECT_EQ(window.root().property("valuePixedLocation").toDouble(), green);
    }
}
