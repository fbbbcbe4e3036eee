#pragma once

#include "media/SoundSource.h"

#include <QObject>

#include <functional>

/// Where the mixer's sound goes, and what makes its time pass.
class SoundOutput : public QObject
{
    Q_OBJECT

public:
    /// Has the mixer let frames pass, and fill `out` with them unless it is null. When the last of them is handed over,
    /// `unheard` frames are still to be heard, they included.
    using Render = std::function<void(qint64 count, Frame *out, qint64 unheard)>;

    explicit SoundOutput(Render render)
        : m_render(std::move(render))
    {
    }

    /// Called before the mixer is asked for a position or changed.
    virtual void catchUp() { }
    /// Tells after how many frames the next sound is over; -1 when none plays.
    virtual void expectEnd(qint64) { }
    /// Waits until it is open or lost, but no longer than this.
    virtual void awaitOpen(int) const { }

Q_SIGNALS:
    /// It does not open, has gone or takes no more sound.
    void lost();

protected:
    const Render m_render;
};
