#pragma once

#include <QList>

/// All random numbers of the application. Tests seed it and get the same run again.
class Chance
{
public:
    /// Uniform in [0, 1).
    static double real();
    /// Uniform among 0 … count - 1; 0 when count is below 1.
    static int below(int count);
    template <typename T> static QList<T> shuffled(QList<T> list)
    {
        for (qsizetype left = list.size(); left > 1; --left)
            list.swapItemsAt(left - 1, below(int(left)));
        return list;
    }
    static void seed(quint32 seed);
};
