#include "support/Window.h"

#include <QCoreApplication>
#include <QKeyEvent>
#include <QMouseEvent>
#include <QQmlComponent>
#include <QQmlEngine>
#include <QTest>

#include <gtest/gtest.h>

namespace
{

QPointingDevice *touchScreen()
{
    static QPointingDevice *screen = QTest::createTouchDevice();
    return screen;
}

/// Also what has only a visual parent.
QQuickItem *find(QQuickItem &item, const QString &name)
{
    if (item.objectName() == name)
        return &item;
    for (QQuickItem *child : item.childItems())
        if (QQuickItem *found = find(*child, name))
            return found;
    return nullptr;
}

} // namespace

Window::Window(const QString &qml, const QVariantMap &properties)
{
    QObject::connect(m_view.engine(), &QQmlEngine::warnings, &m_view, [](const QList<QQmlError> &warnings) {
        for (const QQmlError &warning : warnings) {
            const bool isBrokenPicture = warning.description().contains("Error decoding");
            EXPECT_TRUE(isBrokenPicture) << qUtf8Printable(warning.toString());
        }
    });
    m_view.engine()->addImportPath("qrc:/qt/qml");
    m_view.setColor(Qt::white);
    auto *component = new QQmlComponent(m_view.engine(), &m_view);
    component->setData("import QtQuick\n" + qml.toUtf8(), QUrl("test.qml"));
    QObject *root = component->isReady() ? component->createWithInitialProperties(properties) : nullptr;
    if (!root)
        qFatal("%s", qUtf8Printable(component->errorString()));
    m_view.setContent(QUrl("test.qml"), component, root);
    m_view.show();
}

QQuickItem *Window::item(const QString &name)
{
    return find(root(), name);
}

bool Window::shows(const QString &name)
{
    const QQuickItem *found = item(name);
    return found && found->isVisible();
}

QImage Window::picture()
{
    QCoreApplication::processEvents();
    return m_view.grabWindow();
}

void Window::hover(int x, int y)
{
    sendMouse(QEvent::MouseMove, x, y);
}

void Window::press(int x, int y)
{
    sendMouse(QEvent::MouseButtonPress, x, y);
}

void Window::release(int x, int y)
{
    sendMouse(QEvent::MouseButtonRelease, x, y);
}

void Window::click(int x, int y)
{
    press(x, y);
    release(x, y);
}

void Window::wheel(int x, int y)
{
    QWheelEvent event(QPointF(x, y), m_view.mapToGlobal(QPointF(x, y)), {}, {0, 120}, Qt::NoButton, Qt::NoModifier,
        Qt::NoScrollPhase, false);
    QCoreApplication::sendEvent(&m_view, &event);
}

void Window::pressIn(const QString &name)
{
    picture();
    const QQuickItem *found = item(name);
    if (!found)
        qFatal("no %s", qUtf8Printable(name));
    const QPointF middle = found->mapToScene({found->width() / 2, found->height() / 2});
    click(int(middle.x()), int(middle.y()));
    picture();
}

void Window::touch(int finger, int x, int y)
{
    QTest::touchEvent(&m_view, touchScreen()).press(finger, {x, y});
}

void Window::slide(int finger, int x, int y)
{
    QTest::touchEvent(&m_view, touchScreen()).move(finger, {x, y});
}

void Window::lift(int finger, int x, int y)
{
    QTest::touchEvent(&m_view, touchScreen()).release(finger, {x, y});
}

void Window::key(Qt::Key key, const QString &text, Qt::KeyboardModifiers modifiers)
{
    // before that no field has the focus
    m_view.requestActivate();
    EXPECT_TRUE(QTest::qWaitForWindowActive(&m_view));
    const bool writes =
        text.isEmpty() && modifiers == Qt::NoModifier && key >= Qt::Key_Space && key <= Qt::Key_AsciiTilde;
    for (const QEvent::Type type : {QEvent::KeyPress, QEvent::KeyRelease}) {
        QKeyEvent event(type, key, modifiers, writes ? QString(QChar(key).toLower()) : text);
        QCoreApplication::sendEvent(&m_view, &event);
    }
}

void Window::type(const QString &text)
{
    for (const QChar character : text)
        key(Qt::Key(character.toUpper().unicode()), character);
}

void Window::sendMouse(QEvent::Type type, int x, int y)
{
    if (type != QEvent::MouseMove)
        m_isPressed = type == QEvent::MouseButtonPress;
    QMouseEvent event(type, QPointF(x, y), m_view.mapToGlobal(QPointF(x, y)),
        type == QEvent::MouseMove ? Qt::NoButton : Qt::LeftButton, m_isPressed ? Qt::LeftButton : Qt::NoButton,
        Qt::NoModifier);
    QCoreApplication::sendEvent(&m_view, &event);
}
