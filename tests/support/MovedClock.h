#pragma once

#include "foundation/Clock.h"

#include <QPointer>

#include <functional>
#include <map>

/// A clock that the test moves. From its creation to its end it is the application's clock.
class MovedClock : public Clock
{
public:
    explicit MovedClock(QDateTime start = QDateTime(QDate(2026, 3, 2), QTime(9, 0)));
    ~MovedClock() override;

    QDateTime now() const override { return m_start.addMSecs(m_moved); }
    qint64 milliseconds() const override { return m_moved; }

    /// Lets this much time pass: every call that falls due is made at its time, in order. Before each step it waits for
    /// what is under way outside (requests, downloads), unless `serverIsSilent`.
    void advance(qint64 ms);
    /// Moves on in frames until the condition holds; false when it does not within the limit.
    bool advanceUntil(const std::function<bool()> &condition, qint64 limitMs = 600'000);

    bool serverIsSilent = false;

protected:
    Timer schedule(int ms, bool repeats, QObject *owner, Call call) override;
    void forget(Timer timer) override;

private:
    struct Entry {
        qint64 due;
        int interval; ///< -1 = once
        QPointer<QObject> owner;
        Call call;
    };
    void settle();

    const QDateTime m_start;
    qint64 m_moved = 0;
    static inline Timer s_lastName = 0; ///< not even the next test's clock gives a name twice
    std::map<Timer, Entry> m_entries;
};

/// Runs the event loop in real time until the condition holds; false after a generous limit.
bool waitUntil(const std::function<bool()> &condition, int limitMs = 60'000);
