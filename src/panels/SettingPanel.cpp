#include "panels/SettingPanel.h"

#include "foundation/Const.h"
#include "media/EffectPlayer.h"
#include "media/SoundMixer.h"
#include "popups/Popup.h"

SettingPanel::SettingPanel()
{
    connect(&m_sound, &SoundCheck::changed, this, &SettingPanel::changed);
}

QUrl SettingPanel::view() const
{
    return Popup::viewIn("panels", "SettingView");
}

void SettingPanel::initData()
{
    m_sound.open();
    Q_EMIT changed();
}

void SettingPanel::setSpeakerVolume(double volume)
{
    m_isSoundMute = volume <= 0;
    m_sound.setVolume(volume);
}

void SettingPanel::toggleSound()
{
    m_isSoundMute = !m_isSoundMute;
    if (!m_isSoundMute)
        return m_sound.setVolume(m_volumeValue);
    m_volumeValue = SoundCheck::volume();
    SoundMixer::instance().setVolume(0);
    Q_EMIT changed();
}

bool SettingPanel::isEffectMute()
{
    return Const::isMute;
}

double SettingPanel::effectVolume()
{
    return Const::isMute ? 0 : Const::effectVolume * 100;
}

void SettingPanel::setEffectVolume(double volume)
{
    Const::effectVolume = volume / 100;
    Const::isMute = volume <= 0;
    EffectPlayer::instance().mute(Const::isMute);
    Q_EMIT changed();
}

void SettingPanel::toggleEffects()
{
    Const::isMute = !Const::isMute;
    EffectPlayer::instance().mute(Const::isMute);
    Q_EMIT changed();
}
