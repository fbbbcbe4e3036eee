#pragma once

#include "records/QuizReport.h"

namespace quiz
{

/// A quiz as its step's history keeps it, whoever asks the questions. They are numbered from 1 through all rounds.
///
/// One that is not complete leaves nothing. One that was complete before keeps its answers, its mark and its report
/// until the new one is complete, too.
class QuizRecord
{
public:
    void open(std::shared_ptr<LearningStepHistory> history) { m_history = std::move(history); }

    /// Nothing is answered yet, and the time of the first round runs.
    void begin(const std::array<int, 4> &items, int maxKXPoint);
    int itemCount() const;
    /// The first answer to a question counts.
    void answer(int number, bool isRight, int points);
    /// The texts of a question that was answered.
    void describe(int number, const QString &question, const QString &correctAnswer, const QString &userAnswer);
    bool isComplete() const { return m_questions.size() == itemCount(); }
    /// Once it is complete and described: the learner gets his mark and the tutor his report, and all is saved.
    void complete();
    /// Of a hundred, rounded up.
    int mark() const;
    /// The learner leaves. Whether that costs him answers.
    bool close();

private:
    std::shared_ptr<LearningStepHistory> m_history;
    LinkedHashMap<QString, std::shared_ptr<StepQuestion>> m_questions;
    QuizRounds m_rounds;
    int m_maxKXPoint = 0;
    bool m_isAgain = false; ///< the history has a complete one
    qint64 m_since = 0; ///< the last answer, on the clock of the study
};

} // namespace quiz
