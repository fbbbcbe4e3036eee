#include "media/AudioRecorder.h"

#include "media/WaveWriter.h"

#include <QSaveFile>

#include <algorithm>
#include <cmath>
#include <numeric>

namespace
{

/// Samples of which one level of the activity window is made.
constexpr int BlockSize = 2205;
/// Levels this close to the quiet one are quiet too.
constexpr double QuietBand = 2;

int captureRate(int samplesPerSec)
{
    constexpr std::array Rates{22'050, 11'025, 8'000, 5'512};
    return std::ranges::count(Rates, samplesPerSec) > 0 ? samplesPerSec : SoundSource::Rate;
}

} // namespace

AudioRecorder::AudioRecorder(int samplesPerSec, EventDispatcher *eventDispatcher, int sample, int microphoneIndex)
    : m_nSamplesPerSec(samplesPerSec)
    , m_eventDispatcher(eventDispatcher)
    , m_nSample(sample)
    , m_mic(Microphone::open(captureRate(samplesPerSec), microphoneIndex))
{
    if (!m_mic)
        return;
    m_mic->hearsOn = true;
    m_soundChannel.playsOn = true;
    QObject::connect(m_mic.get(), &Microphone::heard, m_mic.get(), [this](const std::vector<float> &samples) {
        for (const float sample : samples)
            capture(sample);
    });
    QObject::connect(
        m_mic.get(), &Microphone::activityChanged, m_mic.get(), [this](bool isActive) { raise(ACTIVITY, isActive); });
    QObject::connect(&m_soundChannel, &SoundChannel::ended, &m_soundChannel, [this] {
        stopRecorded();
        raise(PLAYRECORDED_COMPLETE);
    });
}

bool AudioRecorder::record()
{
    if (!m_mic || m_isRecording)
        return false;
    m_soundBytes.clear();
    m_nSampleTempCount = 0;
    m_nSampleTempTotal = 0;
    m_nSampleTempAvgMin = 100;
    m_activating = false;
    m_arrSampleTemp.clear();
    m_isRecording = m_mic->start();
    return m_isRecording;
}

void AudioRecorder::stop()
{
    if (!m_isRecording)
        return;
    m_mic->stop();
    m_isRecording = false;
}

bool AudioRecorder::playRecorded()
{
    if (!m_mic || m_soundBytes.empty() || m_isPlaying || m_mic->rate <= 8'000)
        return false;
    const int times = SoundSource::Rate / m_mic->rate;
    std::vector<Frame> frames;
    frames.reserve(m_soundBytes.size() * times);
    for (const float sample : m_soundBytes)
        frames.insert(frames.end(), times, Frame{sample, sample});
    m_isPlaying = true;
    m_soundChannel.play(std::make_unique<SampleSound>(QStringLiteral("microphone"), std::move(frames)));
    return true;
}

void AudioRecorder::stopRecorded()
{
    m_soundChannel.stop();
    m_isPlaying = false;
}

void AudioRecorder::setSilenceLevel(double level, int timeout)
{
    if (!m_mic)
        return;
    m_nSampleCalc = timeout / 50.0;
    m_mic->setSilenceLevel(level, timeout);
}

void AudioRecorder::setGain(double gain)
{
    if (m_mic)
        m_mic->setGain(gain);
}

QByteArray AudioRecorder::getPCMData() const
{
    const bool isAsked = m_mic && m_mic->rate == m_nSamplesPerSec && m_nSamplesPerSec > 8'000;
    WaveWriter writer(1, 16, m_nSamplesPerSec);
    if (isAsked)
        writer.addSamples(m_soundBytes);
    return std::move(writer.m_waveBytes);
}

bool AudioRecorder::save2Wave(const QString &path) const
{
    return m_mic && !m_soundBytes.empty() && saveSoundBytes2Wave(path, m_soundBytes, m_mic->rate);
}

bool AudioRecorder::saveSoundBytes2Wave(const QString &path, std::span<const float> samples, int samplesPerSec)
{
    QSaveFile file(path);
    if (!file.open(QIODevice::WriteOnly))
        return false;
    file.write(WaveWriter::toWave(samples, samplesPerSec));
    return file.commit();
}

void AudioRecorder::capture(float sample)
{
    m_soundBytes.push_back(sample);
    if (!m_eventDispatcher)
        return;
    reportSample(sample);
    detectActivity(sample);
}

void AudioRecorder::reportSample(float sample)
{
    if (m_nSample == 1)
        return raise(RECORD_DATA, sample);
    m_arrSampleTempData.prepend(sample);
    if (m_arrSampleTempData.size() >= m_nSample)
        raise(RECORD_DATA, std::exchange(m_arrSampleTempData, {}));
}

void AudioRecorder::detectActivity(float sample)
{
    if (m_nSampleTempCount < BlockSize) {
        m_nSampleTempTotal += std::abs(sample);
        ++m_nSampleTempCount;
        return;
    }
    // the sample that finds the block full closes it and counts for none
    m_arrSampleTemp.prepend(m_nSampleTempTotal / BlockSize * 100);
    if (double(m_arrSampleTemp.size()) > m_nSampleCalc)
        m_arrSampleTemp.removeAt(std::clamp<qsizetype>(qsizetype(m_nSampleCalc), 0, m_arrSampleTemp.size() - 1));
    if (double(m_arrSampleTemp.size()) >= m_nSampleCalc)
        evaluateWindow();
    m_nSampleTempCount = 0;
    m_nSampleTempTotal = 0;
}

void AudioRecorder::evaluateWindow()
{
    const double sum = std::accumulate(m_arrSampleTemp.begin(), m_arrSampleTemp.end(), 0.0);
    if (!m_arrSampleTemp.isEmpty())
        m_nSampleTempAvgMin = std::min(m_nSampleTempAvgMin, sum / double(m_arrSampleTemp.size()));
    const auto outside = std::ranges::count_if(
        m_arrSampleTemp, [this](double level) { return std::abs(level - m_nSampleTempAvgMin) > QuietBand; });
    const bool isActive = outside >= m_nSilenceOver;
    if (std::exchange(m_activating, isActive) != isActive)
        raise(ACTIVITY2, isActive);
}

void AudioRecorder::raise(const EventType<CustomEvent> &type, const QVariant &data) const
{
    if (m_eventDispatcher)
        m_eventDispatcher->dispatchEvent(CustomEvent(type, data, true));
}
