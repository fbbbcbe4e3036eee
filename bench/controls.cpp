/*
 * Compares the image button with a plain Image and Text in three ways: making a page of 100,
 * scrolling that page, and answering a press. The same QML page takes either button, so only the
 * button differs between a measurement and its bare partner. The press is judged by the colour of
 * a pixel in the drawn frame, not by the state of the button.
 */
#include "Frames.h"
#include "Timing.h"

#include <QGuiApplication>
#include <QTemporaryDir>

namespace
{

constexpr int Runs = 300;

/// A page of 100 buttons.
QByteArray page(const QByteArray &button)
{
    // The button must be one whole QML object, as the three braces after it close the Repeater,
    // the Grid and the Flickable. It finds its pictures through the id view.
    return R"(
        Flickable {
            id: view
            property string folder
            width: 1280; height: 752; contentHeight: grid.height
            Rectangle { anchors.fill: grid }
            Grid { id: grid; columns: 5; spacing: 8; Repeater { model: 100; )"
        + button + "} } }";
}

// The 20 rows are 20 * 44 + 19 * 8 = 1032 high, so the view can move by 280. Here y climbs by 3 to
// 252 and starts again at 0, which keeps it inside the content.
double scrolling(const QByteArray &button, const QVariantMap &properties)
{
    Frames frames(page(button), properties);
    double y = 0;
    return medianMicroseconds(Runs, [&] {
        y = y < 250 ? y + 3 : 0;
        frames.root().setProperty("contentY", y);
        frames.draw();
    });
}

} // namespace

int main(int argc, char **argv)
{
    qputenv("QT_QPA_PLATFORM", "offscreen");
    // This has to be chosen before the first window is made.
    QQuickWindow::setGraphicsApi(QSGRendererInterface::Software);
    const QGuiApplication application(argc, argv);
    const QTemporaryDir folder;
    for (const char *state : {"up", "over", "down", "disabled"}) {
        QImage picture(240, 44, QImage::Format_ARGB32);
        // Only the pressed picture has another colour, which is how the press is seen below. The
        // QByteArray makes this a comparison of text instead of pointers.
        picture.fill(state == QByteArray("down") ? Qt::cyan : Qt::lightGray);
        picture.save(folder.filePath(state) + ".png");
    }
    const QVariantMap properties{{"folder", folder.path() + '/'}};
    const QByteArray button = R"(ImageButtonExLabel {
        width: 240; height: 44
        imageUp: view.folder + "up.png"; imageOver: view.folder + "over.png"; imageDown: view.folder + "down.png"
        imageDisabled: view.folder + "disabled.png"; text: "다시 듣기" })";
    const QByteArray bareButton = R"(Image {
        source: "file:" + view.folder + "up.png"
        Text { text: "다시 듣기"; font { family: "NanumGothic"; bold: true; pixelSize: 18 } anchors.centerIn: parent } })";

    // The temporary view is made, drawn once and destroyed inside the timed call.
    const auto making = [&](const QByteArray &button) {
        return medianMicroseconds(21, [&] { Frames(page(button), properties); });
    };
    report("a new page of 100 buttons", making(button), making(bareButton));
    const double frame = scrolling(button, properties);
    report("a frame of 100 scrolling buttons", frame, scrolling(bareButton, properties));
    std::printf("that is %.0f frames a second\n", 1e6 / frame);

    // The root has the id view and the folder here too, so the same button text works without the
    // page. The button lies at the origin, under the point where Frames sends the mouse and reads
    // the colour.
    Frames frames("Item { id: view; property string folder; width: 1280; height: 752; " + button + "}", properties);
    int late = 0;
    const double press = medianMicroseconds(Runs, [&] {
        const QRgb up = frames.colour();
        frames.sendMouse(QEvent::MouseButtonPress);
        frames.draw();
        // Adds one when the frame after the press still has the colour from before it.
        late += frames.colour() == up;
        frames.sendMouse(QEvent::MouseButtonRelease);
        frames.draw();
    });
    std::printf("press, frame, release, frame             %10.1f us, %d of %d presses not in the next frame\n", press,
        late, Runs);
}
