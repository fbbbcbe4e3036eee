#pragma once

#include "pages/sentencelistening/ListeningPage.h"
#include "study/FlashStudyAnimation.h"

namespace sentencelistening
{

/// A text is heard sentence by sentence, or its web animations are seen.
class FlashListeningPage : public sentencelistening::ListeningPage
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("the factory makes it")
    Q_PROPERTY(WebAnimations *animations READ animations CONSTANT FINAL)

public:
    using ListeningPage::ListeningPage;

    QUrl view() const override { return viewIn("sentencelistening", "AnimatedListeningView"); }
    void setStudyStepEntity(std::shared_ptr<StudyStepEntity> entity) override;
    void endStudy(EndStudyEvent &event) override;
    void runCommand(SPGCommand &command) override;

    WebAnimations *animations() const { return m_animations.get(); }

private:
    void switchMode();

    std::unique_ptr<WebAnimations> m_animations;
};

} // namespace sentencelistening
