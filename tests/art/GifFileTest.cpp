/*
 * Encodes pictures with GifFile and reads them back with Qt's own GIF reader, so the two sides
 * share no code of the program. Frames whose colours fit a GIF table of 256 must return exactly,
 * with their delay and looping; a picture with too many colours may differ slightly.
 */
#include "art/GifFile.h"

#include <QBuffer>
#include <QImageReader>

#include <gtest/gtest.h>

#include <random>

namespace
{

/// Noise, which fills the format's table of codes several times, around a blue field or a hole.
QImage noise(int seed, bool hasHole)
{
    std::mt19937 random(seed);
    QImage image(160, 120, QImage::Format_ARGB32_Premultiplied);
    // Red runs from 0 to 249, which with the blue or the hole gives at most 251 colours, few
    // enough to keep each one exactly.
    for (int y = 0; y < image.height(); ++y)
        for (int x = 0; x < image.width(); ++x)
            image.setPixel(
                x, y, x < 40 && y < 40 ? (hasHole ? 0 : qRgb(0, 0, 255)) : qRgb(int(random() % 250), 20, 30));
    return image;
}

} // namespace

TEST(GifFile, PlaysAsItWasDrawn)
{
    for (const bool repeats : {true, false}) {
        const QList<QImage> frames{noise(1, repeats), noise(2, repeats), noise(3, repeats)};
        QByteArray bytes = GifFile::encoded(frames, 80, repeats, "drawn from this");
        QBuffer buffer(&bytes);
        QImageReader film(&buffer);
        EXPECT_EQ(film.imageCount(), 3);
        for (const QImage &frame : frames) {
            EXPECT_EQ(film.read().convertToFormat(frame.format()), frame);
            EXPECT_EQ(film.nextImageDelay(), 80);
        }
        // Qt reports -1 for a film without end and 0 for one that plays once.
        EXPECT_EQ(film.loopCount(), repeats ? -1 : 0);
    }
}

TEST(GifFile, RareColoursGiveWayToTheirLikes)
{
    // There are 400 colours. Each red without blue occurs three times, its twin with blue 1 just
    // once, at odd x in the lower row. At x = 7 the pixel is red 3, blue 1; it may come back with
    // blue 0 or 1, but not with both values off.
    QImage image(400, 2, QImage::Format_ARGB32);
    for (int x = 0; x < image.width(); ++x) {
        image.setPixel(x, 0, qRgb(x / 2, 0, 0));
        image.setPixel(x, 1, qRgb(x / 2, 0, x % 2));
    }
    QByteArray bytes = GifFile::encoded({image}, 80, false, {});
    const QImage read = QImage::fromData(bytes);
    for (int x = 0; x < image.width(); ++x)
        EXPECT_LE(std::abs(qRed(read.pixel(x, 1)) - x / 2) + qBlue(read.pixel(x, 1)), 1) << x;
}
