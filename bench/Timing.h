#pragma once

#include <QElapsedTimer>
#include <QList>

#include <algorithm>
#include <cstdio>

/// The median time of one call, in microseconds.
template <typename Call> double medianMicroseconds(int runs, Call call)
{
    QList<qint64> times;
    for (int i = 0; i < runs; ++i) {
        QElapsedTimer timer;
        timer.start();
        call();
        times.append(timer.nsecsElapsed());
    }
    std::nth_element(times.begin(), times.begin() + runs / 2, times.end());
    return static_cast<double>(times.at(runs / 2)) / 1000;
}

/// One line: what was measured, and how it stands to a bare equivalent of the same run.
inline void report(const char *what, double microseconds, double bareMicroseconds)
{
    std::printf("%-40s %10.1f us   bare %10.1f us   ratio %.2f\n", what, microseconds, bareMicroseconds,
        microseconds / bareMicroseconds);
}
