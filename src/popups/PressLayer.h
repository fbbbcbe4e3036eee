#pragma once

#include "popups/Popup.h"

#include <QPointer>
#include <QQuickItem>

/// One of the layers of the stage, which lie over each other: the screen, or an open pop-up. Where a pop-up above
/// covers it, nothing on it can be pressed. Accepting a press above is not enough: pointer handlers below would get it,
/// too.
class PressLayer : public QQuickItem
{
    Q_OBJECT
    QML_ELEMENT
    /// How many pop-ups lie below what is above this one: 0 for the screen, 1 for the lowest pop-up.
    Q_PROPERTY(int level MEMBER level)
    Q_PROPERTY(Popup *popup READ popup WRITE setPopup NOTIFY popupChanged)

public:
    explicit PressLayer(QQuickItem *parent = nullptr);

    Popup *popup() const { return m_popup; }
    /// Hears of presses beside it, after whatever lies there has had its press and release.
    void setPopup(Popup *popup);

    QRectF clipRect() const override;
    bool contains(const QPointF &point) const override;

    int level = 0;

Q_SIGNALS:
    void popupChanged();

protected:
    bool eventFilter(QObject *window, QEvent *event) override;
    void itemChange(ItemChange change, const ItemChangeData &data) override;

private:
    bool isCoveredAt(QPointF scenePoint) const;

    QPointer<Popup> m_popup;
    QPointer<QQuickWindow> m_window;
    bool m_isCovered = false; ///< where the pointer's current event is
    bool m_isDrawing = false;
    bool m_isPressedBeside = false;
    bool m_hasClosed = false;
};
