#pragma once

#include "pages/wordcards/WordCardPage.h"
#include "pages/wordcards/WordCardSettings.h"

namespace wordcards
{

/// The middle level's cards keep the meaning under a note. The learner hears the word, looks at its meaning, and hears
/// it again.
class VocaView2 : public wordcards::WordCardPage
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("the factory makes it")
    Q_PROPERTY(Phase phase MEMBER m_phase NOTIFY changed FINAL)
    Q_PROPERTY(int liftMs READ liftMs CONSTANT FINAL)
    /// The word sounds, or has sounded, and a line is drawn below it: the faster, the longer the sound.
    Q_PROPERTY(bool isUnderlined MEMBER m_isUnderlined NOTIFY changed FINAL)
    Q_PROPERTY(int soundSeconds MEMBER m_soundSeconds NOTIFY changed FINAL)

public:
    enum class Phase {
        Waiting, ///< for the start
        Listening,
        Asking, ///< what the word means
        Lifting, ///< the note that covers the meaning
        ListeningAgain,
        Known,
    };
    Q_ENUM(Phase)

    explicit VocaView2(const VocaView2Settings &settings);

    QUrl view() const override { return viewIn("wordcards", "WordNoteView"); }
    void setLearningStepHistory(std::shared_ptr<LearningStepHistory> history) override;
    std::optional<SPGInformation> information() const override;

    Phase phase() const { return m_phase; }
    static int liftMs() { return 700; }
    /// Lifts the note, or goes on to the next word, whichever is its turn.
    Q_INVOKABLE void press();

protected:
    void showCard() override;
    bool canLeaveWord() const override { return m_settings.controlEnabled && m_phase != Phase::Lifting; }
    QList<WordEntity> wordsOfNextPass() const override;
    void noticeClosed() override { finishPass(); }
    void finishPass() override;

private:
    void hear(Phase phase, Phase next);
    void answer(int points);
    void setPhase(Phase phase);

    const VocaView2Settings m_settings;
    Phase m_phase = Phase::Waiting;
    bool m_isUnderlined = false;
    int m_soundSeconds = 1;
};

} // namespace wordcards
