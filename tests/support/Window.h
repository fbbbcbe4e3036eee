#pragma once

#include <QColor>
#include <QQuickItem>
#include <QQuickView>

/// An off-screen window that shows a piece of QML. Pictures of it and presses into it are those of a real one.
/// Whatever the QML engine warns of fails the test, but for broken pictures.
class Window
{
public:
    explicit Window(const QString &qml, const QVariantMap &properties = {});

    QQuickItem &root() { return *m_view.rootObject(); }
    /// By its object name; none when there is none.
    QQuickItem *item(const QString &name);
    bool shows(const QString &name);
    QImage picture();
    QColor colourAt(int x, int y) { return picture().pixelColor(x, y); }
    /// With the button held after a press.
    void hover(int x, int y);
    void press(int x, int y);
    void release(int x, int y);
    void click(int x, int y);
    void wheel(int x, int y);
    void pressIn(const QString &name);
    /// Fingers, numbered from 0.
    void touch(int finger, int x, int y);
    void slide(int finger, int x, int y);
    void lift(int finger, int x, int y);
    /// Presses and releases a key, which writes what stands on it, and each key of a text.
    void key(Qt::Key key, const QString &text = {}, Qt::KeyboardModifiers modifiers = {});
    void type(const QString &text);

private:
    void sendMouse(QEvent::Type type, int x, int y);

    QQuickView m_view;
    bool m_isPressed = false;
};
