#pragma once

#include <QString>

#include <vector>

/// A stretch of sound in memory, in one channel, for cutting and putting together. Times are in seconds.
class Recording
{
public:
    /// Reads any sound file; empty when there is no sound in it.
    static Recording read(const QString &path);

    bool isEmpty() const { return m_samples.empty(); }
    double length() const;

    /// The sound without the silence around it, but with a margin of this length. Silence is what lies that many
    /// decibels below the loudest moment.
    Recording trimmed(double margin = 0, double silence = -45) const;
    /// The ear hears less of low tones and more of bright ones.
    Recording asHeard() const;
    /// How loud its loudest moment is, in decibels below the loudest that a file can hold.
    double loudness() const;
    void amplify(double decibels);

    /// Adds a sound that begins at this time, over what is there.
    void mix(const Recording &other, double at);
    void extend(double length);
    /// Brings what sounds on after this time back to the beginning, so that the sound can follow itself without a seam.
    void loop(double length);
    /// Lowers everything until nothing is cut off at the highest level of a file.
    void fitPeaks();

    QByteArray toWave() const;
    /// 44,100 of them in a second.
    const std::vector<float> &samples() const { return m_samples; }

private:
    std::vector<float> m_samples;
};
