#pragma once

#include "foundation/Event.h"
#include "foundation/StudyClock.h"

/// A named timer: each tick reaches the owner's dispatcher as a CustomEvent of type "CustomTimer" with the name under
/// "cmd", so that one handler serves several timers. Not used by the application.
class CustomTimer : public QObject
{
public:
    static inline const EventType<CustomEvent> TICK{QStringLiteral("CustomTimer")};

    /// A repeat count of 0 is endless. Creation does not start it.
    CustomTimer(EventDispatcher *target, QString name, int delay = 1000, int repeatCount = 1);

    void start();
    void stop();
    void reset();
    bool running() const { return m_timer != 0; }

    /// The name that a tick carries.
    static QString nameOf(const CustomEvent &tick);

private:
    void tick();

    QPointer<EventDispatcher> m_target;
    const QString m_name;
    const int m_delay;
    const int m_repeatCount;
    int m_count = 0;
    Clock::Timer m_timer = 0;
};
