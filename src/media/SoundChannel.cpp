#include "media/SoundChannel.h"

#include "media/SoundMixer.h"

SoundChannel::~SoundChannel()
{
    stop();
}

void SoundChannel::play(std::unique_ptr<SoundSource> sound, const Playback &playback)
{
    SoundMixer::instance().end(this, SoundEnd::Replaced);
    SoundMixer::instance().begin(this, Voice(std::move(sound), playback));
}

void SoundChannel::stop()
{
    SoundMixer::instance().end(this, SoundEnd::Stopped);
}

bool SoundChannel::isPlaying() const
{
    return position() >= 0;
}

double SoundChannel::position() const
{
    return SoundMixer::instance().position(this);
}

void SoundChannel::seek(double position)
{
    SoundMixer::instance().change(this, [=](Voice &voice) { voice.seek(position); });
}

void SoundChannel::setEnd(double to)
{
    SoundMixer::instance().change(this, [=](Voice &voice) { voice.setEnd(to); });
}

void SoundChannel::setVolume(double volume)
{
    SoundMixer::instance().change(this, [=](Voice &voice) { voice.setVolume(volume); });
}

void SoundChannel::setSpeed(double speed)
{
    SoundMixer::instance().change(this, [=](Voice &voice) { voice.setSpeed(speed); });
}
