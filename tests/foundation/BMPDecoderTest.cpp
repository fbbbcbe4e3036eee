#include "foundation/BMPDecoder.h"

#include "foundation/Chance.h"

#include <QBuffer>
#include <QtEndian>

#include <gtest/gtest.h>

namespace
{

QByteArray number(qint64 value, int size)
{
    QByteArray bytes;
    for (int i = 0; i < size; ++i)
        bytes.append(char(value >> (8 * i)));
    return bytes;
}

/// A file with a 40-byte header.
QByteArray bitmap(int width, int height, int bits, int compression, const char *rest, int colours = 0)
{
    return "BM" + QByteArray(12, '\0') + number(40, 4) + number(width, 4) + number(height, 4) + number(1, 2)
        + number(bits, 2) + number(compression, 4) + QByteArray(12, '\0') + number(colours, 4) + number(0, 4)
        + QByteArray::fromHex(rest);
}

/// The pixels from the top left, as "rrggbb rrggbb", or why there are none.
QString pixelsOf(const QByteArray &data)
{
    QString whyNot;
    const QImage image = BMPDecoder::decode(data, &whyNot);
    QStringList pixels;
    for (int y = 0; y < image.height(); ++y) {
        for (int x = 0; x < image.width(); ++x)
            pixels.append(QString::number(image.pixel(x, y) & 0xFFFFFF, 16).rightJustified(6, '0'));
    }
    return image.isNull() ? whyNot : pixels.join(' ');
}

} // namespace

TEST(BMPDecoder, ReadsEveryKindOfPixel)
{
    const char *twoColours = "0000ff00 00ff0000"; // red, green
    const struct {
        const char *what;
        QByteArray data;
        const char *pixels;
    } cases[]{{"24 bits, one fill byte", bitmap(1, 1, 24, 0, "10203000"), "302010"},
        {"bottom row first", bitmap(1, 2, 24, 0, "01010100 02020200"), "020202 010101"},
        {"16 bits, odd width", bitmap(3, 1, 16, 0, "ff7f 1042 0000 ffff"), "ffffff 838383 000000"},
        {"16 bits 5-6-5", bitmap(1, 1, 16, 3, "00f80000 e0070000 1f000000 e0070000"), "00ff00"},
        {"32 bits", bitmap(1, 1, 32, 0, "102030ff"), "302010"},
        {"8 bits, index past the palette", bitmap(2, 1, 8, 0, QByteArray(twoColours) + "01050000", 2), "00ff00 000000"},
        {"1 bit", bitmap(3, 1, 1, 0, QByteArray(twoColours) + "a0000000"), "00ff00 ff0000 00ff00"},
        {"RLE8", bitmap(4, 1, 8, 1, QByteArray(twoColours) + "0201 0003000100 00 0000", 2),
            "00ff00 00ff00 ff0000 00ff00"},
        {"RLE4, odd run", bitmap(3, 2, 4, 2, QByteArray(twoColours) + "0310 0000 0301 0001", 2),
            "ff0000 00ff00 ff0000 00ff00 ff0000 00ff00"}};
    for (const auto &example : cases)
        EXPECT_EQ(pixelsOf(example.data), example.pixels) << example.what;
}

TEST(BMPDecoder, SaysWhatIsWrongWithADamagedFile)
{
    const struct {
        QByteArray data;
        const char *reason;
    } cases[]{{"BM", ""}, {QByteArray("\x89PNG").leftJustified(100, '\0'), ""},
        {bitmap(1, 1, 2, 0, ""), "invalid bits per pixel : 2"}, {bitmap(1, -1, 24, 0, "00000000"), "invalid size"},
        {bitmap(2'000'000, 2'000'000, 24, 0, ""), "invalid size"}, {bitmap(2, 1, 24, 0, "0000"), "invalid image data"},
        {bitmap(1, 1, 16, 3, "00f80000 00f80000 1f000000 0000"), "invalid bit fields"},
        {bitmap(4, 1, 8, 1, "00000000 0201 0000", 1), "invalid image data"},
        {bitmap(1, 1, 24, 0, "").left(40), "invalid info header"}};
    for (const auto &example : cases)
        EXPECT_EQ(pixelsOf(example.data), example.reason);
}

TEST(BMPDecoder, ReadsWhatOthersWriteAndSurvivesWhatIsLeftOfIt)
{
    QImage image(37, 11, QImage::Format_RGB32);
    for (int i = 0; i < 37 * 11; ++i)
        image.setPixel(i % 37, i / 37, qRgb(i, i * 3, i * 7));
    for (const auto format : {QImage::Format_RGB32, QImage::Format_Indexed8, QImage::Format_Mono}) {
        const QImage original = image.convertToFormat(format);
        QByteArray data;
        QBuffer buffer(&data);
        original.save(&buffer, "bmp");
        EXPECT_EQ(BMPDecoder::decode(data), original.convertToFormat(QImage::Format_RGB32));
        for (int i = 0; i < 2000; ++i) {
            QByteArray damaged = data.left(Chance::below(int(data.size())));
            for (int k = 0; k < 3 && !damaged.isEmpty(); ++k)
                damaged[Chance::below(std::min<int>(int(damaged.size()), 80))] = char(Chance::below(256));
            BMPDecoder::decode(damaged);
        }
    }
}
