#pragma once

#include "pages/dictation/DCConfigModeEnums.h"
#include "pages/dictation/LadderGame.h"
#include "pages/dictation/RouletteV1.h"
#include "study/Turn.h"

namespace dictation
{

/// Lets the learner play for the ratio of dictation and composition, and tells him what he has won. DCConfigView shows
/// it; the view fills the page and needs no bottom bar.
class DCConfig : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("the page has it")
    /// The one that is not played is none.
    Q_PROPERTY(dictation::RouletteV1 *roulette READ roulette CONSTANT FINAL)
    Q_PROPERTY(dictation::LadderGame *ladder READ ladder CONSTANT FINAL)

public:
    explicit DCConfig(DCConfigModeEnums configMode);

    RouletteV1 *roulette() const { return m_roulette.get(); }
    LadderGame *ladder() const { return m_ladder.get(); }

    /// Begins a game; one under way is forgotten.
    void playGame(int totalSentenceCount);
    /// The page ends: nothing more is heard, shown or told of the game.
    void rouletteSpinSoundStop();

Q_SIGNALS:
    /// An index of the RatioTable, which the learner has seen and confirmed.
    void selectedIndex(int ratioIndex);

private:
    void showResult(int ratioIndex);

    std::unique_ptr<RouletteV1> m_roulette;
    std::unique_ptr<LadderGame> m_ladder;
    int m_totalSentenceCount = 0;
    Turn m_turn; ///< the result of the game at hand
};

} // namespace dictation
