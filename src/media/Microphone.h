#pragma once

#include "foundation/Setting.h"

#include <QObject>

#include <memory>
#include <vector>

/// Names a folder of sound files that are heard in place of the microphone: each recording hears the next one, from its
/// beginning, and then silence.
inline Setting<QString> microphoneFolderSetting{"microphone_folder", {}};

/// What the learner says, in one channel. All recorders hear through it. It hears nothing while the study's time stands
/// still, unless it hears on.
class Microphone : public QObject
{
    Q_OBJECT

public:
    /// With the index of a device, or -1 for the standard one; none where there is no such device.
    static std::unique_ptr<Microphone> open(int rate, int index = -1);

    /// False when the device can't be used now.
    virtual bool start() = 0;
    /// What was heard before has been handed over when this returns.
    virtual void stop() = 0;

    /// From 0 to 100; 50 leaves the sound as it comes.
    void setGain(double gain) { m_factor = gain / 50; }
    /// The level, from 0 to 100, from which on it counts as active, and for how many milliseconds it must be quieter
    /// until it no longer does; -1 leaves that time as it is.
    void setSilenceLevel(double level, int timeout);

    const int rate;
    /// Also while the study's time stands still.
    bool hearsOn = false;

Q_SIGNALS:
    /// Samples from -1 to 1, in order.
    void heard(const std::vector<float> &samples);
    void activityChanged(bool isActive);

protected:
    explicit Microphone(int rate)
        : rate(rate)
    {
    }
    void handOver(std::vector<float> samples);

private:
    void watchActivity(float sample);

    double m_factor = 1;
    double m_silenceLevel = 10;
    int m_silenceTimeout = 2000;
    bool m_isActive = false;
    qint64 m_quietSamples = 0;
};
