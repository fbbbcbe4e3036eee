#pragma once

#include "Timing.h"

#include <QCoreApplication>
#include <QImage>
#include <QMouseEvent>
#include <QQmlComponent>
#include <QQmlEngine>
#include <QQuickItem>
#include <QQuickRenderControl>
#include <QQuickRenderTarget>
#include <QQuickWindow>

#include <memory>

/// Draws frames of a view into a picture, one at a call, with the software renderer.
class Frames
{
public:
    explicit Frames(const QByteArray &qml, const QVariantMap &properties)
        : m_picture(1280, 752, QImage::Format_ARGB32_Premultiplied)
        , m_window(&m_control)
    {
        static QQmlEngine &engine = *new QQmlEngine; // once the application has gone it could not end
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

/// Microseconds for a frame while the list with this name moves by a finger's width, or else the whole view.
inline double scrolling(Frames &frames, const QString &name = {})
{
    auto *list = name.isEmpty() ? nullptr : frames.root().findChild<QQuickItem *>(name);
    double y = 0;
    return medianMicroseconds(300, [&] {
        (list ? list : &frames.root())->setProperty("contentY", y += 12);
        frames.draw();
    });
}
