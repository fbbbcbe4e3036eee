#pragma once

#include "whiteboard/DigitalBoard.h"

#include <QImage>
#include <QQuickPaintedItem>

/// Shows a board's drawing and takes the pen. The drawing is kept as one picture as sharp as the screen, so a stroke
/// costs the same however much is there already.
class DrawingSurface : public QQuickPaintedItem
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(DigitalBoard *board READ board WRITE setBoard REQUIRED FINAL)
    /// A press without a stroke goes to the button or tick box beneath it.
    Q_PROPERTY(bool isTransparent MEMBER isTransparent FINAL)

public:
    explicit DrawingSurface(QQuickItem *parent = nullptr);

    DigitalBoard *board() const { return m_board; }
    void setBoard(DigitalBoard *board);
    void paint(QPainter *painter) override;

    bool isTransparent = false;

protected:
    void mousePressEvent(QMouseEvent *event) override { follow(*event); }
    void mouseDoubleClickEvent(QMouseEvent *event) override { follow(*event); }
    void mouseMoveEvent(QMouseEvent *event) override { follow(*event); }
    void mouseReleaseEvent(QMouseEvent *event) override { follow(*event); }
    void mouseUngrabEvent() override { letGo(); }
    void touchEvent(QTouchEvent *event) override { follow(*event); }
    void touchUngrabEvent() override { letGo(); }
    void geometryChange(const QRectF &now, const QRectF &before) override;
    void itemChange(ItemChange change, const ItemChangeData &data) override;

private:
    void follow(const QPointerEvent &event);
    void lift(QPointF point);
    void letGo();
    double sharpness() const;
    void sharpen();
    void redraw();
    void add(const Drawing &piece);
    void showPreview();

    static constexpr int None = -1;

    DigitalBoard *m_board = nullptr;
    QImage m_picture; ///< all but the texts and the preview; none while the board is not shown
    QList<Drawing> m_texts; ///< which lie above it
    QRectF m_previewArea;
    QMetaObject::Connection m_frames;
    int m_finger = None; ///< the one that draws, or the mouse
};
