#include "media/AudioPlayer.h"

AudioPlayer::AudioPlayer(EventDispatcher *eventDispatcher, bool changeSpeed)
    : m_eventDispatcher(eventDispatcher)
    , m_bChangeSpeed(changeSpeed)
{
    QObject::connect(&m_channel, &SoundChannel::ended, &m_channel, [this] { report(PLAY_COMPLETE); });
}

void AudioPlayer::load(const QString &url)
{
    unload();
    m_load = std::make_unique<QObject>();
    SoundFile::load(url, m_load.get(), [this](const SoundFile &sound) {
        m_sound = sound;
        report(sound ? LOAD_COMPLETE : LOAD_FAILED);
    });
}

void AudioPlayer::unload()
{
    m_load.reset();
    m_sound = {};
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

void AudioPlayer::report(const EventType<CustomEvent> &type)
{
    if (m_eventDispatcher)
        m_eventDispatcher->dispatchEvent(CustomEvent(type, {}, true));
}
