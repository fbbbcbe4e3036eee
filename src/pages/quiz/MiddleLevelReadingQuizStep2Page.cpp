/*
 * Asks its questions one after another, with the one at hand at the front of m_questions. choose()
 * reports the answer, and after a pause next() removes that question or finishes the step.
 */
#include "pages/quiz/MiddleLevelReadingQuizStep2Page.h"

#include "media/DefaultEffectEnum.h"
#include "media/EffectPlayer.h"

namespace quiz
{

namespace
{

constexpr int NextQuestionMs = 2000;

} // namespace

MiddleLevelReadingQuizStep2Page::MiddleLevelReadingQuizStep2Page(
    const QList<quizStep2DataEntity> &questions, int firstNumber)
    : QuizStep(firstNumber)
    , m_questions(questions)
{
}

void MiddleLevelReadingQuizStep2Page::choose(int example)
{
    // A choice stays until next() resets it, so a second tap during the pause is ignored.
    if (m_chosen >= 0 || example < 0 || example >= examples().size())
        return;
    m_chosen = example;
    Q_EMIT chosenChanged();
    EffectPlayer::instance().play(isRight() ? DefaultEffectEnum::ANSWER : DefaultEffectEnum::WRONG);
    Q_EMIT answered({m_number, isRight(), question().isEmpty() ? script() : question(),
        m_questions.first().correctAnswer, examples().at(example)});
    m_turn.later(NextQuestionMs, [this] { next(); });
}

void MiddleLevelReadingQuizStep2Page::next()
{
    // The last question stays in the list, so that first() remains valid after the end.
    if (m_questions.size() == 1) {
        finish();
        return;
    }
    m_questions.removeFirst();
    ++m_number;
    m_chosen = -1;
    newQuestion();
    Q_EMIT questionChanged();
    Q_EMIT chosenChanged();
}

} // namespace quiz
