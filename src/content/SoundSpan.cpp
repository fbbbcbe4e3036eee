#include "content/SoundSpan.h"

#include "foundation/Numbers.h"

#include <QStringList>

#include <cmath>

namespace
{

QString withOneDot(QString field)
{
    const auto dots = field.indexOf(QStringLiteral(".."));
    return dots < 0 ? field : field.remove(dots, 1);
}

} // namespace

double SoundSpan::secondsOf(const QString &text)
{
    const double seconds = text.isEmpty() ? -1 : wholeReal(text);
    return std::isnan(seconds) ? -1 : seconds;
}

SoundSpan SoundSpan::of(const QString &line)
{
    const QStringList fields = line.split(u',');
    return fields.size() < 2 ? SoundSpan() : SoundSpan{secondsOf(fields.at(0)), secondsOf(fields.at(1))};
}

SoundSpan SoundSpan::ofLenient(const QString &line)
{
    const QStringList fields = line.split(u',');
    return fields.size() < 2 ? SoundSpan()
                             : SoundSpan{secondsOf(withOneDot(fields.at(0))), secondsOf(withOneDot(fields.at(1)))};
}

void SoundSpan::extend(const SoundSpan &line)
{
    if (start < 0)
        start = line.start;
    if (line.end >= 0)
        end = line.end;
}
