#include "media/Voice.h"

#include <algorithm>
#include <cmath>
#include <limits>

namespace
{

constexpr qint64 Forever = std::numeric_limits<qint32>::max();

} // namespace

Voice::Voice(std::unique_ptr<SoundSource> sound, const Playback &playback)
    : m_sound(std::move(sound))
    , m_from(std::max(0.0, playback.from * SoundSource::PerMs))
    , m_phase(m_from)
    , m_times(std::max(1, playback.times))
    , m_volume(float(playback.volume))
    , m_speed(playback.speed)
{
    setEnd(playback.to);
}

qint64 Voice::advance(qint64 count, Frame *out)
{
    qint64 passed = 0;
    while (passed < count && !isOver()) {
        const qint64 stretch = std::min(count - passed, remainingFrom(m_phase));
        for (qint64 i = 0; out && i < stretch; ++i) {
            const Frame frame = m_sound->at(qint64(m_phase + double(i) * m_speed));
            out[passed + i].left += frame.left * m_volume;
            out[passed + i].right += frame.right * m_volume;
        }
        m_phase += double(stretch) * m_speed;
        passed += stretch;
        turn();
    }
    return passed;
}

qint64 Voice::remaining() const
{
    if (isOver())
        return 0;
    if (m_speed <= 0)
        return Forever;
    return std::min(Forever, remainingFrom(m_phase) + (m_times - 1) * remainingFrom(m_from));
}

double Voice::position(qint64 ago) const
{
    const double heard = std::max(m_phase - double(ago) * m_speed, std::min(m_from, m_phase));
    return std::min(heard, double(m_sound->length())) / SoundSource::PerMs;
}

void Voice::seek(double position)
{
    m_phase = std::max(0.0, position * SoundSource::PerMs);
    turn();
}

void Voice::setEnd(double to)
{
    m_end = to < 0 ? m_sound->length() : std::min(m_sound->length(), std::llround(to * SoundSource::PerMs));
    turn();
}

/// Frames of the output until the sound meets its end, or backwards its start.
qint64 Voice::remainingFrom(double phase) const
{
    if (m_speed == 0)
        return Forever;
    if (m_speed < 0)
        return qint64(phase / -m_speed) + 1;
    return std::max<qint64>(0, qint64(std::ceil((double(m_end) - phase) / m_speed)));
}

/// At an end: begins anew or is over.
void Voice::turn()
{
    if (m_phase < 0)
        m_phase += double(m_sound->length());
    while (!isOver() && m_phase >= double(m_end)) {
        if (--m_times > 0)
            m_phase = m_from;
    }
}
