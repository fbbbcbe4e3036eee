#pragma once

#include <QtGlobal>

/// All random numbers of the application. Tests seed it and get the same run again.
class Chance
{
public:
    /// Uniform in [0, 1).
    static double real();
    /// Uniform among 0 … count - 1; 0 when count is below 1.
    static int below(int count);
    static void seed(quint32 seed);
};
