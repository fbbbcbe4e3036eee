#pragma once

#include "foundation/Clock.h"

#include <QPointer>

#include <map>
#include <optional>

/// The time of what is studied. It stands still while the learner is asked or told something else, and goes on exactly
/// where it stood. Whatever a page times or plays goes by it. Calls that repeat begin their interval anew.
class StudyClock : public QObject, public Clock
{
    Q_OBJECT

public:
    static StudyClock &instance();

    QDateTime now() const override { return Clock::instance().now(); }
    /// Without the time for which it stood.
    qint64 milliseconds() const override;
    bool isStanding() const { return m_standsAt.has_value(); }

    /// While one of these lives, the time stands still.
    class Standstill
    {
    public:
        Standstill() { instance().addStandstill(1); }
        ~Standstill() { instance().addStandstill(-1); }
        Standstill(const Standstill &) = delete;
        Standstill &operator=(const Standstill &) = delete;
    };

Q_SIGNALS:
    void standingChanged();

protected:
    Timer schedule(int ms, bool repeats, QObject *owner, Call call) override;
    void forget(Timer name) override;

private:
    struct Entry {
        int ms;
        bool repeats;
        qint64 due; ///< of one that doesn't repeat
        QPointer<QObject> owner;
        Call call;
        Timer timer = 0; ///< none while the time stands still
    };

    StudyClock() = default;
    void addStandstill(int count);
    void start(Timer name, Entry &entry);

    std::map<Timer, Entry> m_entries;
    Timer m_lastName = 0;
    int m_standstills = 0;
    std::optional<qint64> m_standsAt;
    qint64 m_stood = 0; ///< for how long in all
};
