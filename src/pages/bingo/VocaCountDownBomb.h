#pragma once

#include "foundation/StudyClock.h"

#include <QtQml/qqmlregistration.h>

namespace bingo
{

/// A bomb with a burning fuse: the time that is left for a word that was heard for the last time. It ticks, and looks
/// more worried with every fifth of the fuse.
class VocaCountDownBomb : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("belongs to the game")
    /// How much of the fuse has gone.
    Q_PROPERTY(int burnt READ burnt NOTIFY ticked FINAL)
    /// The name of the bomb's picture.
    Q_PROPERTY(QString stateIcon READ stateIcon NOTIFY ticked FINAL)
    Q_PROPERTY(bool timerPlaying READ timerPlaying NOTIFY ticked FINAL)
    Q_PROPERTY(int callTime MEMBER CallTime CONSTANT FINAL)

public:
    VocaCountDownBomb();

    void start();
    /// The fuse stops where it is.
    void pause();
    /// Goes on in silence; one that doesn't burn stays as it is.
    void resume();
    /// The fuse is whole again.
    void stop();
    /// It burns, or will when it is resumed.
    bool timerPlaying() const { return m_ticks > 0; }

    int burnt() const { return m_ticks * TimerSpeed; }
    QString stateIcon() const { return QStringLiteral("img_subrb_a%1.png").arg(1 + m_ticks / StepTicks); }

Q_SIGNALS:
    void ticked();
    void endCountDown();

private:
    static constexpr int CallTime = 50;
    static constexpr int TimerSpeed = 7;
    static constexpr int StepTicks = 13;
    static constexpr int TimeLimit = 5; ///< steps

    void tick();

    int m_ticks = 0;
    Clock::Timer m_timer = 0;
};

} // namespace bingo
