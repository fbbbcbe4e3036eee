#include "popups/LastPress.h"

#include "foundation/Clock.h"

#include <QLineF>

namespace
{

constexpr double Finger = 44;

/// The innermost item that follows the finger, itself or by a pointer handler.
QQuickItem *itemOf(const QPointerEvent &event, const QEventPoint &point)
{
    QQuickItem *innermost = nullptr;
    QList<QPointer<QObject>> grabbers = event.passiveGrabbers(point);
    grabbers.append(event.exclusiveGrabber(point));
    for (QObject *grabber : grabbers) {
        if (grabber && LastPress::onlyWatches(*grabber))
            continue;
        while (grabber && !qobject_cast<QQuickItem *>(grabber))
            grabber = grabber->parent();
        auto *item = qobject_cast<QQuickItem *>(grabber);
        if (item && (!innermost || innermost->isAncestorOf(item)))
            innermost = item;
    }
    return innermost;
}

/// Whether the learner has pushed a list that the item is in. It may still glide.
bool isPushed(const QQuickItem *item)
{
    while (item && !item->property("moving").toBool())
        item = item->parentItem();
    return item;
}

} // namespace

void LastPress::questionCame()
{
    s_question = Clock::instance().milliseconds();
}

bool LastPress::isQuestionNew()
{
    return Clock::instance().milliseconds() - s_question < QuickPressMs;
}

bool LastPress::onlyWatches(const QObject &handler)
{
    return handler.inherits("QQuickHoverHandler") || handler.inherits("QQuickPointHandler");
}

void LastPress::follow(const QPointerEvent &event, const QEventPoint &point, QQuickItem *onlyItem)
{
    const bool isPress = point.state() == QEventPoint::Pressed;
    if (isPress || point.state() == QEventPoint::Released)
        m_end = Clock::instance().milliseconds();
    if (!isPress) {
        if (m_item && isPushed(*m_item))
            m_item.reset(); // that was no tap, and the next push is no second one
        return;
    }
    m_scenePlace = point.scenePosition();
    m_item.reset();
    if (QQuickItem *item = onlyItem ? onlyItem : itemOf(event, point))
        m_item = item;
}

bool LastPress::isSecond(QPointF scenePlace) const
{
    return m_item && Clock::instance().milliseconds() - m_end < QuickPressMs
        && QLineF(scenePlace, m_scenePlace).length() < Finger;
}

bool LastPress::allows(QPointF scenePlace) const
{
    if (!isSecond(scenePlace))
        return true;
    const QQuickItem *item = *m_item;
    return item && item->isVisible() && item->contains(item->mapFromScene(m_scenePlace));
}
