#include "foundation/Clock.h"

#include <QElapsedTimer>
#include <QHash>
#include <QTimer>

#include <algorithm>

int Clock::Hold::s_count = 0;

namespace
{

class RealClock : public Clock
{
public:
    RealClock() { m_elapsed.start(); }
    QDateTime now() const override { return QDateTime::currentDateTime(); }
    qint64 milliseconds() const override { return m_elapsed.elapsed(); }

protected:
    Timer schedule(int ms, bool repeats, QObject *owner, Call call) override
    {
        const Timer name = ++m_lastName;
        auto *timer = new QTimer(owner);
        timer->setTimerType(Qt::PreciseTimer);
        timer->setSingleShot(!repeats);
        m_timers.insert(name, timer);
        QObject::connect(timer, &QObject::destroyed, [this, name] { m_timers.remove(name); });
        QObject::connect(timer, &QTimer::timeout, owner, [this, name, repeats, call = std::move(call)] {
            const Call kept = call; // the call may cancel its own timer
            if (!repeats)
                forget(name);
            kept();
        });
        timer->start(std::max(ms, 0));
        return name;
    }

    void forget(Timer name) override
    {
        if (QTimer *timer = m_timers.take(name)) {
            timer->stop();
            timer->deleteLater();
        }
    }

private:
    QElapsedTimer m_elapsed;
    Timer m_lastName = 0;
    QHash<Timer, QTimer *> m_timers;
};

Clock *s_replacement = nullptr;

} // namespace

Clock &Clock::instance()
{
    // never destroyed: timers that die at the very end still report to it
    static auto *real = new RealClock;
    return s_replacement ? *s_replacement : *real;
}

void Clock::replace(Clock *clock)
{
    s_replacement = clock;
}

bool Clock::isReplaced()
{
    return s_replacement != nullptr;
}

void Clock::cancel(Timer &timer)
{
    if (const Timer name = std::exchange(timer, 0))
        forget(name);
}
