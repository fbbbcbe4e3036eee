#pragma once

#include "popups/Popup.h"

#include <QQuickItem>

/// One of the layers of the stage: the screen, or an open pop-up. Where a pop-up above covers it, nothing on it is
/// found. To accept a press above is not enough, because pointer handlers below would get it, too.
class PressLayer : public QQuickItem
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(Popup *popup MEMBER popup NOTIFY popupChanged)

public:
    explicit PressLayer(QQuickItem *parent = nullptr);

    bool isCoveredAt(QPointF point) const;
    /// The toolkit asks for the first when the pointer hovers, and for the second when something is pressed.
    bool contains(const QPointF &point) const override { return !isCoveredAt(point) && QQuickItem::contains(point); }
    QRectF clipRect() const override { return isClosed ? QRectF() : QQuickItem::clipRect(); }

    Popup *popup = nullptr; ///< none is the screen
    bool isClosed = false; ///< to the event that is under way

Q_SIGNALS:
    void popupChanged();
};
