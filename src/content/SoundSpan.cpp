/*
 * Reads "start,end" time lines into seconds and joins the spans of several lines, with -1 for a
 * time that is missing or no number.
 */
#include "content/SoundSpan.h"

#include "foundation/Numbers.h"

#include <QStringList>

#include <cmath>

double SoundSpan::secondsOf(QStringView text)
{
    const double seconds = text.isEmpty() ? -1 : wholeReal(text);
    return std::isnan(seconds) ? -1 : seconds;
}

SoundSpan SoundSpan::of(QStringView line)
{
    const auto fields = line.split(u',');
    // Each field is read on its own: "12.5," gives a start of 12.5 and an end of -1. Fields after
    // the second are ignored.
    return fields.size() < 2 ? SoundSpan() : SoundSpan{secondsOf(fields.at(0)), secondsOf(fields.at(1))};
}

SoundSpan SoundSpan::ofLenient(const QString &line)
{
    const QLatin1String twoDots("..");
    if (!line.contains(twoDots))
        return of(line);
    QStringList fields = line.split(u',');
    for (QString &field : fields) {
        if (const auto dots = field.indexOf(twoDots); dots >= 0)
            field.remove(dots, 1);
    }
    return of(fields.join(u','));
}

void SoundSpan::extend(const SoundSpan &line)
{
    // {-1, -1} extended by {2, 5}, {6, -1} and {7, 9} becomes {2, 9}: a missing end does not undo
    // an earlier one.
    if (start < 0)
        start = line.start;
    if (line.end >= 0)
        end = line.end;
}
