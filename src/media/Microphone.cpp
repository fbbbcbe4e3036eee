#include "media/Microphone.h"

#include "foundation/StudyClock.h"
#include "media/MicrophoneDevice.h"
#include "media/MicrophoneFolder.h"
#include "media/MicrophoneNames.h"

#include <algorithm>
#include <cmath>

std::unique_ptr<Microphone> Microphone::open(int rate, int index)
{
    if (const QString folder = microphoneFolderSetting(); !folder.isEmpty())
        return std::make_unique<MicrophoneFolder>(folder, rate);
    const MicrophoneNames names = MicrophoneNames::ask();
    if (index < 0 && names.all.contains(names.chosen))
        return std::make_unique<MicrophoneDevice>(QByteArray(), rate);
    const QByteArray name = names.all.value(std::max(index, 0));
    return name.isEmpty() ? nullptr : std::make_unique<MicrophoneDevice>(name, rate);
}

void Microphone::setSilenceLevel(double level, int timeout)
{
    m_silenceLevel = level;
    if (timeout >= 0)
        m_silenceTimeout = timeout;
}

void Microphone::handOver(std::vector<float> samples)
{
    if (samples.empty() || (StudyClock::instance().isStanding() && !hearsOn))
        return;
    for (float &sample : samples) {
        sample = float(std::clamp(sample * m_factor, -1.0, 1.0));
        watchActivity(sample);
    }
    Q_EMIT heard(samples);
}

void Microphone::watchActivity(float sample)
{
    const bool isQuiet = std::abs(sample) * 100 < m_silenceLevel;
    m_quietSamples = isQuiet ? m_quietSamples + 1 : 0;
    const bool isActive = !isQuiet || (m_isActive && m_quietSamples * 1000 <= qint64(m_silenceTimeout) * rate);
    if (std::exchange(m_isActive, isActive) != isActive)
        Q_EMIT activityChanged(isActive);
}
