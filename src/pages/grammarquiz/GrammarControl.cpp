/*
 * Takes one answer to a question, by choose() or check(), and judges it in judge(), which closes
 * the question and reveals the solution after a delay. The signal with the result follows judge(),
 * so its receivers find the record and the mark already set. correctText() and description() stay
 * empty until the reveal, unless seesAnswers() opened them from the start.
 */
#include "pages/grammarquiz/GrammarControl.h"

#include "foundation/Const.h"
#include "foundation/Setting.h"
#include "foundation/StudyClock.h"
#include "globals/AppGlobalInfos.h"

namespace grammarquiz
{

namespace
{

constexpr int RevealMs = 1000;

/// The IDs of users who see every answer from the start, with commas between them.
Setting<QString> qaUsers{"qa_users", QString()};

bool seesAnswers()
{
    const UserEntity *user = AppGlobalInfos::getInstance().currentUser();
    return Const::templeteVersion == "DEVELOP"
        || (user && qaUsers().split(',', Qt::SkipEmptyParts).contains(user->userId));
}

} // namespace

GrammarControl::GrammarControl(std::shared_ptr<KXQuiz> quizData, QString displayScript, bool isHomework, bool isResolve)
    : QuizQuestion(std::move(quizData), '1')
    , m_isHomework(isHomework)
    , m_isResolve(isResolve)
    , m_isRevealed(seesAnswers())
{
    const QString numbering = QString::number(number()) + ". ";
    const QString question = quiz().question.trimmed();
    // The number stands once, before whatever is read first: the passage if there is one,
    // otherwise the question.
    if (!displayScript.isEmpty())
        m_scriptLine = numbering + displayScript.trimmed();
    setTitle(displayScript.isEmpty() ? numbering + question : question);
}

void GrammarControl::choose(int position)
{
    // Refusing a second answer matters to the page too, which takes a question off its list at
    // each result signal.
    if (m_isAnswered || position < 0 || position >= examples().size())
        return;
    record().userCheckIndex = position;
    light(position);
    const bool isRight = position == quiz().answerIndex;
    judge(isRight);
    Q_EMIT examClickEvent(isRight, quiz().exampleList.value(position));
}

void GrammarControl::check(const QString &text)
{
    if (m_isAnswered || !isTyped() || text.isEmpty())
        return;
    m_typedText = text.trimmed();
    // A question that accepts nothing cannot be answered by text. It counts as wrong in the quiz
    // and as right when solved again, so that the repeated passes can come to an end.
    const bool isRight = quiz().acceptsNothing() ? m_isResolve : quiz().isCorrect(m_typedText);
    judge(isRight);
    Q_EMIT grammarQuestionCorrect(isRight, m_typedText);
}

void GrammarControl::judge(bool isRight)
{
    m_isAnswered = true;
    record().correct = isRight ? "O" : "X";
    setMark(isRight);
    StudyClock::instance().later(RevealMs, this, [this, isRight] {
        m_isRevealed = true;
        // Hides the right answer alone; description() is shown even after a wrong answer in a
        // homework.
        m_isCorrectHidden = m_isHomework && !isRight && !m_isResolve;
        Q_EMIT revealed();
    });
    Q_EMIT answered();
}

bool GrammarControl::pressKey(int key, bool withControl)
{
    if (withControl)
        return true; // nothing is copied into an answer
    // Keys count from 1, positions from 0: the key 3 chooses position 2.
    const int position = key - Qt::Key_1;
    if (position < 0 || position >= examples().size())
        return false;
    choose(position);
    return true;
}

QString GrammarControl::correctText() const
{
    if (!m_isRevealed || m_isCorrectHidden)
        return {};
    if (isTyped())
        return quiz().answerText;
    // For a question with pictures the label of the choice has to do, without the answer's text.
    return solutionLabel() + (quiz().pictureCount > 0 ? QString() : " , " + quiz().answerText);
}

QString GrammarControl::description() const
{
    return m_isRevealed ? quiz().questionSolution : QString();
}

} // namespace grammarquiz
