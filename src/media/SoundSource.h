#pragma once

#include <QString>

#include <vector>

/// One moment of stereo sound, each side from -1 to 1.
struct Frame {
    float left = 0;
    float right = 0;
};

/// Sound that can be read at any place. What it holds in memory is one block; a source that decodes loads the others
/// when they are asked for.
class SoundSource
{
public:
    /// Frames in a second, and in a millisecond.
    static constexpr int Rate = 44'100;
    static constexpr double PerMs = Rate / 1000.0;

    SoundSource(QString name, qint64 length)
        : m_name(std::move(name))
        , m_length(length)
    {
    }
    virtual ~SoundSource() = default;
    SoundSource(const SoundSource &) = delete;
    SoundSource &operator=(const SoundSource &) = delete;

    /// The file's path, or what else tells this sound from others.
    const QString &name() const { return m_name; }
    /// In frames.
    qint64 length() const { return m_length; }

    Frame at(qint64 index)
    {
        if (index < m_first || index >= blockEnd())
            load(index);
        return index >= m_first && index < blockEnd() ? m_block[index - m_first] : Frame{};
    }

protected:
    virtual void load(qint64 index) = 0;
    qint64 blockEnd() const { return m_first + qint64(m_block.size()); }

    std::vector<Frame> m_block;
    qint64 m_first = 0;

private:
    const QString m_name;
    const qint64 m_length;
};

/// Sound made or captured by the application itself.
class SampleSound : public SoundSource
{
public:
    SampleSound(QString name, std::vector<Frame> samples)
        : SoundSource(std::move(name), qint64(samples.size()))
    {
        m_block = std::move(samples);
    }

private:
    void load(qint64) override { }
};
