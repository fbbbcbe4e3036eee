#include "pages/wordcards/VocaView2.h"

#include "globals/AppGlobalInfos.h"
#include "media/DefaultEffectEnum.h"
#include "media/EffectPlayer.h"
#include "media/MP3Header.h"
#include "study/SelectedWords.h"

namespace wordcards
{

namespace
{

constexpr int BeforeSoundMs = 1000;

int secondsOf(const QString &path)
{
    MP3Header sound;
    return sound.readMP3Information(path) ? std::max(sound.intLength, 1) : 1;
}

} // namespace

VocaView2::VocaView2(const VocaView2Settings &settings)
    : WordCardPage(settings.engPoint + settings.korPoint, "Vocab Study.mp3")
    , m_settings(settings)
{
}

void VocaView2::setLearningStepHistory(std::shared_ptr<LearningStepHistory> history)
{
    WordCardPage::setLearningStepHistory(history);
    // a finished step is studied from its first word again
    if (m_index > 0 && m_index == count() && history->stepQuestions().size() == count()) {
        m_index = 0;
        m_done.clear();
    }
}

std::optional<SPGInformation> VocaView2::information() const
{
    return SPGInformation{.mainText = "Let’s start Vocab. Study.",
        .subText = "Listen carefully to the words.\nStudy both English and Korean while listening to the audio.",
        .soundUrl = directionPath(m_direction)};
}

void VocaView2::showCard()
{
    leaveCard();
    m_isUnderlined = false;
    setPhase(Phase::Listening);
    m_turn.later(BeforeSoundMs, [this] { hear(Phase::Listening, Phase::Asking); });
}

void VocaView2::hear(Phase phase, Phase next)
{
    m_soundSeconds = secondsOf(AppGlobalInfos::getFullPathOfWord(m_words.at(m_index).mp3FileName));
    m_isUnderlined = true;
    setPhase(phase);
    playWord([this, next] { setPhase(next); });
}

void VocaView2::press()
{
    if (m_phase == Phase::Asking) {
        answer(m_settings.engPoint);
        m_isUnderlined = false;
        setPhase(Phase::Lifting);
        m_turn.later(liftMs(), [this] { hear(Phase::ListeningAgain, Phase::Known); });
    } else if (m_phase == Phase::Known && !isOver()) {
        answer(m_settings.korPoint);
        showNextCard();
    }
}

void VocaView2::answer(int points)
{
    click();
    leaveCard();
    record(points, points, "F");
    showPoints(points);
}

QList<WordEntity> VocaView2::wordsOfNextPass() const
{
    return getSelectWordList();
}

void VocaView2::finishPass()
{
    WordCardPage::finishPass();
    playEffect(DefaultEffectEnum::COMPLETE);
}

void VocaView2::setPhase(Phase phase)
{
    m_phase = phase;
    Q_EMIT changed();
}

} // namespace wordcards
