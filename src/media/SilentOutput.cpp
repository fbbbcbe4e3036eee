#include "media/SilentOutput.h"

namespace
{

// whole numbers, or a sound of one second would end a frame too late
qint64 framesIn(qint64 ms)
{
    return ms * SoundSource::Rate / 1000;
}

qint64 msUntil(qint64 frame)
{
    return (frame * 1000 + SoundSource::Rate - 1) / SoundSource::Rate;
}

} // namespace

SilentOutput::SilentOutput(Render render)
    : SoundOutput(std::move(render))
    , m_start(Clock::instance().milliseconds())
{
}

void SilentOutput::catchUp()
{
    const qint64 now = Clock::instance().milliseconds();
    qint64 due = framesIn(now - m_start) - m_passed;
    if (due < 0) { // another clock has come
        m_start = now;
        m_passed = 0;
        due = 0;
    }
    m_passed += due;
    m_render(due, nullptr, 0);
}

void SilentOutput::expectEnd(qint64 frames)
{
    Clock &clock = Clock::instance();
    clock.cancel(m_timer);
    if (frames < 0)
        return;
    const qint64 ms = m_start + msUntil(m_passed + frames) - clock.milliseconds();
    m_timer = clock.later(int(ms), this, [this] {
        m_timer = 0;
        catchUp();
    });
}
