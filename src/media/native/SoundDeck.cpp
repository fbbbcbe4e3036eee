/*
 * Keeps one sound and the place where it stands, and drives a channel that does the playing. While
 * the channel plays, the position is asked of it; otherwise m_position holds it, which is why
 * pausing, stopping and the end of the sound each write it. Volume and speed are remembered here
 * and given to the channel with each start.
 */
#include "media/native/SoundDeck.h"

#include <QSemaphore>
#include <QThreadPool>

#include <algorithm>

namespace
{

constexpr int PatienceMs = 3000;

/// Who opens a sound asks for its length at once, so this waits; but not for as long as a server may take.
SoundFile openSoon(const QString &path)
{
    struct Opening {
        SoundFile sound;
        QSemaphore isDone;
    };
    // Shared with the worker, which may finish long after the wait was given up and still needs a
    // place for its result.
    const auto opening = std::make_shared<Opening>();
    QThreadPool::globalInstance()->start([opening, path] {
        opening->sound = SoundFile::open(path);
        opening->isDone.release();
    });
    return opening->isDone.tryAcquire(1, PatienceMs) ? opening->sound : SoundFile();
}

} // namespace

SoundDeck::SoundDeck()
{
    connect(&m_channel, &SoundChannel::ended, this, [this] {
        // Standing at the end makes the next play() start from 0.
        m_position = length();
        Q_EMIT completed();
    });
}

bool SoundDeck::open(const QString &path)
{
    close();
    m_sound = path.startsWith(QLatin1String("http")) ? openSoon(path) : SoundFile::open(path);
    return isOpen();
}

void SoundDeck::close()
{
    stop();
    m_sound = {};
}

bool SoundDeck::play()
{
    if (!isOpen())
        return false;
    if (isPlaying())
        return true;
    const double from = m_position < length() ? m_position : 0;
    m_channel.play(m_sound.read(), {.from = from, .volume = m_volume, .speed = m_speed});
    return true;
}

bool SoundDeck::pause()
{
    // Read before the channel stops, since afterwards position() would return the old m_position.
    m_position = position();
    m_channel.stop();
    return isOpen();
}

bool SoundDeck::stop()
{
    m_channel.stop();
    m_position = 0;
    return isOpen();
}

bool SoundDeck::seek(double position)
{
    // In a sound of 5000 ms, 7000 becomes 5000 and -10 becomes 0.
    m_position = std::clamp(position, 0.0, length());
    m_channel.seek(m_position);
    return isOpen();
}

void SoundDeck::setVolume(double volume)
{
    m_volume = std::clamp(volume, 0.0, 1.0);
    m_channel.setVolume(m_volume);
}

void SoundDeck::setSpeed(double speed)
{
    m_speed = speed;
    m_channel.setSpeed(speed);
}
