#include "popups/PressLayer.h"

#include "popups/PopupLayer.h"

#include <QPointerEvent>
#include <QQuickWindow>

#include <algorithm>

PressLayer::PressLayer(QQuickItem *parent)
    : QQuickItem(parent)
{
    // the toolkit looks for what is pressed only within a clip
    setClip(true);
}

void PressLayer::setPopup(Popup *popup)
{
    m_popup = popup;
    connect(popup, &Popup::closed, this, [this] { m_hasClosed = true; });
    Q_EMIT popupChanged();
}

QRectF PressLayer::clipRect() const
{
    return m_isCovered && !m_isDrawing ? QRectF() : QQuickItem::clipRect();
}

bool PressLayer::contains(const QPointF &point) const
{
    return !m_isCovered && QQuickItem::contains(point);
}

bool PressLayer::isCoveredAt(QPointF scenePoint) const
{
    const QPointF point = mapFromScene(scenePoint);
    const QList<Popup *> &popups = PopupLayer::instance().popups();
    return std::any_of(popups.begin() + std::min<qsizetype>(level, popups.size()), popups.end(),
        [point](const Popup *popup) { return popup->covers(point); });
}

bool PressLayer::eventFilter(QObject *, QEvent *event)
{
    if (!event->isPointerEvent())
        return false;
    const auto &points = static_cast<QPointerEvent *>(event)->points();
    m_isCovered = std::any_of(
        points.begin(), points.end(), [this](const QEventPoint &point) { return isCoveredAt(point.scenePosition()); });
    if (!m_popup)
        return false;

    const QEvent::Type type = event->type();
    if (type == QEvent::MouseButtonPress || type == QEvent::TouchBegin) {
        m_isPressedBeside = !m_isCovered && !m_popup->covers(mapFromScene(points.first().scenePosition()));
    } else if (m_isPressedBeside && (type == QEvent::MouseButtonRelease || type == QEvent::TouchEnd)) {
        m_isPressedBeside = false;
        // unless that press has closed it: another opening has another layer
        const auto tell = [this] {
            if (m_popup && !m_hasClosed)
                Q_EMIT m_popup->pressedOutside();
        };
        QMetaObject::invokeMethod(this, tell, Qt::QueuedConnection);
    }
    return false;
}

void PressLayer::itemChange(ItemChange change, const ItemChangeData &data)
{
    if (change == ItemSceneChange) {
        if (m_window) {
            m_window->removeEventFilter(this);
            m_window->disconnect(this);
        }
        m_window = data.window;
        if (m_window) {
            m_window->installEventFilter(this);
            connect(
                m_window, &QQuickWindow::beforeSynchronizing, this, [this] { m_isDrawing = true; },
                Qt::DirectConnection);
            connect(
                m_window, &QQuickWindow::afterSynchronizing, this, [this] { m_isDrawing = false; },
                Qt::DirectConnection);
        }
    }
    QQuickItem::itemChange(change, data);
}
