#pragma once

#include "pages/quiz/MiddleLevelReadingQuizDataManager.h"
#include "pages/quiz/QuizStep.h"

namespace quiz
{

/// Asks for the word that a sentence lacks or, as the third step, for the sentence itself, among up to four examples.
/// It goes on by itself.
class MiddleLevelReadingQuizStep2Page : public quiz::QuizStep
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("the page has it")
    /// In Korean, with its number.
    Q_PROPERTY(QString script READ script NOTIFY questionChanged FINAL)
    /// In English, with a blank; empty where the sentence itself is asked.
    Q_PROPERTY(QString question READ question NOTIFY questionChanged FINAL)
    Q_PROPERTY(QStringList examples READ examples NOTIFY questionChanged FINAL)
    /// The example that was chosen; -1 before.
    Q_PROPERTY(int chosen READ chosen NOTIFY chosenChanged FINAL)
    /// The right example, after another was chosen; otherwise -1.
    Q_PROPERTY(int solution READ solution NOTIFY chosenChanged FINAL)
    /// "O" or "X", once it is judged.
    Q_PROPERTY(QString mark READ mark NOTIFY chosenChanged FINAL)

public:
    MiddleLevelReadingQuizStep2Page(const QList<quizStep2DataEntity> &questions, int firstNumber);

    QString view() const override { return "ExamplesView"; }
    QString script() const { return QString::number(m_number) + ". " + m_questions.first().quizScript; }
    const QString &question() const { return m_questions.first().quizBlankScript; }
    const QStringList &examples() const { return m_questions.first().quizExampleList; }
    int chosen() const { return m_chosen; }
    int solution() const { return m_chosen < 0 || isRight() ? -1 : rightExample(); }
    QString mark() const { return m_chosen < 0 ? "" : isRight() ? "O" : "X"; }

    /// Only the first choice counts.
    Q_INVOKABLE void choose(int example);

Q_SIGNALS:
    void questionChanged();
    void chosenChanged();

private:
    int rightExample() const { return int(examples().indexOf(m_questions.first().correctAnswer)); }
    bool isRight() const { return m_chosen == rightExample(); }
    void next();

    QList<quizStep2DataEntity> m_questions; ///< the first is on the screen
    int m_chosen = -1;
};

} // namespace quiz
