#pragma once

#include "foundation/Clock.h"

#include <QDateTime>

/// The system's date texts and its calendar arithmetic, all in local time. In the hour that summer time leaves out it
/// is one hour later: the academy's clock may show it to a learner abroad.
class DateTimeApi
{
public:
    static inline const QString DateTimeFormat = QStringLiteral("yyyy-MM-dd HH:mm:ss");

    static QString toString(const QDateTime &date);
    static QString toDateString(const QDateTime &date);
    static QString toTimeString(const QDateTime &date);
    /// Reads "yyyy-MM-dd HH:mm:ss"; without a time midnight; any other text gives an invalid date.
    static QDateTime toDate(const QString &text);
    /// Adds to one field: "fullYear", "month", "date", "hours", "minutes", "seconds" or "milliseconds". What the field
    /// can't hold carries over, so a month after 31 January is 3 March. Any other unit changes nothing.
    static QDateTime dateAdd(
        const QString &unit = {}, double amount = 0, const QDateTime &date = Clock::instance().now());
};

/// The time from one date to another, negative when the second is earlier.
class TimeSpan
{
public:
    TimeSpan(const QDateTime &from, const QDateTime &to)
        : m_milliseconds(static_cast<double>(from.msecsTo(to)))
    {
    }
    double totalSecond() const { return m_milliseconds / 1000; }
    double totalMinute() const { return totalSecond() / 60; }
    double totalHour() const { return totalMinute() / 60; }
    double totalDay() const { return totalHour() / 24; }

private:
    double m_milliseconds;
};

/// A clock kept in step with the server: its date, plus the whole seconds that have passed here since.
class SyncDate
{
public:
    explicit SyncDate(QDateTime serverDate)
        : m_server(std::move(serverDate))
        , m_local(Clock::instance().now())
    {
    }
    QDateTime current() const;

private:
    QDateTime m_server;
    QDateTime m_local;
};
