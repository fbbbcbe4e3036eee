#include "pages/focuslistening/FocusListeningPageV1.h"

#include "media/DefaultEffectEnum.h"
#include "media/EffectPlayer.h"
#include "records/LearningManager.h"

#include <cmath>

namespace focuslistening
{

namespace
{

constexpr int LeadInMs = 2000;
constexpr int LineDelayMs = 300;
constexpr int AfterReplayMs = 500;
constexpr int RetryPoints = 2;

} // namespace

FocusListeningPageV1::FocusListeningPageV1(const FocusListeningSettings &settings)
    : m_points(settings.points)
    , m_repeat(settings.repeat)
    , m_isSpecialBlank(settings.isSpecialBlank)
{
}

bool FocusListeningPageV1::hasKeyWords()
{
    return LearningManager::current()->currentContents()->contentsEntity()->hasKeyWords();
}

void FocusListeningPageV1::setLearningStepHistory(std::shared_ptr<LearningStepHistory> history)
{
    StudyPageGroup::setLearningStepHistory(history);
    const int count = ScriptWalk::countQuestions(*history);
    history->setQuestions(count, count * m_points);
    walk()->seekOpen(*history);
}

void FocusListeningPageV1::stop()
{
    m_line.next();
    ListeningPage::stop();
}

void FocusListeningPageV1::beginScript()
{
    if (m_isRetry)
        m_points = RetryPoints;
    m_quizView.hide();
    selectKeyWords(m_isSpecialBlank);
    m_doneCount = isHomework() && !m_isRetry ? walk()->resumeAt(*learningStepHistory()) : 0;
    endLine();
    goTo(m_doneCount);
    m_turn.later(LeadInMs, [this] { play(LineDelayMs); });
}

void FocusListeningPageV1::goTo(int sentence)
{
    m_plays = 0;
    m_isHeard = false;
    m_isKoreanUsed = false;
    newQuestion();
    setSentence(sentence);
}

void FocusListeningPageV1::play(int lineDelayMs)
{
    if (m_isHeard)
        return;
    hear(sentence(), [this] { soundEnded(); });
    m_line.next();
    m_line.later(lineDelayMs, [this] { drawLine(sentence()); });
}

void FocusListeningPageV1::soundEnded()
{
    m_isHeard = ++m_plays >= m_repeat;
    if (m_isHeard)
        return;
    sentences().at(sentence())->words()->setUnderlined(0);
    play(LineDelayMs);
}

/// The line is twice as fast as the speaker.
void FocusListeningPageV1::drawLine(int sentence)
{
    ListenedSentence &heard = *sentences().at(sentence);
    const double seconds = (heard.line.end - heard.line.start) / 1000;
    heard.words()->sweep(m_line, std::trunc(heard.words()->length() / seconds / 10 * m_speed), [] {});
}

/// Sentences that are done keep their whole line.
void FocusListeningPageV1::endLine()
{
    m_line.next();
    for (ListenedSentence *done : sentences().first(m_doneCount))
        done->words()->setUnderlined(done->words()->length());
}

void FocusListeningPageV1::confirm()
{
    playEffect(DefaultEffectEnum::LISTENING_MEDAL_CLICK);
    Q_EMIT earned(m_points);
    nextSentence();
}

void FocusListeningPageV1::nextSentence()
{
    if (sentence() == count())
        return;
    stop();
    const int next = sentence() + 1;
    m_doneCount = std::max(m_doneCount, next);
    endLine();
    saveHistory(sentence());
    goTo(next);
    if (next < count()) {
        EffectPlayer::instance().afterEffects(m_turn.owner(), [this] { play(LineDelayMs); });
        return;
    }
    finishScript();
}

/// Also of one without sentences.
void FocusListeningPageV1::finishScript()
{
    m_quizView.hide();
    ListeningPage::finishScript();
}

void FocusListeningPageV1::previousSentence()
{
    if (sentence() == 0 || isFinished()) {
        Q_EMIT changed(); // the counter has moved already
        return;
    }
    stop();
    m_doneCount = std::max(m_doneCount, sentence() + 1);
    endLine();
    saveHistory(sentence() - 1);
    goTo(sentence() - 1);
    play(LineDelayMs);
}

void FocusListeningPageV1::translate()
{
    playEffect(DefaultEffectEnum::TRANSLATION_CLICK);
    endLine();
    m_isKoreanUsed = true;
    sentences().at(sentence())->showKorean(true);
    hear(sentence(), [this] {
        m_isHeard = true;
        unmark();
    });
}

void FocusListeningPageV1::replay(int sentence)
{
    if (!m_isHeard && this->sentence() < count())
        sentences().at(this->sentence())->words()->setUnderlined(0);
    endLine();
    sentences().at(sentence)->words()->setUnderlined(0);
    hear(sentence, [this] {
        unmark();
        m_turn.later(AfterReplayMs, [this] {
            if (this->sentence() == count())
                goTo(0); // once more, if the learner likes
            play(0);
        });
    });
    drawLine(sentence);
}

void FocusListeningPageV1::saveHistory(int sentence)
{
    record(sentence, answer(m_points, m_points, m_isKoreanUsed));
}

void FocusListeningPageV1::changeSpeed(double speed)
{
    click();
    m_speed = speed;
    m_sound.player().setPlaySpeed(speed);
    if (marked() >= 0 && sentences().at(marked())->words()->underlined() > 0)
        drawLine(marked());
    Q_EMIT changed();
}

void FocusListeningPageV1::changeRepeat(int repeat)
{
    m_repeat = repeat;
    Q_EMIT changed();
}

void FocusListeningPageV1::selectKeyWords(bool areBlank)
{
    m_isSpecialBlank = areBlank;
    for (ListenedSentence *sentence : sentences())
        sentence->blankKeyWords(areBlank);
    Q_EMIT changed();
}

} // namespace focuslistening
