/*
 * Lists the questions of the current contents, keeps their marks in two lists of the study unit
 * and writes answers into the step's history. arrGrammarQuizResult holds the first answers,
 * arrGrammarFinalResult the latest state; a mark is "O", "X" or empty. One index serves
 * m_questions and both lists, while the history goes by quizIndex as text. open() has to come
 * first, because it sets the unit and the history that the other methods dereference. After that
 * add() takes the answers, and close() settles the blanks before the result is shown.
 */
#include "pages/grammarquiz/GrammarAnswers.h"

#include "globals/AppGlobalInfos.h"
#include "records/LearningManager.h"
#include "records/StepAnswers.h"
#include "study/StudyPageGroup.h"

namespace grammarquiz
{

namespace
{

/// Empty without an answer.
QString markIn(const std::shared_ptr<LearningStepHistory> &history, const KXQuiz &quiz)
{
    // A missing history, record or answer ends in the same empty mark, so a question not yet
    // reached needs no case of its own.
    const auto record = history ? history->getStepQuestion(QString::number(quiz.quizIndex)) : nullptr;
    const auto answer = record ? record->getUserAnswer(StudyPageGroup::userId()) : nullptr;
    return answer ? answer->correct : QString();
}

} // namespace

// Appends to m_questions without clearing it, so it is meant to run once for an object.
void GrammarAnswers::open(std::shared_ptr<LearningStepHistory> history)
{
    m_history = std::move(history);
    LearningManager &study = *LearningManager::current();
    m_unit = &study.currentContents()->studyUnit();
    for (const auto &script : m_unit->scriptList()) {
        for (const auto &quiz : script->quizList) {
            // A question of type S is kept even without choices; one of another type could not be
            // answered then and is left out.
            if (quiz->quizType == QuizTypeEnum::S || quiz->choiceCount() > 0)
                m_questions.append({quiz, script->displayScript});
        }
    }

    // When wrong answers are solved again, m_history belongs to that step, so the first marks have
    // to come from the history of the quiz step.
    const auto firstTry =
        m_settings.isResolve ? study.getCurrentLearningHistory(StudyStepCodeEnum::GrammarQuiz) : m_history;
    QStringList &first = m_unit->arrGrammarQuizResult;
    QStringList &last = m_unit->arrGrammarFinalResult;
    // Both lists get one empty mark per question, which also drops what an earlier run left in the
    // unit. Outside a homework they stay that way, as the loop below does not run.
    first = QStringList(m_questions.size());
    last = first;
    for (int i = 0; m_settings.isHomework && i < m_questions.size(); ++i) {
        const KXQuiz &quiz = *m_questions.at(i).quiz;
        first[i] = markIn(firstTry, quiz);
        // With first marks O, X, X and the second question solved since, the final marks become O,
        // O, X, and toAsk() gives index 2 alone.
        last[i] = m_settings.isResolve && markIn(m_history, quiz) == "O" ? "O" : first.at(i);
    }

    QStringList asked;
    for (int i = 0; i < m_questions.size(); ++i) {
        // Solving again counts all questions that were wrong at first, including those solved
        // since, so the total does not shrink when the step is taken up again.
        if (!m_settings.isResolve || first.at(i) == "X")
            asked.append(QString::number(m_questions.at(i).quiz->quizIndex));
    }
    const int count = m_history->countQuestions(asked);
    // A count of 8 gives 80 as the second value in the quiz and 40 when solving again.
    m_history->setQuestions(count, count * (m_settings.isResolve ? 5 : 10));
}

QList<int> GrammarAnswers::toAsk() const
{
    // The quiz looks for questions without a mark, solving again for those still wrong. A null
    // QString equals an empty one, so QString() finds the blanks.
    const QString mark = m_settings.isResolve ? QStringLiteral("X") : QString();
    QList<int> questions;
    for (int i = 0; i < m_questions.size(); ++i) {
        if (m_unit->arrGrammarFinalResult.at(i) == mark)
            questions.append(i);
    }
    return questions;
}

int GrammarAnswers::add(int question, bool isRight, const QString &userCorrect)
{
    const QString mark = isRight ? "O" : "X";
    m_unit->arrGrammarFinalResult[question] = mark;
    // Solving again leaves the first marks alone, so firstRate() and the count in report() keep
    // telling the first try.
    if (!m_settings.isResolve)
        m_unit->arrGrammarQuizResult[question] = mark;
    // retry() on the page raises wrongStudyCount, so a right answer earns points only before the
    // first repeated pass.
    const int points = isRight && m_unit->wrongStudyCount == 0 ? m_settings.correctPoint : 0;
    if (isRecorded(isRight))
        record(question, isRight, userCorrect, points);
    const KXQuiz &quiz = *m_questions.at(question).quiz;
    // The report's text also takes wrong answers that isRecorded() keeps out of the history.
    m_detailQuizResultForReport +=
        "문제 : " + quiz.question.trimmed() + "\r\n정답 : " + quiz.answerText + "\n학생 : " + mark + "\n\n";
    return points;
}

void GrammarAnswers::record(int question, bool isRight, const QString &userCorrect, int points)
{
    const Question &asked = m_questions.at(question);
    const auto answer = m_history->createUserAnswer<GrammarUserAnswer>(
        {.points = points, .userId = StudyPageGroup::userId(), .correct = isRight ? "O" : "X"});
    answer->answerText = asked.quiz->answerText;
    answer->userCorrect = userCorrect;
    answer->tryCount = m_settings.isResolve ? "2" : "1";
    // The key must be the same text that markIn() looks up, or open() would not find the answer
    // again.
    const auto record = m_history->createStepQuestion<GrammarStepQuestion>(QString::number(asked.quiz->quizIndex));
    record->qText = asked.quiz->quizType == QuizTypeEnum::S ? asked.quiz->question : asked.displayScript;
    record->addUserAnswer(answer);
    m_history->addStepQuestion(record);
}

// Fills blanks only; an "X" stays, so isAnyWrong() gives the same answer before and after. The
// first marks are not touched.
void GrammarAnswers::close()
{
    for (QString &mark : m_unit->arrGrammarFinalResult) {
        if (mark.isEmpty())
            mark = "O";
    }
}

std::shared_ptr<QuizReportEntity> GrammarAnswers::report(qint64 milliseconds) const
{
    auto report = std::make_shared<QuizReportEntity>();
    report->userRawid = AppGlobalInfos::getInstance().currentUser()->userRawid;
    report->userStudyRawid = LearningManager::current()->currentUserStudyInfo()->userStudyRawid;
    report->grammaItemCnt = double(m_questions.size());
    // Adding 500 rounds to the nearest second: 12499 ms give 12, 12500 ms give 13.
    report->grammaStudyTime = double((milliseconds + 500) / 1000);
    report->grammaAnswerCnt = double(m_unit->arrGrammarQuizResult.count("O"));
    report->quizBody = m_detailQuizResultForReport;
    return report;
}

} // namespace grammarquiz
