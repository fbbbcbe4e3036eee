#include "popups/AnimationPopup.h"

#include "media/EffectPlayer.h"
#include "popups/NoticePopup.h"

namespace
{

constexpr int FadeMs = 500;
constexpr int LongestStepMs = FadeMs + 200;

} // namespace

void AnimationInfo::setAnimationInfo(
    Popup::Owner owner, const QString &image, std::optional<EffectId> effect, int delay)
{
    if (image.isEmpty()) {
        NoticePopup::opens(owner, EnumPopupMode::WARNING_MODE, "애니메이션 적용 이미지가 누락되었습니다.");
    } else if (!effect && delay == 0) {
        NoticePopup::opens(owner, EnumPopupMode::WARNING_MODE, "효과음이나 애니메이션 지속시간을 설정하여 주세요.");
    } else {
        imagePath = image;
        effectSoundPath = effect;
        delayTime = delay;
    }
}

void AnimationPopup::show(Owner owner, const QList<AnimationInfo> &steps, bool isModal, bool dispatchEndEvent)
{
    stopStep();
    m_steps = steps;
    m_dispatchEndEvent = dispatchEndEvent;
    if (!m_steps.isEmpty()) {
        stopFade();
        open(owner, isModal);
        putUp();
    } else if (isOpen()) {
        close();
    } else if (m_dispatchEndEvent) {
        Q_EMIT AnimationPopupEnd();
    }
}

void AnimationPopup::leave()
{
    stopStep();
    if (m_dispatchEndEvent)
        Q_EMIT AnimationPopupEnd();
}

void AnimationPopup::putUp()
{
    const AnimationInfo info = m_steps.takeFirst();
    setPicture(info.imagePath);
    m_guard = StudyClock::instance().later(LongestStepMs, this, [this] { endStep(); });
    if (!info.effectSoundPath) {
        m_delay = StudyClock::instance().later(info.delayTime, this, [this] { fadeOut(); });
        return;
    }
    const EffectId effect = *info.effectSoundPath;
    const auto soundEnded = [this, effect, step = m_step](const EffectSoundEndedEvent &event) {
        if (step == m_step && event.effectEnum == effect)
            fadeOut();
    };
    EffectPlayer::instance().play(effect, {this, soundEnded});
}

void AnimationPopup::fadeOut()
{
    fade(1, 0, FadeMs, [this] { endStep(); });
}

void AnimationPopup::endStep()
{
    stopStep();
    if (m_steps.isEmpty()) {
        close();
        return;
    }
    fade(0, 1, FadeMs);
    putUp();
}

void AnimationPopup::stopStep()
{
    ++m_step;
    StudyClock::instance().cancel(m_guard);
    StudyClock::instance().cancel(m_delay);
}
