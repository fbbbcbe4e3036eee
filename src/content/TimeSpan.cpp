/*
 * Turns "start,end" lines into pairs of seconds, with -1 where a time is missing or no number, and
 * merges the pairs of successive lines.
 */
#include "content/TimeSpan.h"

#include "foundation/Numbers.h"

#include <QStringList>

#include <cmath>

namespace
{

QString withOneDot(QString field)
{
    // Only one dot of the first pair goes, so "12..5" becomes "12.5".
    const auto dots = field.indexOf(QStringLiteral(".."));
    return dots < 0 ? field : field.remove(dots, 1);
}

} // namespace

double TimeSpan::secondsOf(const QString &text)
{
    const double seconds = text.isEmpty() ? -1 : wholeReal(text);
    return std::isnan(seconds) ? -1 : seconds;
}

TimeSpan TimeSpan::of(const QString &line)
{
    const QStringList fields = line.split(u',');
    return fields.size() < 2 ? TimeSpan() : TimeSpan{secondsOf(fields.at(0)), secondsOf(fields.at(1))};
}

TimeSpan TimeSpan::ofLenient(const QString &line)
{
    const QStringList fields = line.split(u',');
    return fields.size() < 2 ? TimeSpan()
                             : TimeSpan{secondsOf(withOneDot(fields.at(0))), secondsOf(withOneDot(fields.at(1)))};
}

void TimeSpan::extend(const TimeSpan &line)
{
    // The first given start holds, while each given end replaces the one before: {2, 5} and then
    // {7, 9} give {2, 9}.
    if (start < 0)
        start = line.start;
    if (line.end >= 0)
        end = line.end;
}
