#include "study/Splash.h"

void showSplash(Turn &turn, Clock::Call then, const AnimationInfo &info)
{
    auto *splash = new AnimationPopup(turn.owner());
    QObject::connect(splash, &AnimationPopup::AnimationPopupEnd, turn.owner(), std::move(then));
    splash->show(Popup::Owner::LearningArea, {info});
}
