#include "popups/HandedKeys.h"

#include <QCoreApplication>
#include <QQuickItem>
#include <QScopedValueRollback>

void HandedKeys::setWindow(QQuickWindow *window)
{
    if (m_window) {
        m_window->removeEventFilter(this);
        m_window->disconnect(this);
    }
    m_window = window;
    if (m_window) {
        m_window->installEventFilter(this);
        connect(m_window, &QQuickWindow::activeFocusItemChanged, this, &HandedKeys::watchFocus);
        watchFocus();
    }
}

void HandedKeys::watchFocus()
{
    if (m_focused)
        m_focused->removeEventFilter(this);
    m_focused = m_window->activeFocusItem();
    if (m_focused)
        m_focused->installEventFilter(this);
}

bool HandedKeys::eventFilter(QObject *, QEvent *event)
{
    if (m_isOnItsWay || (event->type() != QEvent::KeyPress && event->type() != QEvent::KeyRelease))
        return false;
    const QScopedValueRollback isOnItsWay(m_isOnItsWay, true);
    QCoreApplication::sendEvent(m_window, event); // past whatever else filters its events
    return true;
}
