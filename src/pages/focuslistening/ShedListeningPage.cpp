#include "pages/focuslistening/ShedListeningPage.h"

#include "content/KXStudyUnit.h"
#include "media/DefaultEffectEnum.h"
#include "media/EffectPlayer.h"

namespace focuslistening
{

namespace
{

constexpr int Points = 30; ///< of a script; they are kept with its last sentence
constexpr int RetryPoints = 15;
constexpr int LeadInMs = 3000;
constexpr int BetweenMs = 500;

} // namespace

/// Nothing is asked here, so scripts that were answered right count like the others.
ShedListeningPage::ShedListeningPage()
    : ListeningPage(false)
{
}

void ShedListeningPage::setLearningStepHistory(std::shared_ptr<LearningStepHistory> history)
{
    StudyPageGroup::setLearningStepHistory(history);
    history->setQuestions(ScriptWalk::countQuestions(*history, false), Points * unit().scriptCount());
    walk()->seekFirstOpen(*history, false);
}

std::optional<SPGInformation> ShedListeningPage::information() const
{
    if (unit().currentScriptIndex > 0)
        return {};
    return SPGInformation{.mainText = "흘려 듣기 학습을 시작합니다. 전체 지문을 잘 듣고 완료버튼을 눌러주세요.",
        .subText = "다시 들으려면 스피커 버튼을 눌러주세요.",
        .soundUrl = directionPath(Direction)};
}

void ShedListeningPage::beginScript()
{
    m_wasHeard = false;
    m_showsKorean = false;
    m_turn.later(LeadInMs, [this] { hearFrom(0); });
}

void ShedListeningPage::hearFrom(int sentence)
{
    setSentence(sentence);
    hear(sentence, [this] { m_turn.later(BetweenMs, [this] { nextSentence(); }); });
}

void ShedListeningPage::play()
{
    if (m_sound.isPaused())
        m_sound.resume();
    else if (isSounding())
        m_sound.pause();
    else
        hearFrom(0);
    Q_EMIT changed();
}

/// In a homework the learner can't come back to a script that he has heard, so its points don't wait until he is done.
void ShedListeningPage::nextSentence()
{
    if (sentence() == count()) {
        Q_EMIT changed(); // the counter has moved already
        return;
    }
    const int next = sentence() + 1;
    if (!isFinished())
        record(sentence(), answer(isHomework() && next == count() ? Points : 0, 0, m_showsKorean));
    if (next < count()) {
        hearFrom(next);
        return;
    }
    stop();
    m_wasHeard = true;
    setSentence(next);
}

void ShedListeningPage::toggleKorean()
{
    playEffect(DefaultEffectEnum::TRANSLATION_CLICK);
    m_showsKorean = !m_showsKorean;
    for (ListenedSentence *sentence : sentences())
        sentence->showKorean(m_showsKorean);
    Q_EMIT changed();
}

/// What was earned by hearing the script again stays.
void ShedListeningPage::finish()
{
    playEffect(DefaultEffectEnum::LISTENING_MEDAL_CLICK);
    Q_EMIT earned(m_isRetry ? RetryPoints : Points);
    const QString &last = sentences().last()->line.questionId;
    const int kept = learningStepHistory()->getStepQuestion(last)->firstAnswer()->retryKXpoint();
    learningStepHistory()->modifyUserAnswer(
        last, answer(Points, std::max(kept, m_isRetry ? RetryPoints : 0), m_showsKorean));
    invokeProcess();
    finishScript();
}

void ShedListeningPage::nextStudy()
{
    m_isRetry = false;
    if (!walk()->goOn())
        invokeEndStudy();
}

} // namespace focuslistening
