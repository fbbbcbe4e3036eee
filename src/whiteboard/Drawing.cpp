/*
 * Paints one drawing and tells which rectangle its paint can touch, so that a caller can repaint
 * just that part. Both work from the same points, thickness and text font, so a change in how a
 * type is painted has to be matched in the area. Painting needs at least one point.
 */
#include "whiteboard/Drawing.h"

#include "controls/Look.h"

#include <QFontMetricsF>
#include <QPainter>

namespace
{

QFont textFont()
{
    QFont font(Look::fontFamily());
    font.setPixelSize(Drawing::TextSize);
    return font;
}

} // namespace

void Drawing::draw(QPainter &painter) const
{
    painter.setRenderHint(QPainter::Antialiasing);
    painter.setPen(QPen(color, thickness, Qt::SolidLine, Qt::RoundCap, Qt::RoundJoin));
    const QRectF box = QRectF(points.first(), points.last()).normalized();
    switch (type) {
    case DrawingTypeEnum::Typing:
        painter.setFont(textFont());
        // Text is placed by its baseline, while the point is its upper left corner, so the ascent
        // is added.
        painter.drawText(points.first() + QPointF(0, QFontMetricsF(textFont()).ascent()), text);
        break;
    case DrawingTypeEnum::Rectangle:
        painter.drawRect(box);
        break;
    case DrawingTypeEnum::RoundRect:
        painter.drawRoundedRect(box, 0.05 * box.width(), 0.05 * box.height());
        break;
    case DrawingTypeEnum::Ellipse:
        painter.drawEllipse(box);
        break;
    case DrawingTypeEnum::Line:
    case DrawingTypeEnum::Polygon:
        painter.drawLine(points.first(), points.last());
        break;
    case DrawingTypeEnum::Curve:
        // piece by piece, as it came from the pen, so that drawing it again changes nothing
        painter.drawPoint(points.first());
        for (int i = 1; i < points.size(); ++i)
            painter.drawLine(points.at(i - 1), points.at(i));
        break;
    }
}

QRectF Drawing::area() const
{
    const bool isText = type == DrawingTypeEnum::Typing;
    // Half the pen lies outside the points, and one unit more leaves room for smoothing: thickness
    // 5 gives 3.5. Text gets 32 / 4 = 8.
    const double edge = isText ? TextSize / 4.0 : thickness / 2.0 + 1;
    const QRectF inside =
        isText ? QRectF(points.first(), QFontMetricsF(textFont()).size(0, text)) : points.boundingRect();
    return inside.adjusted(-edge, -edge, edge, edge);
}
