#pragma once

#include "pages/script/ListeningOriginalPage.h"
#include "study/FlashStudyAnimation.h"

namespace script
{

/// The whole text is heard, or its web animations are seen.
class FlashListeningOriginalPage : public script::ListeningOriginalPage
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("the factory makes it")
    Q_PROPERTY(WebAnimations *animations READ animations CONSTANT FINAL)

public:
    FlashListeningOriginalPage();

    QUrl view() const override { return viewIn("script", "AnimatedScriptView"); }
    void setStudyStepEntity(std::shared_ptr<StudyStepEntity> entity) override;
    std::optional<SPGInformation> information() const override { return informationOfStep(); }
    void endStudy(EndStudyEvent &event) override;
    void runCommand(SPGCommand &command) override;

    WebAnimations *animations() const { return m_animations.get(); }

private:
    void start() override;
    QString direction() const override;
    void switchMode();

    std::unique_ptr<WebAnimations> m_animations;
    bool m_wasPlaying = false;
};

} // namespace script
