#pragma once

#include "whiteboard/Drawing.h"

#include <QObject>
#include <QtQml/qqmlregistration.h>

#include <optional>

/// What is drawn and typed on a board, drawing by drawing, so that it can be taken back and brought again.
class DigitalBoard : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("belongs to its board")
    Q_PROPERTY(QColor color READ color NOTIFY colorChanged FINAL)
    Q_PROPERTY(bool isTyping READ isTyping NOTIFY typingChanged FINAL)
    /// The upper left corner of the text that is being typed.
    Q_PROPERTY(QPointF textPlace READ textPlace NOTIFY typingChanged FINAL)
    /// What stands in its field so far.
    Q_PROPERTY(QString typedText MEMBER typedText FINAL)

public:
    using QObject::QObject;

    DrawingTypeEnum drawingType() const { return m_drawingType; }
    /// Ends what the former tool has begun. A text stays as far as it has been typed.
    void setDrawingType(DrawingTypeEnum type);
    const QColor &color() const { return m_color; }
    void setColor(const QColor &color);
    int thickness() const { return m_thickness; }
    void setThickness(int thickness) { m_thickness = thickness; }

    /// The pen comes down, moves and is lifted. Lines and texts take the place where it came down.
    void press(QPointF point);
    void move(QPointF point);
    void release(QPointF point);
    /// The press was not for the board, or its end will never come: what it has drawn goes.
    void letGo();
    /// Whether the pen has not moved since it came down, and ends nothing that was begun before.
    bool isTap() const { return m_isTap; }

    bool isTyping() const { return m_textPlace.has_value(); }
    QPointF textPlace() const { return m_textPlace.value_or(QPointF()); }
    QString typedText;
    Q_INVOKABLE void commitText();
    Q_INVOKABLE void cancelText() { typeAt({}); }

    void drawClear();
    void drawUndo();
    void drawRedo();

    /// What is shown, the oldest first, with a curve that is still under the pen.
    QList<Drawing> drawings() const;
    /// The shape that follows the pen, or a dot where the next line begins.
    std::optional<Drawing> preview() const;

Q_SIGNALS:
    void colorChanged();
    /// Begun anew, also at another place, or ended.
    void typingChanged();
    void previewChanged();
    /// This has come on top of all else.
    void drawn(const Drawing &piece);
    /// Something has gone, or come back.
    void redrawn();

private:
    void add(const Drawing &drawing);
    void addCorner(QPointF point);
    void addText();
    void keepText();
    void typeAt(std::optional<QPointF> place);
    void endUnfinished();

    DrawingTypeEnum m_drawingType = DrawingTypeEnum::Curve;
    QColor m_color = 0xFFC000;
    int m_thickness = 5;
    QList<Drawing> m_drawings; ///< with those that were taken back
    qsizetype m_nDrawing = 0;
    QPointF m_pressed;
    bool m_isTap = false;
    std::optional<Drawing> m_stroke; ///< under the pen now
    std::optional<QPointF> m_lineStart;
    std::optional<QPointF> m_textPlace;
};
