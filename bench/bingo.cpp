/*
 * Measures a frame of the bingo page while everything on it moves, and sets it against plain
 * rectangles and texts in the same places. Pictures of noise are written first, then the page's
 * cards are labelled and marked. Each of the two views is then built by turn, which changes one
 * angle before every frame. Cards, fuse and bar all hang on that angle, so no frame can be left
 * undrawn.
 */
#include "Frames.h"
#include "Timing.h"

#include "foundation/AppDirInfoExtend.h"
#include "foundation/Storage.h"
#include "pages/bingo/VocaGamePage.h"

#include <QDir>
#include <QGuiApplication>
#include <QRandomGenerator>
#include <QTemporaryDir>

namespace
{

/// In place of the academy's pictures. Noise is large enough to be shown.
void makePicture(const QString &name, const QSize &size)
{
    // The fixed seed gives the same noise in every run. In this format a pixel is one 32-bit
    // number, so a row takes exactly as many numbers as the picture is wide.
    QImage picture(size, QImage::Format_ARGB32);
    QRandomGenerator random(1);
    for (int y = 0; y < size.height(); ++y)
        random.fillRange(reinterpret_cast<quint32 *>(picture.scanLine(y)), size.width());
    const QString folder = AppDirInfoExtend::instance().clientData() + "/images/ui/LIVCGA";
    QDir().mkpath(folder);
    if (!picture.save(folder + '/' + name + ".png"))
        qFatal("%s cannot be written", qPrintable(name));
}

/// Microseconds for a frame in which everything has moved on.
double turn(const QByteArray &qml, const QVariantMap &properties)
{
    Frames frames("import learningtools.pages.bingo\nItem { id: root; property real angle; property VocaGamePage page;"
            + qml + '}',
        properties);
    // Steps of 8 degrees come round after 45 frames: 352 is followed by 360 % 360 = 0. The view
    // has drawn itself once before the clock starts, so loading is not in the median.
    int angle = 0;
    return medianMicroseconds(300, [&] {
        frames.root().setProperty("angle", angle = (angle + 8) % 360);
        frames.draw();
    });
}

} // namespace

/// All nine cards turn while the fuse burns, and as many bare texts on bare boxes beside a bar.
int main(int argc, char **argv)
{
    // Qt reads the platform when the application is made, so this has to come before it.
    qputenv("QT_QPA_PLATFORM", "offscreen");
    QQuickWindow::setGraphicsApi(QSGRendererInterface::Software);
    const QGuiApplication application(argc, argv);
    const QTemporaryDir folder;
    applicationStorageSetting.set(folder.filePath("storage"));
    makePicture("box_card", {198, 166});
    makePicture("img_circle1", {198, 166});
    makePicture("img_lft_bgbar", {96, 600});
    makePicture("img_lft_bar", {16, 455});
    makePicture("img_subrb_a1", {76, 81});

    bingo::VocaGamePage page;
    for (bingo::VocaBingoButton *card : page.cards()) {
        card->setLabel("umbrella");
        card->correctCheck(1);
    }
    // Three cards stand in a row: index 5 gives x = 120 + 2 * 216 = 552 and y = 1 * 184. The
    // origin is half of 198 by 166, so a card turns about its own middle.
    const QByteArray place = "x: 120 + index % 3 * 216; y: Math.floor(index / 3) * 184; transform: Rotation {"
                             " axis { x: 0; y: 1; z: 0 } origin { x: 99; y: 83 } angle: root.angle }";
    const double game = turn("BombView { bomb: root.page.timerBomb; burnt: root.angle }"
                             " Repeater { model: 9; BingoCardView { required property int index;"
                             " card: root.page.card(index); "
            + place + "} }",
        {{"page", QVariant::fromValue(&page)}});
    // The bar's y grows as its height shrinks, so its lower end stays at 455 while the angle runs
    // from 0 to 352.
    const double bare = turn("Rectangle { color: \"orange\"; y: root.angle; width: 16; height: 455 - y }"
                             " Repeater { model: 9; Rectangle { required property int index; color: \"lightgrey\";"
                             " radius: 16; width: 198; height: 166; Text { text: \"umbrella\"; font.pixelSize: 36;"
                             " anchors.centerIn: parent } "
            + place + "} }",
        {});
    report("a frame of nine cards that turn", game, bare);
}
