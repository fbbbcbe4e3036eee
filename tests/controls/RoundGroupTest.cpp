#include "controls/RoundGroup.h"
#include "foundation/AppDirInfoExtend.h"
#include "foundation/Const.h"
#include "support/MovedClock.h"
#include "support/Pictures.h"
#include "support/Window.h"

#include <gtest/gtest.h>

namespace
{

const QString folder = "/pieces/";

QString piece(const QString &name)
{
    return AppDirInfoExtend::instance().clientData() + folder + name;
}

/// The colours along a line, each with where it ends: "red 20 blue 170".
QString colours(const QImage &picture, QPoint from, QPoint step)
{
    const QMap<QRgb, QString> names{{QColor(Qt::red).rgb(), "red"}, {QColor(Qt::green).rgb(), "green"},
        {QColor(Qt::blue).rgb(), "blue"}, {QColor(Qt::white).rgb(), "white"}};
    QString text;
    int length = 0;
    for (QPoint place = from; picture.rect().contains(place); place += step) {
        ++length;
        const QPoint next = place + step;
        if (!picture.rect().contains(next) || picture.pixel(next) != picture.pixel(place))
            text += names.value(picture.pixel(place), "?") + ' ' + QString::number(length) + ' ';
    }
    return text.trimmed();
}

QImage painted(const RoundRectangleImgPainter &painter, QSize size)
{
    QImage picture(size, QImage::Format_RGB32);
    picture.fill(Qt::white);
    QPainter surface(&picture);
    painter.Paint(size.width(), size.height(), surface);
    return picture;
}

} // namespace

TEST(RoundRectangleImgPainter, FramesAnySizeWithItsPieces)
{
    RoundRectangleImgPainter painter;
    const auto set = [](QString &path, const QString &name, const QColor &colour, QSize size) {
        path = piece(name);
        paintPicture(path, colour, size);
    };
    set(painter.tlImg, "tl.png", Qt::red, {20, 20});
    set(painter.ttImg, "tt.png", Qt::blue, {7, 10});
    set(painter.trImg, "tr.png", Qt::green, {30, 20});
    set(painter.rtImg, "rt.png", Qt::red, {10, 7});
    set(painter.brImg, "br.png", Qt::blue, {20, 25});
    set(painter.btImg, "bt.png", Qt::red, {7, 10});
    set(painter.blImg, "bl.png", Qt::green, {20, 20});
    set(painter.ltImg, "lt.png", Qt::blue, {10, 7});
    bool isLoaded = false;
    painter.imgLoader([&] { isLoaded = true; });
    ASSERT_TRUE(isLoaded);

    const QImage frame = painted(painter, {200, 100});
    EXPECT_EQ(colours(frame, {0, 0}, {1, 0}), "red 20 blue 170 green 200");
    EXPECT_EQ(colours(frame, {199, 0}, {0, 1}), "green 20 red 75 blue 100");
    EXPECT_EQ(colours(frame, {0, 99}, {1, 0}), "green 20 red 180 blue 200");
    EXPECT_EQ(colours(frame, {0, 50}, {1, 0}), "blue 10 white 190 red 200");

    // too small for its corners, it shows a part of each
    EXPECT_EQ(colours(painted(painter, {25, 100}), {0, 0}, {1, 0}), "red 10 green 25");
}

TEST(PartsImageButton, KeepsItsLookUntilAllPiecesOfTheNextAreThere)
{
    Const::machineEnum = MachineEnums::MOBILE;
    MovedClock clock;
    paintPicture(piece("up_left.png"), Qt::red, {10, 20});
    paintPicture(piece("up_center.png"), Qt::blue, {7, 20});
    paintPicture(piece("up_right.png"), Qt::green, {12, 20});
    paintPicture(piece("down_left.png"), Qt::green, {10, 20});
    paintPicture(piece("down_center.png"), Qt::green, {7, 20});
    Window window(R"(
        import learningtools.controls
        PartsImageButton {
            property string folder
            width: 100; height: 40
            leftImage: folder + "up_left.png"; centerImage: folder + "up_center.png"; rightImage: folder + "up_right.png"
            leftDownImage: folder + "down_left.png"
            centerDownImage: folder + "down_center.png"
            rightDownImage: folder + "down_right.png"
        })",
        {{"folder", piece("")}});
    const QString up = "red 10 blue 88 green 100";
    EXPECT_EQ(colours(window.picture(), {0, 10}, {1, 0}), up);
    EXPECT_EQ(colours(window.picture(), {50, 0}, {0, 1}), "blue 20 white 40");

    window.press(50, 10);
    EXPECT_EQ(colours(window.picture(), {0, 10}, {1, 0}), up);
    paintPicture(piece("down_right.png"), Qt::green, {12, 20});
    clock.advance(500);
    EXPECT_EQ(colours(window.picture(), {0, 10}, {1, 0}), "green 100");
    window.release(50, 10);
    EXPECT_EQ(colours(window.picture(), {0, 10}, {1, 0}), up);
}
