#pragma once

#include "foundation/Clock.h"
#include "foundation/Storage.h"

#include <QtQml/qqmlregistration.h>

/// A clock with the date and time, and a timer that counts seconds up or down. Each can be left out.
class VariableTimer : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QString clockText READ clockText NOTIFY redrawn)
    Q_PROPERTY(QString timerText READ timerText NOTIFY redrawn)
    Q_PROPERTY(QStringList timerImages READ timerImages NOTIFY redrawn)

public:
    /// Ticks with the seconds of the clock in use, until startTic() sets a beat of its own.
    explicit VariableTimer(QObject *parent = nullptr);

    /// Time and direction of counting stay as they are.
    void startTic(int seconds = 1);
    /// Every second call goes on.
    void timerPause();

    const QString &clockText() const { return m_clockText; }
    /// Empty while images show the timer.
    QString timerText() const { return useTimerImage ? QString() : m_timerText; }
    /// The files of its characters, from left to right.
    QStringList timerImages() const;

    bool useClock = false;
    bool useTimer = true;
    QString clockFormat = "YYYY-MM-DD H:NN:SS"; ///< also A for the half of the day, E for the weekday
    QString timerFormat = "H:NN:SS"; ///< without SS nothing is shown
    int time = 0; ///< of the timer, in seconds
    bool countDown = true; ///< and stops at 0

    bool useTimerImage = false;
    QString imagePath = applicationStorageFolder();
    QStringList digitImageName; ///< from 0 to 9
    QString timerSpliterImage = "colon.png"; ///< for whatever is no digit

Q_SIGNALS:
    void redrawn();

private:
    void poll();
    void beat();
    void tick();
    void redraw();
    QString clock() const;
    QString timer() const;

    qint64 m_notedSecond;
    Clock::Timer m_tick = 0;
    int m_interval = 1;
    bool m_isPaused = false;
    QString m_clockText, m_timerText;
};
