#include "voice/Recording.h"

#include "media/SoundFile.h"
#include "media/WaveWriter.h"

#include <algorithm>
#include <cmath>
#include <numeric>

namespace
{

constexpr int Rate = SoundSource::Rate;

double toDecibels(double amplitude)
{
    return 20 * std::log10(std::max(amplitude, 1e-9));
}

double toAmplitude(double decibels)
{
    return std::pow(10, decibels / 20);
}

std::size_t toSamples(double seconds)
{
    return std::lround(seconds * Rate);
}

/// The sum of squares in each of the stretches of this length that follow one another.
std::vector<double> energies(const std::vector<float> &samples, std::size_t length)
{
    std::vector<double> energies((samples.size() + length - 1) / length);
    for (std::size_t i = 0; i < samples.size(); ++i)
        energies[i / length] += samples[i] * samples[i];
    return energies;
}

} // namespace

Recording Recording::read(const QString &path)
{
    Recording recording;
    const SoundFile file = SoundFile::open(path);
    if (!file)
        return recording;
    const auto source = file.read();
    for (qint64 i = 0; i < source->length(); ++i)
        recording.m_samples.push_back(source->at(i).left);
    return recording;
}

double Recording::length() const
{
    return double(m_samples.size()) / Rate;
}

Recording Recording::trimmed(double margin, double silence) const
{
    constexpr std::size_t Step = Rate / 200;
    const std::vector<double> steps = energies(m_samples, Step);
    const double loudest = steps.empty() ? 0 : std::ranges::max(steps);
    const auto sounds = [least = loudest * std::pow(10, silence / 10)](double energy) { return energy > least; };
    const auto first = std::ranges::find_if(steps, sounds);
    if (first == steps.end())
        return {};
    const auto last = std::find_if(steps.rbegin(), steps.rend(), sounds).base();

    const std::ptrdiff_t kept = toSamples(margin);
    const std::ptrdiff_t start = (first - steps.begin()) * Step - kept;
    const std::ptrdiff_t end = (last - steps.begin()) * Step + kept;
    Recording recording;
    for (std::ptrdiff_t i = start; i < end; ++i)
        recording.m_samples.push_back(i >= 0 && i < std::ssize(m_samples) ? m_samples[i] : 0);
    return recording;
}

Recording Recording::asHeard() const
{
    // the filter of loudness meters (ITU-R BS.1770, for 44.1 kHz)
    struct Stage {
        double b0, b1, b2, a1, a2;
        double z1 = 0, z2 = 0;

        double operator()(double in)
        {
            const double out = b0 * in + z1;
            z1 = b1 * in - a1 * out + z2;
            z2 = b2 * in - a2 * out;
            return out;
        }
    };
    Stage head{1.53084123, -2.65098000, 1.16907908, -1.66365511, 0.71259543};
    Stage lows{1, -2, 1, -1.98916967, 0.98919904};
    Recording heard = *this;
    for (float &sample : heard.m_samples)
        sample = float(lows(head(sample)));
    return heard;
}

double Recording::loudness() const
{
    // as the ear does it: a short sound must be stronger to seem as loud as a long one
    constexpr std::size_t Step = Rate / 20;
    constexpr std::size_t Moment = 8;
    std::vector<double> steps = energies(asHeard().m_samples, Step);
    steps.resize(steps.size() + Moment);
    double loudest = 0;
    for (std::size_t i = 0; i + Moment <= steps.size(); ++i)
        loudest = std::max(loudest, std::accumulate(&steps[i], &steps[i] + Moment, 0.0));
    return toDecibels(std::sqrt(loudest / (Step * Moment)));
}

void Recording::amplify(double decibels)
{
    const auto factor = float(toAmplitude(decibels));
    for (float &sample : m_samples)
        sample *= factor;
}

void Recording::mix(const Recording &other, double at)
{
    const std::size_t start = toSamples(at);
    m_samples.resize(std::max(m_samples.size(), start + other.m_samples.size()));
    std::transform(other.m_samples.begin(), other.m_samples.end(), m_samples.begin() + start, m_samples.begin() + start,
        std::plus());
}

void Recording::extend(double length)
{
    m_samples.resize(std::max(m_samples.size(), toSamples(length)));
}

void Recording::loop(double length)
{
    extend(length);
    const std::size_t end = toSamples(length);
    for (std::size_t i = end; i < m_samples.size(); ++i)
        m_samples[i % end] += m_samples[i];
    m_samples.resize(end);
}

void Recording::fitPeaks()
{
    constexpr double Highest = -1.5; // encoding moves peaks a little
    float peak = 0;
    for (const float sample : m_samples)
        peak = std::max(peak, std::abs(sample));
    amplify(std::min(0.0, Highest - toDecibels(peak)));
}

QByteArray Recording::toWave() const
{
    return WaveWriter::toWave(m_samples);
}
