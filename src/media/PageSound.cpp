#include "media/PageSound.h"

#include <algorithm>

namespace
{

constexpr double UnknownMs = 1000; ///< of a line whose times are not known
constexpr double LongestMs = 60'000; ///< times may be wrong, and nobody waits in silence for longer

} // namespace

PageSound::PageSound()
{
    m_player.listen(SoundPlayer::PLAY_COMPLETE, this, [this](Event &) {
        if (m_player.isBehindEnd(m_start))
            missing();
        else
            goOn();
    });
    m_player.listen(SoundPlayer::SOUND_NO_EXIST, this, [this](Event &) { missing(); });
}

void PageSound::play(const QString &path, double start, double end, Then then)
{
    prepare(start, end, 0, std::move(then));
    begin(path);
}

void PageSound::playLine(const QString &path, double start, double end, Then then)
{
    prepare(start, end, (end > start ? end - start : UnknownMs) / m_player.playSpeed(), std::move(then));
    if (start >= 0 && (end > start || end == -1))
        begin(path);
    else
        missing();
}

void PageSound::prepare(double start, double end, double silence, Then then)
{
    stop();
    m_then = std::move(then);
    m_start = start;
    m_end = end;
    m_silence = std::min(silence, LongestMs);
}

void PageSound::stop()
{
    m_then = {};
    m_isPaused = false;
    StudyClock::instance().cancel(m_timer);
    halt();
}

void PageSound::pause()
{
    if (!m_then || m_isPaused)
        return;
    m_isPaused = true;
    if (m_isMissing) {
        m_silence -= double(StudyClock::instance().milliseconds() - m_silentSince);
        StudyClock::instance().cancel(m_timer);
    } else {
        m_start = std::max(m_start, m_player.position());
        halt();
    }
}

void PageSound::resume()
{
    if (!std::exchange(m_isPaused, false))
        return;
    if (m_isMissing)
        waitSilently();
    else
        begin({});
}

void PageSound::begin(const QString &path)
{
    m_isMissing = false;
    m_player.setStartPosition(m_start);
    m_player.setEndPosition(m_end);
    m_player.play(path);
    if (m_player.filePath().isEmpty())
        missing();
}

void PageSound::halt()
{
    if (!m_player.isFileLoaded())
        m_player.setFilePath(m_player.filePath()); // else a load under way would still begin to play
    m_player.noReturnStop();
}

void PageSound::goOn()
{
    if (const Then then = std::exchange(m_then, {}))
        then();
}

void PageSound::missing()
{
    m_isMissing = true;
    waitSilently();
}

/// Also when that takes no time: a page whose sounds are all missing must not go through them within one call.
void PageSound::waitSilently()
{
    StudyClock::instance().cancel(m_timer);
    m_silentSince = StudyClock::instance().milliseconds();
    m_timer = StudyClock::instance().later(int(std::max(0.0, m_silence)), this, [this] {
        m_timer = 0;
        goOn();
    });
}
