#pragma once

#include <QByteArray>

#include <span>

/// The bytes of a 3GP file with sound in one channel, as AAC; empty when it can't be made.
QByteArray toThreeGp(std::span<const float> samples, int samplesPerSec);
