#pragma once

#include "content/KXStudyUnit.h"
#include "content/QuizReportEntity.h"
#include "pages/grammarquiz/GrammarQuizResultPage.h"
#include "records/LearningStepHistory.h"

namespace grammarquiz
{

/// All questions of the contents and what the learner has made of them. Their marks stand in the study unit, which
/// keeps them from the quiz to the steps that solve its wrong answers again.
class GrammarAnswers
{
public:
    struct Question {
        std::shared_ptr<KXQuiz> quiz;
        QString displayScript; ///< the passage to which it belongs
    };

    explicit GrammarAnswers(const GrammarQuizSettings &settings)
        : m_settings(settings)
    {
    }

    /// Finds the questions, and the marks that a homework has already, and counts what the step asks.
    void open(std::shared_ptr<LearningStepHistory> history);
    /// Questions go by their place in this list, in the records by the quiz's number.
    const QList<Question> &questions() const { return m_questions; }
    QList<int> toAsk() const;
    const QStringList &marks() const { return m_unit->arrGrammarFinalResult; }
    bool isAnyAnswered() const { return m_unit->arrGrammarQuizResult.count(QString()) < m_questions.size(); }
    bool isAnyWrong() const { return m_unit->arrGrammarFinalResult.contains("X"); }

    /// Marks and records an answer; gives its points. What is solved again is recorded once it is right.
    int add(int question, bool isRight, const QString &userCorrect);
    bool isRecorded(bool isRight) const { return isRight || !m_settings.isResolve; }
    /// How many of the first answers are right, in percent.
    int firstRate() const { return GrammarQuizResultPage::resultPercent(m_unit->arrGrammarQuizResult); }
    /// All is asked: what has no mark now counts as right.
    void close();
    /// For the tutor, of a quiz that has taken so long. Its text tells the answers that came through this object.
    std::shared_ptr<QuizReportEntity> report(qint64 milliseconds) const;

private:
    void record(int question, bool isRight, const QString &userCorrect, int points);

    const GrammarQuizSettings m_settings;
    KXStudyUnit *m_unit = nullptr;
    std::shared_ptr<LearningStepHistory> m_history;
    QList<Question> m_questions;
    QString m_detailQuizResultForReport;
};

} // namespace grammarquiz
