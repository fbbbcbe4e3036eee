#include "controls/TouchArea.h"

#include "controls/Machine.h"

#include <QCursor>
#include <QGuiApplication>
#include <QStyleHints>

#include <algorithm>

namespace
{

/// A child's finger rests where it presses, and slips. Buttons allow both, and by these also what has a TapHandler.
void allowForFingers()
{
    QStyleHints &hints = *QGuiApplication::styleHints();
    hints.setMousePressAndHoldInterval(3'600'000); // nothing here means a long press
    hints.setStartDragDistance(14); // a little further a list flicks, whatever it says
}
Q_COREAPP_STARTUP_FUNCTION(allowForFingers)

bool has(const QQuickItem &item, QPointF scenePoint)
{
    return item.boundingRect().contains(item.mapFromScene(scenePoint));
}

bool hasButtonAt(const QQuickItem &item, QPointF scenePoint)
{
    if (!item.isVisible())
        return false;
    if (qobject_cast<const TouchArea *>(&item))
        return has(item, scenePoint);
    const QList<QQuickItem *> children = item.childItems();
    return std::any_of(
        children.begin(), children.end(), [&](const QQuickItem *child) { return hasButtonAt(*child, scenePoint); });
}

} // namespace

TouchArea::TouchArea(QQuickItem *parent)
    : QQuickItem(parent)
{
    setAcceptedMouseButtons(Qt::LeftButton);
    setAcceptTouchEvents(true);
    setAcceptHoverEvents(Machine::hasPointer());
    setShowsHand(Machine::hasPointer());
}

bool TouchArea::contains(const QPointF &point) const
{
    if (boundingRect().contains(point))
        return true;
    constexpr double Finger = 44;
    const double x = std::max(0.0, (Finger - width()) / 2);
    const double y = std::max(0.0, (Finger - height()) / 2);
    if (!boundingRect().adjusted(-x, -y, x, y).contains(point))
        return false;
    // a neighbour lies in the same row, or in the next one
    const QPointF scenePoint = mapToScene(point);
    const QQuickItem *place = parentItem();
    while (place && !has(*place, scenePoint))
        place = place->parentItem();
    return !place || !hasButtonAt(*place, scenePoint);
}

void TouchArea::setShowsHand(bool showsHand)
{
    if (showsHand == m_showsHand)
        return;
    m_showsHand = showsHand;
    setCursor(QCursor(showsHand ? Qt::PointingHandCursor : Qt::ArrowCursor));
}

void TouchArea::tap()
{
    logic->press();
    Q_EMIT pressed();
    logic->release();
    Q_EMIT tapped();
}

void TouchArea::hoverEnterEvent(QHoverEvent *)
{
    setIsOver(true);
}

void TouchArea::hoverLeaveEvent(QHoverEvent *)
{
    setIsOver(false);
}

void TouchArea::follow(const QPointerEvent &event)
{
    for (const QEventPoint &point : event.points()) {
        const bool isPress = m_finger == None && point.state() == QEventPoint::Pressed;
        if (!isPress && (point.id() != m_finger || point.state() == QEventPoint::Stationary))
            continue;
        setIsOver(contains(point.position()));
        if (isPress) {
            m_finger = point.id();
            logic->press();
            Q_EMIT pressed();
        } else if (point.state() == QEventPoint::Released) {
            m_finger = None;
            if (m_isOver) {
                logic->release();
                Q_EMIT tapped();
            }
            if (event.device()->type() == QInputDevice::DeviceType::TouchScreen)
                setIsOver(false);
        }
    }
}

void TouchArea::letGo()
{
    if (m_finger == None)
        return;
    m_finger = None;
    setIsOver(false);
}

void TouchArea::setIsOver(bool isOver)
{
    if (isOver == m_isOver)
        return;
    m_isOver = isOver;
    if (isOver) {
        logic->enter();
        Q_EMIT entered();
    } else {
        logic->leave();
        Q_EMIT exited();
    }
}
