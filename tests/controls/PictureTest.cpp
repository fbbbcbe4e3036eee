/*
 * Picture and ImageLoaderLocalFile are given paths of files that may not exist yet, and pixels of
 * the window show when a file is picked up, given up or ignored. A MovedClock passes the waiting
 * time by hand, so half a minute costs nothing. The helper bitmap builds bitmap files byte by
 * byte, to try headers that differ in length, in compression and in the order of rows.
 */
#include "foundation/AppDirInfoExtend.h"
#include "globals/FileWatcher.h"
#include "support/MovedClock.h"
#include "support/Pictures.h"
#include "support/Window.h"

#include <QImageReader>
#include <QtEndian>

#include <gtest/gtest.h>

namespace
{

/// A bitmap whose upper rows are green, and the lower ones red. Its pixels say that they are wholly transparent.
QByteArray bitmap(int headerSize, int compression, QSize size, bool beginsAbove = false)
{
    QByteArray header(14 + headerSize, '\0');
    const auto set = [&header](int place, quint32 number) {
        // A field that lies beyond a short header is left out. The same calls thus serve every
        // length: with 40 the header ends at 54, before the masks, and with 56 it ends at 70,
        // right behind them.
        if (place + 4 <= header.size())
            qToLittleEndian(number, header.data() + place);
    };
    // Fields are written by their byte offset. At 26 two 16-bit numbers share one write: 1 plane
    // in the lower half and 32 bits per pixel in the upper.
    header.replace(0, 2, "BM");
    set(10, header.size());
    set(14, headerSize);
    set(18, size.width());
    set(22, beginsAbove ? -size.height() : size.height());
    set(26, 1 | 32 << 16);
    set(30, compression);
    // Masks for red, green, blue and alpha, in this order, at 54, 58, 62 and 66.
    for (int channel = 0; channel < 4; ++channel)
        set(54 + 4 * channel, QList<quint32>{0xFF0000, 0xFF00, 0xFF, 0xFF000000}.at(channel));
    // The bytes of a pixel are blue, green, red and alpha, so this is full red with alpha 0. Each
    // colour fills half of the rows, which takes an even number of pixels.
    const QByteArray red = QByteArray::fromHex("0000ff00").repeated(size.width() * size.height() / 2);
    const QByteArray green = QByteArray::fromHex("00ff0000").repeated(size.width() * size.height() / 2);
    // Rows are stored from the bottom up, so the lower red ones come first. A negative height says
    // that the top row comes first and turns the order round.
    return header + (beginsAbove ? green + red : red + green);
}

} // namespace

TEST(Picture, AppearsWhenItsFileComesWhateverItsName)
{
    MovedClock clock;
    const QString folder = AppDirInfoExtend::instance().clientData();
    // Percent sign, hash and spaces mean something else in a URL, so the path must be escaped on
    // its way to the image.
    const QString name = folder + "/study/100% #1 a b.png";
    Window window("import learningtools.controls\nPicture { width: 40; height: 40 }");
    window.root().setProperty("file", name);
    EXPECT_EQ(window.colourAt(20, 20), QColor(Qt::white));
    paintPicture(name, Qt::green);
    clock.advance(500);
    EXPECT_EQ(window.colourAt(20, 20), QColor(Qt::green));

    // an earlier file that comes after the next one was asked for stays away
    window.root().setProperty("file", folder + "/late.png");
    // Unlike the image button, a Picture goes blank while its new file is missing.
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
    // Longer than the first two wait by default, but well within the 300 seconds of the third.
    // Their files then come too late, and only the third is shown.
    clock.advance(31'000);
    for (const char *name : {"first", "second", "third"})
        paintPicture(folder + '/' + name + ".png", Qt::green);
    clock.advance(1000);
    EXPECT_EQ(colours(), QList({none, none, green}));
    // Writing the same path again starts a new look at the file, even though the value does not
    // change.
    window.root().setProperty("first", folder + "/first.png"); // once more
    EXPECT_EQ(colours(), QList({green, none, green}));
    // The signal makes pictures that had stopped waiting look again, which brings up the second.
    Q_EMIT FileWatcher::instance().filesCame();
    EXPECT_EQ(colours(), QList({green, green, green}));
}

TEST(Picture, MayBeAnyBitmapWhateverItsName)
{
    MovedClock clock;
    const QString folder = AppDirInfoExtend::instance().clientData();
    QDir().mkpath(folder);
    Window window("import learningtools.controls\nPicture { width: 40; height: 40 }");
    constexpr QSize tall(2, 4);
    QByteArray lying = bitmap(124, 3, tall);
    // The header now claims 5000 by 5000, while the pixels are still those of 2 by 4. Such a file
    // must show nothing at all.
    qToLittleEndian(5000, lying.data() + 18);
    qToLittleEndian(5000, lying.data() + 22);
    const struct {
        const char *what;
        QByteArray data;
        // Colours for a picture that loads; only the last case sets its own, as it has to stay
        // white.
        QColor upper = Qt::green, lower = Qt::red;
    } cases[]{{"plain", bitmap(40, 0, tall)}, {"unknown to the toolkit", bitmap(56, 3, tall)},
        {"transparent", bitmap(108, 3, tall)}, {"transparent, though not by masks", bitmap(124, 0, tall)},
        {"transparent, upper row first", bitmap(124, 3, tall, true)},
        {"shorter than it says", lying, Qt::white, Qt::white}};
    for (const auto &[what, data, upper, lower] : cases) {
        // The data is a bitmap under either ending, so the format must be found from the content
        // and not from the name.
        for (const char *suffix : {".jpg", ".bmp"}) {
            QFile file(folder + '/' + what + suffix);
            ASSERT_TRUE(file.open(QIODevice::WriteOnly) && file.write(data) == data.size());
            file.close();
            window.root().setProperty("file", file.fileName());
            EXPECT_EQ(window.colourAt(20, 5), upper) << what << suffix;
            EXPECT_EQ(window.colourAt(20, 35), lower) << what << suffix;
            QImageReader reader(file.fileName());
            reader.setDecideFormatFromContent(true);
            // The size has to be known from the header before any pixel is read, and must not be
            // reported for the file that is too short.
            EXPECT_EQ(reader.size() == tall, upper == Qt::green) << what << ": quizzes ask for it";
            reader.read();
            EXPECT_FALSE(reader.canRead()) << what << ": as a film it would never end";
        }
    }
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
    // The second file is already there, so it is not a missing file that keeps it away: the loader
    // has handed over its one picture and leaves the target alone from then on.
    window.root().setProperty("path", folder + "/second.png");
    EXPECT_EQ(window.root().property("source").toUrl(), QUrl::fromLocalFile(folder + "/coming.png"));
}
