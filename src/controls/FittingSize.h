#pragma once

#include <QFont>

#include <algorithm>

/// The largest size, not above that of the font and not below 13, at which `fits(font)`.
template <class Fits> int fittingSize(QFont font, const Fits &fits)
{
    constexpr int Smallest = 13;
    while (font.pixelSize() > Smallest && !fits(font)) {
        const int size = font.pixelSize();
        // even sizes, whose letters are spaced well
        font.setPixelSize(std::max(Smallest, size - (size % 2 ? 3 : 2)));
    }
    return font.pixelSize();
}
