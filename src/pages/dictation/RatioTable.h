#pragma once

#include <array>
#include <cmath>

namespace dictation
{

/// How the sentences of a pass are shared out between dictation and composition: six ratios, by their index.
namespace RatioTable
{

constexpr int Count = 6;
/// All sentences are of one kind, and chance says of which.
constexpr int OneKind = 2;

/// Of so many sentences; the others are composed.
inline int dictationCount(int ratioIndex, int total)
{
    constexpr std::array<double, Count> Shares{0.7, 0.4, 0.5, 0.3, 0.6, 0.5};
    return int(std::floor(total * Shares.at(ratioIndex) + 0.5));
}

} // namespace RatioTable

} // namespace dictation
