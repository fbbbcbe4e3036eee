/*
 * Supplies the WAV bytes that the base class saves when recording stops.
 */
#pragma once

#include "media/native/NativeRecorder.h"

/// Recordings as WAV files.
class NativeWavRecorder : public NativeRecorder
{
public:
    NativeWavRecorder();

private:
    QByteArray fileOf(const std::vector<float> &samples, int rate) const override;
};
