#pragma once

#include "controls/ImageButtonExLabelLogic.h"

#include <QQuickItem>

/// Fills a button, takes its touches and moves its state. It reaches beyond a small button, because a finger needs more
/// room, but not into the place of another one. Two fingers can press two buttons, and each of some quick taps counts.
class TouchArea : public QQuickItem
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(ImageButtonExLabelLogic *logic MEMBER logic REQUIRED)
    Q_PROPERTY(bool showsHand MEMBER m_showsHand WRITE setShowsHand)

public:
    explicit TouchArea(QQuickItem *parent = nullptr);

    bool contains(const QPointF &point) const override;
    /// Whether the pointer becomes a hand over it, as it does by itself.
    void setShowsHand(bool showsHand);
    /// A press and its release, for whoever lies over the button and takes them in its place.
    void tap();

    ImageButtonExLabelLogic *logic = nullptr;

Q_SIGNALS:
    void pressed();
    /// Released where it was pressed.
    void tapped();
    void entered();
    void exited();

protected:
    void mousePressEvent(QMouseEvent *event) override { follow(*event); }
    void mouseMoveEvent(QMouseEvent *event) override { follow(*event); }
    void mouseReleaseEvent(QMouseEvent *event) override { follow(*event); }
    void mouseUngrabEvent() override { letGo(); }
    void touchEvent(QTouchEvent *event) override { follow(*event); }
    void touchUngrabEvent() override { letGo(); }
    void hoverEnterEvent(QHoverEvent *event) override;
    void hoverLeaveEvent(QHoverEvent *event) override;

private:
    void follow(const QPointerEvent &event);
    void letGo();
    void setIsOver(bool isOver);

    static constexpr int None = -1;

    int m_finger = None; ///< the one that presses, or the mouse
    bool m_isOver = false;
    bool m_showsHand = false;
};
