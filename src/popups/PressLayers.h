#pragma once

#include "popups/PressLayer.h"

#include <QPointer>
#include <QQuickWindow>

/// The layers of the stage, one over the other. It decides which of them are pressed and which has the keys.
///
/// The second of two quick presses is only for what took the first one. Where that has gone, and where a notice with a
/// button has just closed by itself, the learner can't have meant what he hits.
class PressLayers : public QQuickItem
{
    Q_OBJECT
    QML_ELEMENT

public:
    using QQuickItem::QQuickItem;

    /// How soon the second of two quick presses comes.
    static constexpr int QuickPressMs = 400;

    /// To be called for a new layer.
    Q_INVOKABLE void layerAdded(PressLayer *layer);

protected:
    bool eventFilter(QObject *window, QEvent *event) override;
    void itemChange(ItemChange change, const ItemChangeData &data) override;

private:
    QList<PressLayer *> layers() const; ///< the lowest first
    void keepFocus();
    bool isMeant(QPointF scenePlace) const;

    QPointer<QQuickWindow> m_window;
    QList<QPointer<PressLayer>> m_pressedBeside; ///< until the release
    bool m_endsPresses = false;

    struct Press {
        QPointF scenePlace;
        bool isTaken = false;
        QPointer<QQuickItem> item; ///< that took it; none when it has gone
        qint64 end = 0;
    };
    Press m_lastPress;
    qint64 m_uncovered = -QuickPressMs; ///< when a notice closed by itself
    bool m_isPressing = false; ///< an event is under way
    bool m_isIgnoring = false; ///< until the release
};
