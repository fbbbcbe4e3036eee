#include "pages/listeningquiz/QuizAnswers.h"

#include "records/LearningManager.h"

#include <algorithm>
#include <cmath>

namespace listeningquiz
{

namespace
{

using Condition = std::function<bool(const KXQuiz &)>;

KXStudyUnit &unit()
{
    return LearningManager::current()->currentContents()->studyUnit();
}

/// -1 = none.
int firstQuizWith(const KXScript &script, const Condition &condition)
{
    const auto &quizzes = script.quizList;
    const auto found = std::ranges::find_if(quizzes, [&](const auto &quiz) { return condition(*quiz); });
    return found == quizzes.end() ? -1 : int(found - quizzes.begin());
}

int firstScriptWith(const Condition &condition)
{
    const auto &scripts = unit().scriptList();
    const auto found =
        std::ranges::find_if(scripts, [&](const auto &script) { return firstQuizWith(*script, condition) >= 0; });
    return found == scripts.end() ? -1 : int(found - scripts.begin());
}

int count(const Condition &condition)
{
    int count = 0;
    for (const auto &script : unit().scriptList())
        count += int(std::ranges::count_if(script->quizList, [&](const auto &quiz) { return condition(*quiz); }));
    return count;
}

bool canBeAnswered(const KXQuiz &quiz)
{
    return quiz.choiceCount() > 0;
}

/// Of all questions that can be answered.
int percentage(const Condition &condition)
{
    const int all = count(canBeAnswered);
    return all == 0 ? 0 : int(std::floor(100.0 * count(condition) / all + 0.5));
}

bool isRightAtFirst(const KXQuiz &quiz)
{
    return quiz.correct == "T";
}

bool isRightAgain(const KXQuiz &quiz)
{
    return quiz.userCheckIndex2 == quiz.answerIndex;
}

} // namespace

void QuizAnswers::begin(std::shared_ptr<LearningStepHistory> history)
{
    m_history = std::move(history);
    if (m_settings.isQuestionSolve) {
        m_history->clearStepQuestion();
        m_history->updateLastQuestId({});
        for (const auto &script : unit().scriptList())
            clear(*script);
    }
    QStringList asked;
    for (const auto &script : unit().scriptList()) {
        for (const auto &quiz : script->quizList) {
            if (canBeAnswered(*quiz))
                asked.append(QString::number(quiz->quizIndex));
        }
    }
    const int questions = m_settings.isQuestionSolve ? unit().getWrongQuizCount() : m_history->countQuestions(asked);
    m_history->setQuestions(questions,
        questions * m_settings.correctKXPoint + (m_settings.isQuestionSolve ? 0 : m_settings.perfectBonusKXPoint));
}

void QuizAnswers::restartFinished()
{
    if (m_settings.isHomework || m_settings.isQuestionSolve || openScript() >= 0)
        return;
    for (const auto &script : unit().scriptList()) {
        for (const auto &quiz : script->quizList)
            m_earlier.append({quiz, *quiz});
        clear(*script);
    }
    unit().currentScriptIndex = 0;
}

void QuizAnswers::end()
{
    for (const auto &[quiz, earlier] : std::exchange(m_earlier, {})) {
        if (quiz->correct.isEmpty())
            *quiz = earlier;
    }
}

int QuizAnswers::firstScript() const
{
    if (m_settings.isQuestionSolve)
        return unit().getFirstScriptIndex();
    if (!m_settings.isHomework)
        return unit().currentScriptIndex;
    return std::max(0, firstScriptWith([this](const KXQuiz &quiz) { return isAsked(quiz) && !isRecorded(quiz); }));
}

int QuizAnswers::openScript() const
{
    return m_settings.isQuestionSolve ? -1 : firstScriptWith([this](const KXQuiz &quiz) { return isOpen(quiz); });
}

int QuizAnswers::scriptCount() const
{
    const auto &scripts = unit().scriptList();
    if (!m_settings.isQuestionSolve)
        return int(scripts.size());
    const auto last =
        std::find_if(scripts.rbegin(), scripts.rend(), [](const auto &script) { return script->hasWrongQuiz(); });
    return std::max(1, int(scripts.rend() - last));
}

bool QuizAnswers::isAsked(const KXQuiz &quiz) const
{
    return m_settings.isQuestionSolve ? quiz.isUnsolved() : canBeAnswered(quiz);
}

bool QuizAnswers::isAnswered(const KXQuiz &quiz) const
{
    return m_settings.isQuestionSolve ? quiz.userCheckIndex2 >= 0 : !quiz.correct.isEmpty();
}

int QuizAnswers::openQuiz(const KXScript &script) const
{
    return firstQuizWith(script, [this](const KXQuiz &quiz) { return isOpen(quiz); });
}

int QuizAnswers::choiceOf(const KXQuiz &quiz) const
{
    return m_settings.isQuestionSolve ? quiz.userCheckIndex2 : quiz.userCheckIndex;
}

std::shared_ptr<UserAnswer> QuizAnswers::recordOf(const KXQuiz &quiz) const
{
    const int choice = choiceOf(quiz);
    const bool isRight = m_settings.isQuestionSolve ? isRightAgain(quiz) : isRightAtFirst(quiz);
    return m_history->createUserAnswer({.points = isRight ? m_settings.correctKXPoint : 0,
        .correct = isRight ? "T" : "F",
        .answer = QString::number(choice + 1) + '.' + quiz.exampleList.value(choice)});
}

bool QuizAnswers::saveHistory(const KXQuiz &quiz)
{
    if (choiceOf(quiz) < 0 || isRecorded(quiz) || isLast(quiz))
        return false;
    record(quiz);
    return true;
}

void QuizAnswers::record(const KXQuiz &quiz)
{
    m_history->addUserAnswer(QString::number(quiz.quizIndex), recordOf(quiz));
}

bool QuizAnswers::isLast(const KXQuiz &quiz) const
{
    return m_settings.isHomework && !m_settings.isQuestionSolve && openScript() < 0 && !isRecorded(quiz);
}

bool QuizAnswers::saveChoice(const KXQuiz &quiz)
{
    if (!m_settings.isHomework || m_settings.isQuestionSolve || isLast(quiz))
        return false;
    const QString id = QString::number(quiz.quizIndex);
    m_history->modifyUserAnswer(id, recordOf(quiz));
    m_history->updateLastQuestId(id);
    return true;
}

void QuizAnswers::clear(const KXScript &script) const
{
    for (const auto &quiz : script.quizList) {
        if (m_settings.isQuestionSolve)
            quiz->userCheckIndex2 = -1;
        else
            quiz->userAnswerClear();
    }
}

void QuizAnswers::finish()
{
    for (const auto &script : unit().scriptList()) { // he may have gone elsewhere before
        for (const auto &quiz : script->quizList) {
            if (choiceOf(*quiz) >= 0 && !isRecorded(*quiz))
                record(*quiz);
        }
    }
    if (count(canBeAnswered) > 0 && unit().checkQuizAllCorrectAnswer())
        m_history->bonusKXPoint = m_settings.perfectBonusKXPoint;
    m_history->isSaveOnlyStepInfo = false;
    m_earlier.clear();
}

void QuizAnswers::lastScriptSetting() const
{
    unit().currentScriptIndex = m_settings.isHomework ? unit().getFirstScriptIndex() : 0;
}

int QuizAnswers::answerPercentage()
{
    return percentage(isRightAtFirst);
}

int QuizAnswers::reAnswerPercentage()
{
    return percentage([](const KXQuiz &quiz) { return isRightAtFirst(quiz) || isRightAgain(quiz); });
}

} // namespace listeningquiz
