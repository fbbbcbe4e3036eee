#include "pages/sentencelistening/FlashListeningPage.h"

namespace sentencelistening
{

void FlashListeningPage::setStudyStepEntity(std::shared_ptr<StudyStepEntity> entity)
{
    m_animations = std::make_unique<WebAnimations>(*entity);
    connect(m_animations.get(), &WebAnimations::toggled, this, &FlashListeningPage::switchMode);
    ListeningPage::setStudyStepEntity(std::move(entity));
}

/// The sentence at hand is heard again afterwards.
void FlashListeningPage::switchMode()
{
    if (m_animations->isShown())
        pauseStudy();
    else
        play();
    invokeTopMainMenuControl();
}

void FlashListeningPage::endStudy(EndStudyEvent &event)
{
    m_animations->end();
    ListeningPage::endStudy(event);
}

void FlashListeningPage::runCommand(SPGCommand &command)
{
    m_animations->runCommand(command);
    ListeningPage::runCommand(command);
}

} // namespace sentencelistening
