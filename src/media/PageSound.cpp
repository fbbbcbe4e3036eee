#include "media/PageSound.h"

PageSound::PageSound()
{
    m_player.listen(SoundPlayer::PLAY_COMPLETE, this, [this](Event &) { goOn(); });
    m_player.listen(SoundPlayer::SOUND_NO_EXIST, this, [this](Event &) { goOnLater(); });
}

void PageSound::play(const QString &path, double start, double end, Then then)
{
    stop();
    m_then = std::move(then);
    m_player.setStartPosition(start);
    m_player.setEndPosition(end);
    m_player.play(path);
    if (m_player.filePath().isEmpty())
        goOnLater();
}

void PageSound::stop()
{
    m_then = {};
    Clock::instance().cancel(m_timer);
    if (!m_player.isFileLoaded())
        m_player.setFilePath(m_player.filePath()); // else a load under way would still begin to play
    m_player.noReturnStop();
}

void PageSound::goOn()
{
    if (const Then then = std::exchange(m_then, {}))
        then();
}

/// A page whose sounds are all missing must not go through them within one call.
void PageSound::goOnLater()
{
    Clock::instance().cancel(m_timer);
    m_timer = Clock::instance().later(0, this, [this] {
        m_timer = 0;
        goOn();
    });
}
