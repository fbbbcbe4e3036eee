#pragma once

#include "controls/RoundRectangleImgPainter.h"

#include <QPointer>
#include <QQuickPaintedItem>

/// A container whose painter frames it at its own size.
class RoundGroup : public QQuickPaintedItem
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(RoundRectangleImgPainter *roundPainter READ roundPainter WRITE setRoundPainter)

public:
    using QQuickPaintedItem::QQuickPaintedItem;

    RoundRectangleImgPainter *roundPainter() const { return m_painter; }
    /// Also repaints for a painter that it has already: that one may have new pieces.
    void setRoundPainter(RoundRectangleImgPainter *painter);
    void paint(QPainter *surface) override;

private:
    QPointer<RoundRectangleImgPainter> m_painter;
};
