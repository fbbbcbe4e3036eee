/*
 * Turns presses of the pen and typed text into a list of drawings, of which the first m_nDrawing
 * are shown and the rest wait for a redo. Curves and shapes grow in m_stroke from press to
 * release, while lines and texts take their place at release. Finished ones go through add().
 * drawn() reports a new piece, redrawn() that drawings() has to be read again.
 */
#include "whiteboard/DigitalBoard.h"

#include <QLineF>

#include <utility>

using enum DrawingTypeEnum;

namespace
{

constexpr double FingerSlip = 8;

} // namespace

void DigitalBoard::setDrawingType(DrawingTypeEnum type)
{
    // Must come before endUnfinished(), which clears the typed text.
    keepText();
    endUnfinished();
    m_drawingType = type;
}

void DigitalBoard::setColor(const QColor &color)
{
    m_color = color;
    Q_EMIT colorChanged();
    Q_EMIT previewChanged();
}

void DigitalBoard::press(QPointF point)
{
    m_pressed = point;
    m_isTap = !m_lineStart;
    if (m_drawingType != Typing && m_drawingType != Line && m_drawingType != Polygon)
        m_stroke = Drawing{m_drawingType, m_color, m_thickness, {point}};
    if (m_drawingType == Curve)
        Q_EMIT drawn(*m_stroke);
}

void DigitalBoard::move(QPointF point)
{
    // Once false it stays so, even if the pen returns to where it came down.
    m_isTap = m_isTap && QLineF(m_pressed, point).length() < FingerSlip;
    if (!m_stroke)
        return;
    if (m_stroke->type == Curve) {
        // Only the new segment is sent; the whole curve goes into the list at release.
        Q_EMIT drawn({Line, m_stroke->color, m_stroke->thickness, {m_stroke->points.last(), point}});
        m_stroke->points.append(point);
    } else {
        m_stroke->points = {m_pressed, point};
        Q_EMIT previewChanged();
    }
}

void DigitalBoard::release(QPointF point)
{
    if (m_drawingType == Typing) {
        // The former text is kept at its own place before typeAt() empties it and moves on.
        keepText();
        typeAt(m_pressed);
    } else if (m_drawingType == Line || m_drawingType == Polygon) {
        addCorner(m_pressed);
    } else if (std::optional<Drawing> stroke = std::exchange(m_stroke, {})) {
        if (stroke->type != Curve)
            stroke->points = {m_pressed, point};
        add(*stroke);
        Q_EMIT previewChanged();
    }
}

void DigitalBoard::letGo()
{
    if (!std::exchange(m_stroke, {}))
        return;
    Q_EMIT previewChanged();
    // The pieces of a curve were already sent, so all must be drawn again without them.
    Q_EMIT redrawn();
}

void DigitalBoard::addCorner(QPointF point)
{
    if (m_lineStart)
        add({Line, m_color, m_thickness, {*m_lineStart, point}});
    else
        m_drawings.resize(m_nDrawing);
    // A line ends with its second corner; a polygon goes on from it, so corners A, B and C give AB
    // and BC.
    if (m_lineStart && m_drawingType == Line)
        m_lineStart.reset();
    else
        m_lineStart = point;
    Q_EMIT previewChanged();
}

void DigitalBoard::commitText()
{
    if (!isTyping())
        return;
    addText();
    cancelText();
}

void DigitalBoard::addText()
{
    add({Typing, m_color, m_thickness, {textPlace()}, typedText});
}

/// For a tutor who goes on without Enter. A blank would be a drawing that nobody sees.
void DigitalBoard::keepText()
{
    if (!typedText.trimmed().isEmpty())
        addText();
}

void DigitalBoard::typeAt(std::optional<QPointF> place)
{
    typedText.clear();
    m_textPlace = place;
    Q_EMIT typingChanged();
}

void DigitalBoard::add(const Drawing &drawing)
{
    // Drops what was taken back: with 5 drawings and 3 shown, the list is cut to 3, and the new
    // one is the fourth.
    m_drawings.resize(m_nDrawing++);
    m_drawings.append(drawing);
    if (drawing.type != Curve) // it has been drawn while it came
        Q_EMIT drawn(drawing);
}

void DigitalBoard::drawClear()
{
    endUnfinished();
    m_drawings.clear();
    m_nDrawing = 0;
    Q_EMIT redrawn();
}

void DigitalBoard::drawUndo()
{
    if (std::exchange(m_lineStart, {}))
        Q_EMIT previewChanged();
    if (m_nDrawing == 0)
        return;
    --m_nDrawing;
    Q_EMIT redrawn();
}

void DigitalBoard::drawRedo()
{
    if (m_nDrawing == m_drawings.size())
        return;
    ++m_nDrawing;
    Q_EMIT redrawn();
}

QList<Drawing> DigitalBoard::drawings() const
{
    QList<Drawing> shown = m_drawings.first(m_nDrawing);
    if (m_stroke && m_stroke->type == Curve)
        shown.append(*m_stroke);
    return shown;
}

std::optional<Drawing> DigitalBoard::preview() const
{
    constexpr int Wider = 4;
    if (m_lineStart)
        return Drawing{Curve, m_color, m_thickness + Wider, {*m_lineStart}};
    return m_stroke && m_stroke->type != Curve ? m_stroke : std::nullopt;
}

void DigitalBoard::endUnfinished()
{
    letGo();
    m_lineStart.reset();
    Q_EMIT previewChanged();
    cancelText();
}
