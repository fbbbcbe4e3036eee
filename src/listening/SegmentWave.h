/*
 * Shows the path of a SegmentRepeater as an item. Each waveChanged asks for an update, and paint
 * then takes the path as it is at that time, so no copy is kept here. setRepeater must come before
 * the first paint, which reads through the pointer.
 */
#pragma once

#include "listening/SegmentRepeater.h"

#include <QPainter>
#include <QQuickPaintedItem>

/// Draws the wave of a repeater.
class SegmentWave : public QQuickPaintedItem
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(SegmentRepeater *repeater READ repeater WRITE setRepeater REQUIRED FINAL)

public:
    explicit SegmentWave(QQuickItem *parent = nullptr)
        : QQuickPaintedItem(parent)
    {
        setAntialiasing(true);
        // The path is in pixels of this size, and paint doesn't scale it.
        setImplicitSize(SegmentRepeater::CANVAS_WIDTH, SegmentRepeater::CANVAS_HEIGHT);
    }

    SegmentRepeater *repeater() const { return m_repeater; }
    void setRepeater(SegmentRepeater *repeater)
    {
        m_repeater = repeater;
        connect(repeater, &SegmentRepeater::waveChanged, this, [this] { update(); });
    }
    /// Any pen but a cosmetic one takes seconds for a minute of sound.
    void paint(QPainter *painter) override
    {
        QPen pen(QColor("#B1E4FF"), 1);
        pen.setCosmetic(true);
        painter->setPen(pen);
        painter->drawPath(m_repeater->wave());
    }

private:
    SegmentRepeater *m_repeater = nullptr;
};
