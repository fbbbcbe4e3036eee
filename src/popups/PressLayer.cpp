/*
 * Finds out whether a pop-up on a sibling layer further up covers a point.
 */
#include "popups/PressLayer.h"

PressLayer::PressLayer(QQuickItem *parent)
    : QQuickItem(parent)
{
    setClip(true);
    setFlag(ItemIsFocusScope);
}

bool PressLayer::isCoveredAt(QPointF point) const
{
    const QList<QQuickItem *> layers = parentItem() ? parentItem()->childItems() : QList<QQuickItem *>();
    // Stops at this layer, so those below don't count; without a parent nothing covers it.
    for (auto above = layers.rbegin(); above != layers.rend() && *above != this; ++above) {
        const auto *layer = qobject_cast<PressLayer *>(*above);
        if (layer && layer->popup && layer->popup->covers(point))
            return true;
    }
    return false;
}
