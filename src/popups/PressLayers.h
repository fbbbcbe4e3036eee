#pragma once

#include "popups/PressLayer.h"

#include <QPointer>
#include <QQuickWindow>

/// The layers of the stage, one over the other. It decides which of them are pressed and which has the keys.
class PressLayers : public QQuickItem
{
    Q_OBJECT
    QML_ELEMENT

public:
    using QQuickItem::QQuickItem;

    /// To be called for a new layer.
    Q_INVOKABLE void layerAdded(PressLayer *layer);

protected:
    bool eventFilter(QObject *window, QEvent *event) override;
    void itemChange(ItemChange change, const ItemChangeData &data) override;

private:
    QList<PressLayer *> layers() const; ///< the lowest first
    void keepFocus();

    QPointer<QQuickWindow> m_window;
    QList<QPointer<PressLayer>> m_pressedBeside; ///< until the release
    bool m_endsPresses = false;
};
