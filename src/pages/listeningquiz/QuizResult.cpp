/*
 * Turns the scripts' answers into marks once, at construction, so later answers leave a finished
 * result as it was.
 */
#include "pages/listeningquiz/QuizResult.h"

namespace listeningquiz
{

ScriptResult::ScriptResult(const KXScript &script, QObject *parent)
    : QObject(parent)
{
    for (const auto &quiz : script.quizList) {
        firstMarks.append(quiz->correct == "T" ? "O" : quiz->correct == "F" ? "X" : "-");
        // A negative second answer counts as none: with answerIndex 2, -1 gives "-", 2 gives "O"
        // and 1 gives "X".
        finalMarks.append(quiz->userCheckIndex2 < 0 ? "-" : quiz->userCheckIndex2 == quiz->answerIndex ? "O" : "X");
    }
    if (!script.quizList.isEmpty())
        firstQuestion = script.quizList.first()->quizIndex + 1;
}

QuizResult::QuizResult(const QList<std::shared_ptr<KXScript>> &scripts, int answerPercentage, int reAnswerPercentage)
    : m_answerPercentage(answerPercentage)
    , m_reAnswerPercentage(reAnswerPercentage)
{
    for (const auto &script : scripts)
        m_scripts.append(new ScriptResult(*script, this));
}

} // namespace listeningquiz
