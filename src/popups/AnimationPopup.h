#pragma once

#include "media/DefaultEffectEnum.h"
#include "media/EffectSoundEndedEvent.h"
#include "popups/PicturePopup.h"

/// A picture that comes up with its sound, or for a while, and fades.
struct AnimationInfo {
    QString imagePath; ///< as Picture.file
    std::optional<EffectId> effectSoundPath;
    int delayTime = 0; ///< milliseconds, for a picture without a sound

    /// The splash at the end of a step.
    static AnimationInfo complete()
    {
        return {"images/main/{level}/effect_Complete_v2.png", DefaultEffectEnum::COMPLETE};
    }

    /// A step that lacks its picture, or both sound and delay, is told of in a notice and stays as it was.
    void setAnimationInfo(Popup::Owner owner, const QString &image, std::optional<EffectId> effect = {}, int delay = 0);
};

/// Shows some pictures, one after the other, and goes.
class AnimationPopup : public PicturePopup
{
    Q_OBJECT

public:
    using PicturePopup::PicturePopup;

    /// Without pictures it is over at once.
    void show(Owner owner, const QList<AnimationInfo> &steps, bool isModal = true, bool dispatchEndEvent = true);

Q_SIGNALS:
    /// While the last picture is still on the screen.
    void AnimationPopupEnd();

protected:
    void leave() override;

private:
    void putUp();
    void fadeOut();
    void endStep();
    void stopStep();

    QList<AnimationInfo> m_steps; ///< that are still to come
    bool m_dispatchEndEvent = true;
    int m_step = 0; ///< counts on, so that the sound of an earlier step changes nothing
    Clock::Timer m_guard = 0;
    Clock::Timer m_delay = 0;
};
