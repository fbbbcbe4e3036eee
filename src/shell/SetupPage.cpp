#include "shell/SetupPage.h"

#include "foundation/Const.h"
#include "media/DefaultEffectEnum.h"
#include "media/EffectPlayer.h"
#include "media/SoundMixer.h"

namespace
{

QUrl pictureOfLevel(const QString &name)
{
    return name + (Const::isMiddle() ? "_mid.svg" : "_ele.svg");
}

} // namespace

void SetupPage::applyVolume()
{
    Const::effectVolume = KXLearningToolConstant::speakerVolume();
    SoundMixer::instance().setVolume(Const::effectVolume);
}

void SetupPage::setVolume(double volume)
{
    SoundCheck::setVolume(volume);
    applyVolume();
}

QUrl SetupPage::listeningPicture()
{
    return pictureOfLevel("listening");
}

QUrl SetupPage::speakingPicture()
{
    return pictureOfLevel("speaking");
}

void SetupPage::close()
{
    click();
    stop();
    Q_EMIT Close();
}
