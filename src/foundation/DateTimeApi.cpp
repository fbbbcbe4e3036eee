#include "foundation/DateTimeApi.h"

#include <QRegularExpression>

#include <cmath>

QString DateTimeApi::toString(const QDateTime &date)
{
    return toDateString(date) + u' ' + toTimeString(date);
}

QString DateTimeApi::toDateString(const QDateTime &date)
{
    return date.date().toString(QStringLiteral("yyyy-MM-dd"));
}

QString DateTimeApi::toTimeString(const QDateTime &date)
{
    return date.time().toString(QStringLiteral("HH:mm:ss"));
}

QDateTime DateTimeApi::toDate(const QString &text)
{
    static const QRegularExpression form(
        QStringLiteral("^\\s*(\\d{4})[-/](\\d{1,2})[-/](\\d{1,2})(?:\\s+(\\d{1,2}):(\\d{1,2}):(\\d{1,2}))?\\s*$"));
    const auto match = form.match(text);
    const auto field = [&match](int index) { return match.captured(index).toInt(); };
    const QDate day(field(1), field(2), field(3));
    const QTime time(field(4), field(5), field(6));
    return match.hasMatch() && day.isValid() && time.isValid() ? QDateTime(day, time) : QDateTime();
}

QDateTime DateTimeApi::dateAdd(const QString &unit, double amount, const QDateTime &date)
{
    if (!date.isValid() || !std::isfinite(amount))
        return date;
    const auto whole = static_cast<qint64>(amount);
    // calendar fields, free of daylight saving
    const QDateTime fields(date.date(), date.time(), Qt::UTC);
    const auto inMonth = [&fields](qint64 month) {
        const qint64 year = month >= 0 ? month / 12 : (month - 11) / 12;
        const QDate first(static_cast<int>(year), static_cast<int>(month - year * 12) + 1, 1);
        return QDateTime(first.addDays(fields.date().day() - 1), fields.time(), Qt::UTC);
    };
    const qint64 month = fields.date().year() * 12 + fields.date().month() - 1;

    QDateTime result = fields;
    if (unit == QStringLiteral("fullYear"))
        result = inMonth(month + whole * 12);
    else if (unit == QStringLiteral("month"))
        result = inMonth(month + whole);
    else if (unit == QStringLiteral("date"))
        result = fields.addDays(whole);
    else if (unit == QStringLiteral("hours"))
        result = fields.addSecs(whole * 3600);
    else if (unit == QStringLiteral("minutes"))
        result = fields.addSecs(whole * 60);
    else if (unit == QStringLiteral("seconds"))
        result = fields.addSecs(whole);
    else if (unit == QStringLiteral("milliseconds"))
        result = fields.addMSecs(whole);
    return QDateTime(result.date(), result.time());
}

QDateTime SyncDate::current() const
{
    const double elapsed = TimeSpan(m_local, Clock::instance().now()).totalSecond();
    return DateTimeApi::dateAdd(QStringLiteral("seconds"), elapsed, m_server);
}
