/*
 * Runs one of two games and reports the ratio it yields. Either game sends its result to
 * showResult(), which opens a pop-up; closing that leads to selectedIndex(). The pop-up and the
 * delayed signal hang on m_turn, so a new game or the end of the page drops them.
 */
#include "pages/dictation/DCConfig.h"

#include "pages/dictation/DCSelectedResultPopup.h"
#include "pages/dictation/RatioTable.h"

namespace dictation
{

DCConfig::DCConfig(DCConfigModeEnums configMode)
{
    if (configMode == DCConfigModeEnums::Roulette) {
        m_roulette = std::make_unique<RouletteV1>();
        connect(m_roulette.get(), &RouletteV1::rouletteStop, this, &DCConfig::showResult);
    } else {
        m_ladder = std::make_unique<LadderGame>();
        connect(m_ladder.get(), &LadderGame::ladderSelected, this, &DCConfig::showResult);
    }
}

void DCConfig::playGame(int totalSentenceCount)
{
    m_turn.next();
    m_totalSentenceCount = totalSentenceCount;
    // The constructor makes exactly one of the games, so testing one pointer is enough.
    if (m_roulette)
        m_roulette->rouletteSpin();
    else
        m_ladder->reset(totalSentenceCount);
}

void DCConfig::rouletteSpinSoundStop()
{
    m_turn.next();
    if (m_roulette)
        m_roulette->reset();
    else
        m_ladder->reset(m_totalSentenceCount);
}

void DCConfig::showResult(int ratioIndex)
{
    const int dictation =
        ratioIndex == RatioTable::OneKind ? -1 : RatioTable::dictationCount(ratioIndex, m_totalSentenceCount);
    auto *popup = new DCSelectedResultPopup(m_totalSentenceCount, dictation, m_turn.owner());
    connect(popup, &Popup::closed, this, [this, ratioIndex] {
        m_turn.later(1, [this, ratioIndex] { // once the pop-up has gone
            // The roulette is set back before the signal goes out; the ladder waits for the next
            // playGame().
            if (m_roulette)
                m_roulette->reset();
            Q_EMIT selectedIndex(ratioIndex);
        });
    });
    popup->open(Popup::Owner::Application);
}

} // namespace dictation
