/*
 * Chains single sounds into one reading: playMp3Control() plays one sound, and at its end later()
 * calls it again after a short delay, with m_state telling what was heard last. The passage runs
 * in its own player and ends in passageOver(), which lets the question go on if m_isWaiting is
 * set. stopReading() drops the question's sounds and the due step but leaves the passage,
 * stopMP3() ends both. start() must come first, as the reading works on the script and questions
 * it sets.
 */
#include "pages/listeningquiz/QuizSounds.h"

#include "globals/AppGlobalInfos.h"

namespace listeningquiz
{

namespace
{

constexpr int StartDelayMs = 2000;
constexpr int StepDelayMs = 10;
constexpr int None = -1;

} // namespace

void QuizSounds::start(std::shared_ptr<KXScript> script, const QList<QuizControls *> &questions, int place)
{
    stopMP3();
    m_script = std::move(script);
    m_questions = questions;
    m_place = place;
    m_example = 0;
    m_state = PlayingMp3TypeEnum::NOTSTART;
    m_isPassageEnded = !m_script->isCanPlay;
    for (PageSound *sound : {&m_segments, &m_passage})
        sound->player().setFilePath(m_script->mp3LocalPath);
    m_isStarting = true;
    m_step.later(StartDelayMs, [this] { begin(); });
}

void QuizSounds::begin()
{
    m_isStarting = false;
    if (m_script->isQuizFirst && !m_questions.isEmpty())
        playMp3Control();
    else if (m_isPassageEnded)
        passageOver(false);
    else
        playPassage(false);
}

void QuizSounds::quizMove(int place)
{
    stopMP3();
    setPlace(place);
    m_state = PlayingMp3TypeEnum::NOTSTART;
    playMp3Control();
}

void QuizSounds::quizMoveControl(int place)
{
    // Only the place changes here, and begin() will read from it. Going on to stopReading() would
    // drop the delayed start.
    if (m_isStarting) {
        m_place = place;
        return;
    }
    stopReading();
    setPlace(place);
    // QUIZ makes the next step begin with the examples. In a script with questions first, number
    // and question came before the passage.
    const bool isKnown = m_isQuestionSolve || (m_script->isQuizFirst && m_isPassageEnded);
    m_state = isKnown ? PlayingMp3TypeEnum::QUIZ : PlayingMp3TypeEnum::NOTSTART;
    if (m_isPassageSounding || (m_isQuestionSolve && !m_isPassageEnded))
        waitForPassage();
    else
        later();
}

void QuizSounds::soundPlayDictation()
{
    // Must be read before stopMP3() clears it. In the starting delay this is the first hearing,
    // not a replay, and the question is to follow; m_isWaiting is set afterwards because stopMP3()
    // clears that too.
    const bool isEarly = m_isStarting;
    stopMP3();
    m_isWaiting = isEarly;
    playPassage(!isEarly);
}

void QuizSounds::finishPassage()
{
    if (!m_isPassageEnded && !m_isPassageSounding && !m_isStarting && !m_isReading)
        playPassage(false);
}

void QuizSounds::stopMP3()
{
    stopReading();
    m_isStarting = false;
    m_passage.stop();
    setPassageSounding(false);
    showSounding(None);
}

void QuizSounds::pause()
{
    // The starting delay runs on, since resume() brings back only a step marked in m_isStepDue.
    if (!m_isStarting)
        m_step.next();
    m_segments.pause();
    m_numbers.pause();
}

void QuizSounds::resume()
{
    m_segments.resume();
    m_numbers.resume();
    if (m_isStepDue)
        later();
}

/// The next sound of the question at hand.
void QuizSounds::playMp3Control()
{
    using enum PlayingMp3TypeEnum;
    const KXQuiz &quiz = m_questions.at(m_place)->quiz();
    m_isReading = true;
    switch (m_state) {
    case NOTSTART:
        m_state = QUIZNUM;
        if (quiz.isCanPlay) {
            // quizIndex counts from 0: index 2 plays q3.mp3.
            playNumber('q' + QString::number(quiz.quizIndex + 1));
            return;
        }
        [[fallthrough]];
    case QUIZNUM:
        m_state = QUIZ;
        if (quiz.isCanPlay) {
            playSpan(quiz.start, quiz.end);
            return;
        }
        [[fallthrough]];
    case QUIZ:
        // The state stays QUIZ while the passage plays, so the step after it comes back here,
        // finds the passage ended and goes on to the examples.
        if (m_script->isQuizFirst && !m_isPassageEnded) {
            waitForPassage();
            return;
        }
        [[fallthrough]];
    case EXAM:
        // With two examples the steps are a.mp3, first span, b.mp3, second span; then m_example is
        // 2 and the question has ended.
        if (m_example < quiz.exampleStart.size()) {
            m_state = EXAMNUM;
            playNumber(QChar('a' + m_example));
            return;
        }
        m_isReading = false;
        showSounding(None);
        Q_EMIT quizEnded();
        return;
    case EXAMNUM:
        m_state = EXAM;
        playSpan(quiz.exampleStart.at(m_example), quiz.exampleEnd.at(m_example));
        ++m_example;
    }
}

void QuizSounds::later()
{
    m_isReading = true;
    m_isStepDue = true;
    m_step.next();
    m_step.later(StepDelayMs, [this] {
        m_isStepDue = false;
        playMp3Control();
    });
}

void QuizSounds::waitForPassage()
{
    m_isWaiting = true;
    if (!m_isPassageSounding)
        playPassage(false);
}

void QuizSounds::playNumber(const QString &name)
{
    showSounding(m_place);
    m_numbers.play(AppGlobalInfos::getScriptQuizSound(name + ".mp3"), [this] { later(); });
}

void QuizSounds::playSpan(double start, double end)
{
    // A span without times is passed over through later(), so the chain does not break.
    if (start < 0 || end < 0) {
        later();
        return;
    }
    showSounding(m_place);
    m_segments.play({}, start * 1000, end * 1000, [this] { later(); });
}

void QuizSounds::playPassage(bool isReplay)
{
    showSounding(None);
    setPassageSounding(true);
    m_passage.play({}, m_script->start * 1000, m_script->end * 1000, [this, isReplay] { passageOver(isReplay); });
}

void QuizSounds::passageOver(bool isReplay)
{
    m_isPassageEnded = true;
    setPassageSounding(false);
    // Emitted before m_isWaiting is looked at: a handler that calls stopMP3() clears the flag, and
    // the question then stays silent.
    Q_EMIT passageEnded(isReplay);
    if (std::exchange(m_isWaiting, false))
        later();
}

void QuizSounds::stopReading()
{
    m_step.next();
    m_isReading = false;
    m_isWaiting = false;
    m_isStepDue = false;
    m_segments.stop();
    m_numbers.stop();
}

void QuizSounds::setPlace(int place)
{
    m_place = place;
    m_example = 0;
    showSounding(None);
}

void QuizSounds::setPassageSounding(bool isSounding)
{
    if (std::exchange(m_isPassageSounding, isSounding) != isSounding)
        Q_EMIT passageSoundingChanged();
}

/// Lights the loudspeaker of one question.
void QuizSounds::showSounding(int place)
{
    for (int i = 0; i < m_questions.size(); ++i)
        m_questions.at(i)->isSoundButtonClicked(i == place);
}

} // namespace listeningquiz
