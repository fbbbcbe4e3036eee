#pragma once

#include "pages/dictation/DCConfig.h"
#include "pages/dictation/DCStudyKindEnums.h"
#include "pages/dictation/TryPage.h"

namespace dictation
{

/// Dictation and composition mixed. Before each pass a game decides how many sentences there are of each.
class DictationCompositionPage : public dictation::TryPage
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("the factory makes it")
    Q_PROPERTY(dictation::DCConfig *game READ game CONSTANT FINAL)
    Q_PROPERTY(bool isPlaying MEMBER m_isPlaying NOTIFY playingChanged FINAL)

public:
    DictationCompositionPage(const TrySettings &settings, DCStudyKindEnums dcStudyKind);

    QUrl view() const override { return viewIn("dictation", "DictationCompositionView"); }
    void setStudyStepEntity(std::shared_ptr<StudyStepEntity> entity) override;
    void endStudy(EndStudyEvent &event) override;

    bool isDictation() const override { return m_isDictation; }
    QString subTitle() const override;
    DCConfig *game() { return &m_game; }
    bool isPlaying() const { return m_isPlaying; }

Q_SIGNALS:
    void playingChanged();

protected:
    Notice notice() const override;
    void beginPass(int position) override;
    void sayPast(int position) override;
    void chooseKind() override;
    int takeFinish() override;
    void showAnswer() override;

private:
    void shareOut(int ratioIndex);
    void setPlaying(bool isPlaying);

    DCStudyKindEnums m_dcStudyKind;
    DCConfig m_game;
    bool m_isPlaying = false;
    int m_passPosition = 0; ///< where the sentences begin after the game
    int m_ratioIndex = -1; ///< none before the first game
    int m_dictations = 0; ///< still to come in this pass
    int m_compositions = 0;
    bool m_isDictation = true;
};

} // namespace dictation
