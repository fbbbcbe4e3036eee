#pragma once

#include "art/Recipe.h"
#include "art/Skin.h"

#include <QImage>
#include <QPainter>

class SymbolStock;

/// Draws one picture from its recipe: tiles with their states, sheets, bubbles, gauges, lettering and symbols, all by
/// the same measures. The things themselves are in PictureParts.cpp.
class PicturePainter
{
public:
    /// What the recipe asks for and can't be drawn is added to its problems.
    static QImage paint(Recipe &recipe, const Skin &skin, const SymbolStock &symbols);

private:
    using Part = void (PicturePainter::*)(const Layer &layer, const QRectF &place);

    struct TileLook {
        QColor face;
        QColor lip;
        QColor content;
        QColor edge; ///< invalid: no outline
        qreal edgeWidth = 1.5;
    };

    PicturePainter(Recipe &recipe, const Skin &skin, const SymbolStock &symbols, QImage *image);

    static Part partNamed(const QString &kind);
    void draw(const Layer &layer);

    void tile(const Layer &layer, const QRectF &place);
    void tick(const Layer &layer, const QRectF &place);
    void sheet(const Layer &layer, const QRectF &place);
    void box(const Layer &layer, const QRectF &place);
    void bubble(const Layer &layer, const QRectF &place);
    void gauge(const Layer &layer, const QRectF &place);
    void dots(const Layer &layer, const QRectF &place);
    void mark(const Layer &layer, const QRectF &place);
    void icon(const Layer &layer, const QRectF &place);
    void symbol(const Layer &layer, const QRectF &place);
    void text(const Layer &layer, const QRectF &place);
    void letters(const Layer &layer, const QRectF &place);
    void waves(const Layer &layer, const QRectF &place);

    TileLook tileLook(const Layer &layer) const;
    TileLook barTileLook() const;
    void tileContent(const Layer &layer, const QRectF &face, const QColor &colour);

    QColor colour(const Layer &layer, const QString &key, const QString &otherwise) const;
    void roundRect(const QRectF &rect, qreal radius, const QColor &fill);
    /// Lies inside the rectangle's edge.
    void outline(const QRectF &rect, qreal radius, const QColor &colour, qreal width);
    void shadow(const QRectF &rect, qreal radius, qreal depth);
    /// Without a width the strokes are as thick as the size needs.
    void drawIcon(const QString &name, const QRectF &place, const QColor &colour, qreal stroke = 0);
    /// Lines of text, their optical middle in the middle of the place.
    void write(const QString &text, const QRectF &place, const QFont &font, const QColor &colour,
        Qt::AlignmentFlag align = Qt::AlignHCenter);

    Recipe &m_recipe;
    const Skin &m_skin;
    const SymbolStock &m_symbols;
    QRectF m_ground; ///< where things are placed: the picture, or the face of the last tile
    QPainter m_painter;
};
