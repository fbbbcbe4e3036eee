#pragma once

#include "pages/wordcards/WordCardPage.h"
#include "pages/wordcards/WordCardSettings.h"

namespace wordcards
{

/// The elementary level's cards are the pages of a book. Each word is heard four times: alone, with its English text,
/// with its meaning, and with both. Then the learner turns the page.
class WordViewPage : public wordcards::WordCardPage
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("the factory makes it")
    Q_PROPERTY(Phase phase MEMBER m_phase NOTIFY changed FINAL)
    Q_PROPERTY(int turnMs READ turnMs CONSTANT FINAL)

public:
    enum class Phase {
        Closed, ///< the book, before the first word
        Opening,
        Sound,
        English,
        Korean,
        Both,
        Heard, ///< both stand there, and the page can be turned
        Between, ///< two of them: the page is empty for a moment
        Turning,
    };
    Q_ENUM(Phase)

    explicit WordViewPage(const WordViewSettings &settings);

    QUrl view() const override { return viewIn("wordcards", "WordBookView"); }
    void setLearningStepHistory(std::shared_ptr<LearningStepHistory> history) override;
    std::optional<SPGInformation> information() const override;
    void startStudy(int startIndex = -1) override;

    Phase phase() const { return m_phase; }
    static int turnMs() { return 800; }
    Q_INVOKABLE void turnPage();

protected:
    void showCard() override { beginPhase(Phase::Sound); }
    bool canLeaveWord() const override;
    void finishPass() override;

private:
    void beginPhase(Phase phase);
    void wordEnded();
    void turn(Phase phase, Clock::Call then);
    void setPhase(Phase phase);

    const WordViewSettings m_settings;
    Phase m_phase = Phase::Closed;
    bool m_isRetry = false;
};

} // namespace wordcards
