#pragma once

#include "panels/SidePanel.h"
#include "panels/SoundCheck.h"

/// The sounds of the study: how loud they are, and the microphone.
class SettingPanel : public SidePanel
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("the application has one")
    Q_PROPERTY(SoundCheck *sound READ sound CONSTANT FINAL)
    /// By its button or by the slider. The button keeps the volume from before, also over the end of the run.
    Q_PROPERTY(bool isSoundMute MEMBER m_isSoundMute NOTIFY changed FINAL)
    Q_PROPERTY(bool isEffectMute READ isEffectMute NOTIFY changed FINAL)
    /// From 0 to 100.
    Q_PROPERTY(double speakerVolume READ speakerVolume WRITE setSpeakerVolume NOTIFY changed FINAL)
    Q_PROPERTY(double effectVolume READ effectVolume WRITE setEffectVolume NOTIFY changed FINAL)

public:
    SettingPanel();

    QUrl view() const override;
    void initData() override;
    void onRemove() override { m_sound.stop(); }

    SoundCheck *sound() { return &m_sound; }
    double speakerVolume() const { return m_isSoundMute ? 0 : SoundCheck::volume(); }
    void setSpeakerVolume(double volume);
    static bool isEffectMute();
    static double effectVolume();
    void setEffectVolume(double volume);

    Q_INVOKABLE void toggleSound();
    Q_INVOKABLE void toggleEffects();

Q_SIGNALS:
    void changed();

private:
    SoundCheck m_sound;
    bool m_isSoundMute = false;
    double m_volumeValue = 0; ///< when the button muted it last
};
