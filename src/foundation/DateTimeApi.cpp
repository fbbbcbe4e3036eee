/*
 * Writes and reads the date texts and does calendar arithmetic on local dates. Reading tries the
 * fixed 19-character form first and a regular expression after it. Arithmetic takes the date's
 * fields into UTC, where no hour is missing or doubled, and localTime() brings the result back.
 * SyncDate builds on this by adding the locally elapsed seconds to the server's date.
 */
#include "foundation/DateTimeApi.h"

#include <QRegularExpression>

#include <cmath>

namespace
{

/// Unless the time zone is named, the C library looks at its file again for every single date, which takes several
/// times as long as all the rest of reading one.
[[maybe_unused]] const bool timeZoneNamed =
    qEnvironmentVariableIsSet("TZ") || qputenv("TZ", QByteArrayLiteral(":/etc/localtime"));

// An invalid result for a valid day and time means that the clock skips this hour. Adding the hour
// in UTC also carries over midnight: a skipped 02:30 becomes 03:30, a skipped 23:30 becomes 00:30
// on the next day.
QDateTime localTime(const QDate &day, const QTime &time)
{
    const QDateTime date(day, time);
    if (date.isValid())
        return date;
    const QDateTime later = QDateTime(day, time, Qt::UTC).addSecs(3600);
    return {later.date(), later.time()};
}

/// Reads what toString() writes, several times faster than the general form: results hold many dates.
QDateTime fromWrittenForm(QStringView text)
{
    // The length is tested first, because at() and sliced() below need all 19 characters to be
    // there.
    if (text.size() != 19 || text.at(4) != u'-' || text.at(7) != u'-' || text.at(10) != u' ' || text.at(13) != u':'
        || text.at(16) != u':')
        return {};
    const auto number = [text](int start, int length) {
        int number = 0;
        for (const QChar digit : text.sliced(start, length))
            number = digit >= u'0' && digit <= u'9' ? number * 10 + digit.unicode() - u'0' : -100'000;
        return number;
    };
    const QDate day(number(0, 4), number(5, 2), number(8, 2));
    const QTime time(number(11, 2), number(14, 2), number(17, 2));
    return day.isValid() && time.isValid() ? localTime(day, time) : QDateTime();
}

/// Numbers with leading zeros; messages write many dates, and Qt's own formatting takes ten times as long.
QString digits(std::initializer_list<std::pair<int, int>> numbersAndWidths, QChar separator)
{
    QString text;
    for (auto [number, width] : numbersAndWidths) {
        if (!text.isEmpty())
            text += separator;
        const auto start = text.size();
        text.resize(start + width);
        // Digits go in from the right and zeros fill the rest, so 7 in width 2 becomes "07". The
        // width is fixed: 12345 in width 4 would lose its first digit.
        for (auto i = start + width - 1; i >= start; --i, number /= 10)
            text[i] = QChar(u'0' + number % 10);
    }
    return text;
}

} // namespace

QString DateTimeApi::toString(const QDateTime &date)
{
    return date.isValid() ? toDateString(date) + u' ' + toTimeString(date) : QString();
}

QString DateTimeApi::toDateString(const QDateTime &date)
{
    const QDate day = date.date();
    return day.isValid() ? digits({{day.year(), 4}, {day.month(), 2}, {day.day(), 2}}, u'-') : QString();
}

QString DateTimeApi::toTimeString(const QDateTime &date)
{
    const QTime time = date.time();
    return time.isValid() ? digits({{time.hour(), 2}, {time.minute(), 2}, {time.second(), 2}}, u':') : QString();
}

QDateTime DateTimeApi::toDate(const QString &text)
{
    if (const QDateTime date = fromWrittenForm(text); date.isValid())
        return date;
    // Takes what the fixed form doesn't: slashes, single digits, outer spaces and a date without a
    // time, such as "2024/3/5".
    static const QRegularExpression form(
        QStringLiteral("^\\s*(\\d{4})[-/](\\d{1,2})[-/](\\d{1,2})(?:\\s+(\\d{1,2}):(\\d{1,2}):(\\d{1,2}))?\\s*$"));
    const auto match = form.match(text);
    // A group that took no part in the match is empty and reads as 0, which makes a missing time
    // midnight.
    const auto field = [&match](int index) { return match.captured(index).toInt(); };
    const QDate day(field(1), field(2), field(3));
    const QTime time(field(4), field(5), field(6));
    return match.hasMatch() && day.isValid() && time.isValid() ? localTime(day, time) : QDateTime();
}

QDateTime DateTimeApi::dateAdd(const QString &unit, double amount, const QDateTime &date)
{
    if (!date.isValid() || !std::isfinite(amount))
        return date;
    // the sum loses its fraction, not the amount
    const auto cut = [amount](int field) { return static_cast<qint64>(field + amount) - field; };
    // calendar fields, free of daylight saving
    const QDateTime fields(date.date(), date.time(), Qt::UTC);
    // Months are counted from year 0, with January as 0. The day is added to the first of the
    // month, so overflow runs on: 31 January 2023 is month 24276, the next is 24277, and 1
    // February plus 30 days is 3 March.
    const auto inMonth = [&fields](qint64 month) {
        // Rounds down for negative months too: -1 gives year -1 and December, where plain division
        // would give year 0 and a month before January.
        const qint64 year = month >= 0 ? month / 12 : (month - 11) / 12;
        const QDate first(static_cast<int>(year), static_cast<int>(month - year * 12) + 1, 1);
        return QDateTime(first.addDays(fields.date().day() - 1), fields.time(), Qt::UTC);
    };
    const qint64 month = fields.date().year() * 12 + fields.date().month() - 1;

    QDateTime result = fields;
    // Goes through months so that a missing day carries over: 29 February 2024 plus one year is 1
    // March 2025.
    if (unit == QStringLiteral("fullYear"))
        result = inMonth(month + cut(fields.date().year()) * 12);
    else if (unit == QStringLiteral("month"))
        result = inMonth(month + cut(fields.date().month() - 1));
    else if (unit == QStringLiteral("date"))
        result = fields.addDays(cut(fields.date().day()));
    else if (unit == QStringLiteral("hours"))
        result = fields.addSecs(cut(fields.time().hour()) * 3600);
    else if (unit == QStringLiteral("minutes"))
        result = fields.addSecs(cut(fields.time().minute()) * 60);
    else if (unit == QStringLiteral("seconds"))
        result = fields.addSecs(cut(fields.time().second()));
    else if (unit == QStringLiteral("milliseconds"))
        result = fields.addMSecs(cut(fields.time().msec()));
    return localTime(result.date(), result.time());
}

QDateTime SyncDate::current() const
{
    // The difference may hold a fraction, which dateAdd() cuts from the sum: a server second of 10
    // and 90.7 elapsed give 100, so 90 are added.
    const double elapsed = TimeSpan(m_local, Clock::instance().now()).totalSecond();
    return DateTimeApi::dateAdd(QStringLiteral("seconds"), elapsed, m_server);
}
