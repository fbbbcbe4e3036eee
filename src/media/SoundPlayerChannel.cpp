#include "media/SoundPlayerChannel.h"

#include "foundation/Const.h"
#include "foundation/StringApi.h"
#include "media/SoundFile.h"
#include "media/SoundMixer.h"

namespace
{

double effectVolume(bool mute)
{
    return mute ? 0 : Const::effectVolume;
}

} // namespace

SoundPlayerChannel::SoundPlayerChannel()
{
    m_soundChannel.playsOn = true;
    connect(&m_soundChannel, &SoundChannel::ended, this, [this] { dispatchEvent(Event(PLAY_COMPLETE)); });
}

void SoundPlayerChannel::play(const QString &path)
{
    SoundMixer::instance().prepare(); // the window may soon wait for the microphone, and nothing begins meanwhile
    m_load = std::make_unique<QObject>();
    SoundFile::load(StringApi::getFileURL(path), m_load.get(), [this](const SoundFile &sound) {
        if (!sound)
            return dispatchEvent(Event(PLAY_COMPLETE));
        m_soundChannel.play(sound.read(), {.times = m_repeatCount, .volume = effectVolume(Const::isMute)});
    });
}

void SoundPlayerChannel::stop(int count)
{
    if (count != 1)
        m_repeatCount = count;
    m_load.reset(); // a sound that still loads must not begin after its stop
    m_soundChannel.stop();
    dispatchEvent(Event(PLAY_COMPLETE));
}

void SoundPlayerChannel::mute(bool flag)
{
    m_soundChannel.setVolume(effectVolume(flag));
}
