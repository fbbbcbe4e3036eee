#include "pages/wordcards/WordViewPage.h"

#include "globals/AppGlobalInfos.h"
#include "media/DefaultEffectEnum.h"
#include "media/EffectPlayer.h"
#include "study/Splash.h"

namespace wordcards
{

namespace
{

constexpr int BeforeSoundMs = 600;
constexpr int AfterSoundMs = 100;
constexpr int BetweenPhasesMs = 700;
/// In homework and in self-study alike.
constexpr int MaxPointsPerWord = 2;

} // namespace

WordViewPage::WordViewPage(const WordViewSettings &settings)
    : WordCardPage(MaxPointsPerWord, "voca_view.mp3")
    , m_settings(settings)
{
}

void WordViewPage::setLearningStepHistory(std::shared_ptr<LearningStepHistory> history)
{
    WordCardPage::setLearningStepHistory(history);
    // of an earlier visit only the skipped words are listed
    m_done.removeIf([&history](const WordEntity &word) {
        const auto question = history->getStepQuestion(word.englishWord);
        return question && question->firstAnswer() && question->firstAnswer()->correct == "T";
    });
}

std::optional<SPGInformation> WordViewPage::information() const
{
    return SPGInformation{.mainText = "단어보기 학습시간입니다",
        .subText = "음성을 들으면서 영문과 한글을 번갈아 보며 학습해 보세요.",
        .soundUrl = directionPath(m_direction)};
}

void WordViewPage::startStudy(int startIndex)
{
    const bool isFirst = m_phase == Phase::Closed || m_phase == Phase::Opening;
    if (!isFirst || number() > count()) {
        WordCardPage::startStudy(startIndex);
        return;
    }
    leaveCard();
    setPhase(Phase::Closed);
    m_turn.later(BeforeSoundMs, [this] { turn(Phase::Opening, [this] { showCard(); }); });
}

bool WordViewPage::canLeaveWord() const
{
    return !m_settings.isHomework && m_phase != Phase::Closed && m_phase != Phase::Opening && m_phase != Phase::Turning;
}

void WordViewPage::beginPhase(Phase phase)
{
    leaveCard();
    setPhase(phase);
    m_turn.later(BeforeSoundMs, [this] { playWord([this] { wordEnded(); }); });
}

void WordViewPage::wordEnded()
{
    if (m_phase == Phase::Both) {
        setPhase(Phase::Heard);
        return;
    }
    const Phase next = Phase(int(m_phase) + 1);
    m_turn.later(AfterSoundMs, [this, next] {
        setPhase(Phase::Between);
        m_turn.later(BetweenPhasesMs, [this, next] { beginPhase(next); });
    });
}

void WordViewPage::turnPage()
{
    if (m_phase != Phase::Heard)
        return;
    record(m_isRetry ? 0 : m_settings.engkorKXPoint, m_isRetry ? m_settings.engkorRetryKXPoint : 0, "T");
    showPoints(m_settings.engkorKXPoint);
    turn(Phase::Turning, [this] { showNextCard(); });
}

void WordViewPage::turn(Phase phase, Clock::Call then)
{
    leaveCard();
    playEffect(DefaultEffectEnum::NEXT_PAGE);
    setPhase(phase);
    m_turn.later(turnMs(), std::move(then));
}

void WordViewPage::finishPass()
{
    WordCardPage::finishPass();
    m_isRetry = true;
    setPhase(Phase::Between);
    showSplash(m_turn);
}

void WordViewPage::setPhase(Phase phase)
{
    m_phase = phase;
    Q_EMIT changed();
}

} // namespace wordcards
