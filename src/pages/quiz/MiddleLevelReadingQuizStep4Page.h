#pragma once

#include "pages/quiz/MiddleLevelReadingQuizDataManager.h"
#include "pages/quiz/QuizStep.h"
#include "study/WrappedWords.h"

namespace quiz
{

/// Fills the blanks of a sentence, from left to right, with the words that the learner takes one after the other.
class MiddleLevelReadingQuizStep4Page : public quiz::QuizStep
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("the page has it")
    /// In Korean, with its number.
    Q_PROPERTY(QString script READ script NOTIFY questionChanged FINAL)
    /// With blanks, and a box for each that is filled.
    Q_PROPERTY(WrappedWords *sentence READ sentence CONSTANT FINAL)
    /// What stands in these boxes.
    Q_PROPERTY(QStringList fills READ fills NOTIFY changed FINAL)
    /// The whole sentence, with a box for each word that was asked.
    Q_PROPERTY(WrappedWords *solution READ solution CONSTANT FINAL)
    Q_PROPERTY(QStringList solutionWords READ solutionWords NOTIFY questionChanged FINAL)
    /// The words to choose from. One that is taken leaves its place empty.
    Q_PROPERTY(QStringList buttons READ buttons NOTIFY changed FINAL)
    Q_PROPERTY(bool isFilled READ isFilled NOTIFY changed FINAL)
    /// "O" or "X", once it is checked.
    Q_PROPERTY(QString mark READ mark NOTIFY changed FINAL)

public:
    MiddleLevelReadingQuizStep4Page(const QList<quizStep4DataEntity> &questions, int firstNumber);

    QString view() const override { return "WordOrderView"; }
    QString script() const { return QString::number(m_number) + ". " + m_questions.first().quizeScript; }
    WrappedWords *sentence() { return &m_sentence; }
    QStringList fills() const;
    WrappedWords *solution() { return &m_solution; }
    QStringList solutionWords() const;
    const QStringList &buttons() const { return m_buttons; }
    Q_INVOKABLE bool isWrong(int fill) const { return m_picks.value(fill) != m_blanks.at(fill).word; }
    bool isFilled() const { return m_picks.size() == m_blanks.size(); }
    const QString &mark() const { return m_mark; }

    /// By a press, which clicks, or by its key.
    Q_INVOKABLE void press(int button);
    Q_INVOKABLE void pick(int button);
    Q_INVOKABLE void reTryCurrentQuiz();
    Q_INVOKABLE void compareQuizResult();
    Q_INVOKABLE void decisionNextProcess();

Q_SIGNALS:
    void questionChanged();
    void changed();

private:
    using Word = quizStep4DataEntity::Word;

    void ask();
    void offer();
    void showSentence();
    QString sentenceWith(const QStringList &picks) const;

    QList<quizStep4DataEntity> m_questions; ///< the first is on the screen
    QList<Word> m_blanks; ///< of the question, in the order of the sentence
    QStringList m_buttons;
    QStringList m_picks;
    QString m_mark;
    WrappedWords m_sentence, m_solution;
};

} // namespace quiz
