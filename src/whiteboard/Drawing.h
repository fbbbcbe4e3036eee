#pragma once

#include <QColor>
#include <QPolygonF>

class QPainter;

/// What a board draws with.
enum class DrawingTypeEnum { Typing, Line, Rectangle, RoundRect, Polygon, Ellipse, Curve };

/// One thing on a board, in the board's units. A chain of lines is several.
struct Drawing {
    void draw(QPainter &painter) const;
    /// Where it leaves its mark.
    QRectF area() const;

    static constexpr int TextSize = 32;

    DrawingTypeEnum type;
    QColor color;
    int thickness;
    QPolygonF points; ///< the way of a curve, both ends of a line, two corners of a shape, the upper left one of a text
    QString text = {};
};
