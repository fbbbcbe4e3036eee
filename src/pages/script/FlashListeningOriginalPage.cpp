#include "pages/script/FlashListeningOriginalPage.h"

#include "foundation/Const.h"

namespace script
{

FlashListeningOriginalPage::FlashListeningOriginalPage()
    : ListeningOriginalPage({.captions = {"ENG", "KOR", "TOTAL", "BLANK"},
        .withoutKorean = {StudyTypeEnum::MFX},
        .isMp3Timed = true,
        .playsThrough = false,
        .canPrint = false,
        .isResetByStop = true,
        .below = 400})
{
}

void FlashListeningOriginalPage::setStudyStepEntity(std::shared_ptr<StudyStepEntity> entity)
{
    m_animations = std::make_unique<WebAnimations>(*entity);
    connect(m_animations.get(), &WebAnimations::toggled, this, &FlashListeningOriginalPage::switchMode);
    ListeningOriginalPage::setStudyStepEntity(std::move(entity));
}

QString FlashListeningOriginalPage::direction() const
{
    return Const::isMiddle() ? "Listen.mp3" : "listening.mp3";
}

/// Who picks a script wants to hear it.
void FlashListeningOriginalPage::start()
{
    m_animations->end();
    ListeningOriginalPage::start();
}

void FlashListeningOriginalPage::switchMode()
{
    ScriptPlayer &player = *script()->player();
    if (m_animations->isShown())
        m_wasPlaying = player.isPlaying();
    if (m_wasPlaying)
        player.play(); // pauses, and goes on later
    invokeTopMainMenuControl();
}

void FlashListeningOriginalPage::endStudy(EndStudyEvent &event)
{
    m_animations->end();
    ListeningOriginalPage::endStudy(event);
}

void FlashListeningOriginalPage::runCommand(SPGCommand &command)
{
    m_animations->runCommand(command);
    ListeningOriginalPage::runCommand(command);
}

} // namespace script
