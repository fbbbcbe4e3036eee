#pragma once

#include <QString>

/// When something is heard within a sound, in seconds; -1 = not given.
struct SoundSpan {
    /// Of a time line "start,end". A line without a comma gives no times.
    static SoundSpan of(QStringView line);
    /// The same for lines in which a time may be written with two dots, as in "12..5".
    static SoundSpan ofLenient(const QString &line);

    /// -1 for a text that is no number, and for an empty one.
    static double secondsOf(QStringView text);

    bool isWhole() const { return start >= 0 && end >= 0; }
    /// Covers a later line too: the first start and the last end hold.
    void extend(const SoundSpan &line);

    double start = -1;
    double end = -1;
};
