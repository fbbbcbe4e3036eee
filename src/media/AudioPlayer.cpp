#include "media/AudioPlayer.h"

AudioPlayer::AudioPlayer(EventDispatcher *eventDispatcher, bool changeSpeed)
    : m_eventDispatcher(eventDispatcher)
    , m_bChangeSpeed(changeSpeed)
{
    QObject::connect(&m_channel, &SoundChannel::ended, &m_channel, [this] { report(PLAY_COMPLETE); });
}

void AudioPlayer::load(const QString &url)
{
    m_sound = {};
    SoundFile::load(url, &m_channel, [this, load = ++m_loads](const SoundFile &sound) {
        if (load != m_loads)
            return;
        m_sound = sound;
        report(sound ? LOAD_COMPLETE : LOAD_FAILED);
    });
}

bool AudioPlayer::play(double start, double end)
{
    stop();
    if (!m_sound)
        return false;
    m_channel.play(m_sound.read(), {.from = start, .to = end, .speed = m_nPlaySpeed});
    return true;
}

void AudioPlayer::stop()
{
    m_channel.stop();
}

void AudioPlayer::seek(double position)
{
    if (m_bChangeSpeed)
        m_channel.seek(position);
    else
        play(position);
}

void AudioPlayer::setPlaySpeed(double speed)
{
    if (!m_bChangeSpeed)
        return;
    m_nPlaySpeed = speed;
    m_channel.setSpeed(speed);
}

void AudioPlayer::report(const QString &type)
{
    if (m_eventDispatcher)
        m_eventDispatcher->dispatchEvent(CustomEvent(type, {}, true));
}
