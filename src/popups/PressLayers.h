#pragma once

#include "popups/LastPress.h"
#include "popups/LastSyllable.h"
#include "popups/PressLayer.h"

#include <QPointer>
#include <QQuickWindow>

/// The layers of the stage, one over the other. It decides which of them are pressed and which has the keys.
/// None gets a press or key that can't have been meant for it.
class PressLayers : public QQuickItem
{
    Q_OBJECT
    QML_ELEMENT
    /// Until the finger is lifted.
    Q_PROPERTY(bool isTouched MEMBER m_isTouched NOTIFY touched FINAL)

public:
    using QQuickItem::QQuickItem;

    /// To be called for a new layer.
    Q_INVOKABLE void layerAdded(PressLayer *layer);

Q_SIGNALS:
    void touched();

protected:
    bool eventFilter(QObject *window, QEvent *event) override;
    void itemChange(ItemChange change, const ItemChangeData &data) override;

private:
    QList<PressLayer *> layers() const; ///< the lowest first
    void keepFocus();
    void setTouched(bool isTouched);
    bool isMeant(QPointF scenePlace) const;
    bool isMeant(const QKeyEvent &key) const;
    PressLayer *takerOf(QPointF scenePlace) const;

    QPointer<QQuickWindow> m_window;
    QList<QPointer<PressLayer>> m_pressedBeside; ///< until the release
    bool m_endsPresses = false;
    QPointer<PressLayer> m_taker; ///< of the press that is under way, when it reaches nothing else
    LastPress m_lastPress;
    LastSyllable m_lastSyllable;
    qint64 m_uncovered = -LastPress::QuickPressMs; ///< when a notice closed by itself
    bool m_isTouched = false;
    bool m_isPressing = false; ///< an event is under way
    bool m_isIgnoring = false; ///< until the release
    int m_ignoredKey = 0; ///< until its release
};
