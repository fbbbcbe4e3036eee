#include "Timing.h"

#include <QCoreApplication>
#include <QGuiApplication>
#include <QImage>
#include <QMouseEvent>
#include <QQmlComponent>
#include <QQmlEngine>
#include <QQuickItem>
#include <QQuickRenderControl>
#include <QQuickRenderTarget>
#include <QQuickWindow>
#include <QTemporaryDir>

namespace
{

constexpr int Runs = 300;

/// Draws frames of a view into a picture, one at a call, with the software renderer.
class Frames
{
public:
    explicit Frames(const QByteArray &qml, const QVariantMap &properties)
        : m_picture(1280, 752, QImage::Format_ARGB32_Premultiplied)
        , m_window(&m_control)
    {
        static QQmlEngine engine;
        engine.addImportPath("qrc:/qt/qml");
        QQmlComponent component(&engine);
        component.setData("import QtQuick\nimport learningtools.controls\n" + qml, QUrl("bench.qml"));
        m_root.reset(qobject_cast<QQuickItem *>(component.createWithInitialProperties(properties)));
        if (!m_root)
            qFatal("%s", qUtf8Printable(component.errorString()));
        m_root->setParentItem(m_window.contentItem());
        m_window.setGeometry(m_picture.rect());
        m_window.setRenderTarget(QQuickRenderTarget::fromPaintDevice(&m_picture));
        draw();
    }

    QQuickItem &root() { return *m_root; }
    QRgb colour() const { return m_picture.pixel(20, 20); }

    void draw()
    {
        m_control.polishItems();
        m_control.beginFrame();
        m_control.sync();
        m_control.render();
        m_control.endFrame();
    }
    void sendMouse(QEvent::Type type)
    {
        const auto buttons = type == QEvent::MouseButtonPress ? Qt::LeftButton : Qt::NoButton;
        QMouseEvent event(type, QPointF(20, 20), QPointF(20, 20), Qt::LeftButton, buttons, Qt::NoModifier);
        QCoreApplication::sendEvent(&m_window, &event);
    }

private:
    QQuickRenderControl m_control;
    QImage m_picture;
    QQuickWindow m_window;
    std::unique_ptr<QQuickItem> m_root;
};

/// A page of 100 buttons.
QByteArray page(const QByteArray &button)
{
    return R"(
        Flickable {
            id: view
            property string folder
            width: 1280; height: 752; contentHeight: grid.height
            Rectangle { anchors.fill: grid }
            Grid { id: grid; columns: 5; spacing: 8; Repeater { model: 100; )"
        + button + "} } }";
}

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
    QQuickWindow::setGraphicsApi(QSGRendererInterface::Software);
    const QGuiApplication application(argc, argv);
    const QTemporaryDir folder;
    for (const char *state : {"up", "over", "down", "disabled"}) {
        QImage picture(240, 44, QImage::Format_ARGB32);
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

    const auto making = [&](const QByteArray &button) {
        return medianMicroseconds(21, [&] { Frames(page(button), properties); });
    };
    report("a new page of 100 buttons", making(button), making(bareButton));
    const double frame = scrolling(button, properties);
    report("a frame of 100 scrolling buttons", frame, scrolling(bareButton, properties));
    std::printf("that is %.0f frames a second\n", 1e6 / frame);

    Frames frames("Item { id: view; property string folder; width: 1280; height: 752; " + button + "}", properties);
    int late = 0;
    const double press = medianMicroseconds(Runs, [&] {
        const QRgb up = frames.colour();
        frames.sendMouse(QEvent::MouseButtonPress);
        frames.draw();
        late += frames.colour() == up;
        frames.sendMouse(QEvent::MouseButtonRelease);
        frames.draw();
    });
    std::printf("press, frame, release, frame             %10.1f us, %d of %d presses not in the next frame\n", press,
        late, Runs);
}
