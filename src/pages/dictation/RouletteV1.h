#pragma once

#include "foundation/StudyClock.h"

#include <QObject>
#include <QtQml/qqmlregistration.h>

namespace dictation
{

/// A wheel with a sector for each ratio. It spins until the learner stops it, or comes to rest by itself.
class RouletteV1 : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("DCConfig has it")
    /// Of the wheel, in degrees; it grows from turn to turn.
    Q_PROPERTY(double rotation MEMBER m_rotation NOTIFY turned FINAL)
    Q_PROPERTY(bool isSpinning READ isSpinning NOTIFY spinningChanged FINAL)

public:
    /// Begins anew if the wheel still turns.
    void rouletteSpin();
    /// The learner's press.
    Q_INVOKABLE void stop();
    /// The wheel stands still as at the beginning, and is silent.
    void reset();

    /// It can be stopped.
    bool isSpinning() const { return m_isSpinning; }
    double rotation() const { return m_rotation; }
    /// Which ratio lies under the pointer when the wheel has turned so far.
    static int ratioIndexAt(double rotation);

Q_SIGNALS:
    void turned();
    void spinningChanged();
    void rouletteStop(int ratioIndex);

private:
    void setSpinning(bool isSpinning);
    void turnOn(double degrees, int ms);

    double m_rotation = 0;
    bool m_isSpinning = false;
    Clock::Timer m_frames = 0;
};

} // namespace dictation
