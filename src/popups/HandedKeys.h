#pragma once

#include <QPointer>
#include <QQuickWindow>
#include <QtQml/qqmlregistration.h>

/// While Korean is composed, some input methods hand a key only to the field that has the focus. It then goes the way
/// of all others, so that the page around the field gets what this has no use for.
class HandedKeys : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QQuickWindow *window MEMBER m_window WRITE setWindow REQUIRED FINAL)

public:
    using QObject::QObject;

    void setWindow(QQuickWindow *window);

protected:
    bool eventFilter(QObject *, QEvent *event) override;

private:
    void watchFocus();

    QPointer<QQuickWindow> m_window;
    QPointer<QQuickItem> m_focused;
    bool m_isOnItsWay = false; ///< the key that the window got
};
