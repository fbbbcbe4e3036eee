/*
 * Counts right answers and seconds for each round and keeps a StepQuestion for each answered
 * number. In a first attempt these go into the history at once; in a repeated one they wait in
 * m_questions until complete() swaps them in. begin() must come first, as it sets the rounds that
 * number the questions, and describe() belongs between answer() and complete(). close() clears
 * what an unfinished first attempt has left in the history.
 */
#include "pages/quiz/QuizRecord.h"

#include "foundation/StudyClock.h"
#include "globals/AppGlobalInfos.h"

namespace quiz
{

void QuizRecord::begin(const std::array<int, 4> &items, int maxKXPoint)
{
    m_questions.clear();
    m_rounds = {};
    for (size_t round = 0; round < items.size(); ++round)
        m_rounds.at(round).items = items.at(round);
    m_maxKXPoint = maxKXPoint;
    m_since = StudyClock::instance().milliseconds();
    // Read before the history is touched, and kept, because it decides for the whole attempt where
    // the answers go.
    m_isAgain = m_history->progressRate() >= 100;
    if (m_isAgain)
        return;
    m_history->clearStepQuestion();
    m_history->setQuestions(itemCount(), maxKXPoint);
    m_history->isSaveOnlyStepInfo = true;
}

int QuizRecord::itemCount() const
{
    int count = 0;
    for (const QuizRound &round : m_rounds)
        count += round.items;
    return count;
}

void QuizRecord::answer(int number, bool isRight, int points)
{
    const QString id = QString::number(number);
    if (number < 1 || number > itemCount() || m_questions.containsKey(id))
        return;
    auto round = m_rounds.begin();
    // Finds the round by adding up the sizes. With 8, 6, 6, 5 and number 15, last goes 8, 14, 20
    // and stops at the third round. The range check above keeps it inside the array.
    for (int last = round->items; number > last; last += round->items)
        ++round;
    const qint64 now = StudyClock::instance().milliseconds();
    // The time since the previous answer goes to the round of this one, and the clock restarts in
    // the same step.
    round->seconds += double(now - std::exchange(m_since, now)) / 1000;
    round->right += isRight;

    // The score is a whole-number share: 100 / 25 = 4, or 100 / 20 = 5. The count is above 0 here,
    // since the number passed the range check.
    const auto question = m_history->createStepQuestion(id);
    question->addUserAnswer(m_history->createUserAnswer(
        {.points = points, .correct = isRight ? "true" : "false", .score = isRight ? 100 / itemCount() : 0}));
    m_questions.put(id, question);
    if (!m_isAgain)
        m_history->addStepQuestion(question);
}

void QuizRecord::describe(int number, const QString &question, const QString &correctAnswer, const QString &userAnswer)
{
    const auto asked = m_questions.get(QString::number(number));
    if (!asked)
        return;
    // The history shares this object, so texts set now also reach a question that was added
    // earlier.
    asked->qText = question;
    asked->correctAnswer = correctAnswer;
    asked->firstAnswer()->answer = userAnswer;
}

void QuizRecord::complete()
{
    if (m_isAgain) {
        m_history->clearStepQuestion();
        m_history->setQuestions(itemCount(), m_maxKXPoint);
        for (const auto &question : m_questions.values())
            m_history->addStepQuestion(question);
    }
    m_history->updateLastQuestId(QString::number(itemCount()));
    m_history->isSaveOnlyStepInfo = false;

    LearningManager &study = *LearningManager::current();
    UserStudyHomeworkInfo &record = *study.currentUserStudyInfo();
    record.quizMark = mark();
    // Needs the history filled, so it follows the swap above.
    const auto report = std::make_shared<QuizReportEntity>(QuizReport::ofRounds(m_rounds, *m_history));
    report->userRawid = AppGlobalInfos::getInstance().currentUser()->userRawid;
    report->userStudyRawid = record.userStudyRawid;
    study.addCurrentQuizResultDataInfo(report);
    study.saveLearingHistory(false); // nothing else saves while the quiz is on the screen
}

int QuizRecord::mark() const
{
    int right = 0;
    for (const QuizRound &round : m_rounds)
        right += round.right;
    const int count = itemCount();
    // Adding count - 1 rounds up: 2 of 3 gives (200 + 2) / 3 = 67, and 3 of 3 stays at 100.
    return count == 0 ? 0 : (right * 100 + count - 1) / count;
}

bool QuizRecord::close()
{
    // A complete history stays as it is. A repeated attempt that was broken off never got into it,
    // so there is nothing to take back.
    if (m_history->progressRate() >= 100)
        return false;
    // Has to be read before the clearing below.
    const bool hasAnswers = m_history->stepQuestions().size() > 0;
    m_history->clearStepQuestion();
    m_history->isSaveOnlyStepInfo = true;
    return hasAnswers;
}

} // namespace quiz
