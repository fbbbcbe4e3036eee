#pragma once

#include "content/KXStudyUnit.h"
#include "pages/listeningquiz/QuizSettings.h"
#include "records/LearningStepHistory.h"

namespace listeningquiz
{

/// What becomes of the learner's choices: which questions are still to be answered, the records with their points, and
/// the rates. A question without examples can't be answered, so it never counts. First answers are marks of the
/// quizzes, which outlive the page.
class QuizAnswers
{
public:
    explicit QuizAnswers(const QuizSettings &settings)
        : m_settings(settings)
    {
    }

    /// Counts the questions. The step for wrong answers begins anew each time.
    void begin(std::shared_ptr<LearningStepHistory> history);
    /// In a self-study a finished quiz is answered anew, from its first script on.
    void restartFinished();
    /// Gives those that were not answered again their earlier answers back.
    void end();

    /// Where the learner starts or goes on.
    int firstScript() const;
    /// The first script that he must go back to from the end; -1 = none. Only first answers are a must.
    int openScript() const;
    /// How many scripts there are to walk through.
    int scriptCount() const;

    /// Whether this step wants an answer at all.
    bool isAsked(const KXQuiz &quiz) const;
    bool isOpen(const KXQuiz &quiz) const { return isAsked(quiz) && !isAnswered(quiz); }
    /// Its place in the script; -1 = none.
    int openQuiz(const KXScript &script) const;

    /// Records the answer once. False when there is none, it is recorded already, or finish() records it.
    bool saveHistory(const KXQuiz &quiz);
    /// The same as soon as the learner has chosen, so that a homework that is left in the middle of a script loses
    /// nothing. There he may still choose anew. False when this is not a homework's first try, or finish() records it.
    bool saveChoice(const KXQuiz &quiz);
    /// Forgets the answers that this step has asked for.
    void clear(const KXScript &script) const;
    /// Records what is left, and gives the bonus.
    void finish();
    /// Leads the following steps to the script that they begin with.
    void lastScriptSetting() const;

    /// How many of the first answers are right, in percent.
    static int answerPercentage();
    /// The same with those that were right when solved again.
    static int reAnswerPercentage();

private:
    bool isAnswered(const KXQuiz &quiz) const;
    int choiceOf(const KXQuiz &quiz) const;
    std::shared_ptr<UserAnswer> recordOf(const KXQuiz &quiz) const;
    void record(const KXQuiz &quiz);
    /// Whether a homework's quiz is complete with this answer. What follows from that must be saved with it.
    bool isLast(const KXQuiz &quiz) const;
    bool isRecorded(const KXQuiz &quiz) const { return m_history->isDoneQuest(QString::number(quiz.quizIndex)); }

    const QuizSettings m_settings;
    std::shared_ptr<LearningStepHistory> m_history;
    QList<std::pair<std::shared_ptr<KXQuiz>, KXQuiz>> m_earlier; ///< as they were before they were asked anew
};

} // namespace listeningquiz
