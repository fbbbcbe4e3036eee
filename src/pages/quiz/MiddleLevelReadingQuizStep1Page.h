#pragma once

#include "pages/quiz/QuizStep.h"
#include "pages/quiz/WordQuestion.h"

#include <QQmlListProperty>
#include <QRegularExpression>

namespace quiz
{

/// Asks all its words at once. They are typed, or on tablets chosen among others, and judged one by one when all are
/// there.
class MiddleLevelReadingQuizStep1Page : public quiz::QuizStep
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("the page has it")
    Q_PROPERTY(QQmlListProperty<quiz::WordQuestion> questions READ shownQuestions CONSTANT FINAL)
    Q_PROPERTY(bool isTyped MEMBER m_isTyped CONSTANT FINAL)
    /// What a field takes.
    Q_PROPERTY(QRegularExpression letters READ letters CONSTANT FINAL)
    Q_PROPERTY(bool isJudging MEMBER m_isJudging NOTIFY stateChanged FINAL)
    /// All are judged.
    Q_PROPERTY(bool isCorrectEnd MEMBER m_isCorrectEnd NOTIFY stateChanged FINAL)

public:
    /// Another word of the vocabulary with the same meaning is right, too.
    MiddleLevelReadingQuizStep1Page(const QList<WordEntity> &asked, const QList<WordEntity> &vocabulary, bool isTyped);

    QString view() const override { return "WordsView"; }
    const QList<WordQuestion *> &questions() const { return m_questions; }
    QRegularExpression letters() const;
    bool isCorrectEnd() const { return m_isCorrectEnd; }

    Q_INVOKABLE void choose(quiz::WordQuestion *question, const QString &option);
    /// To the first question without an answer.
    Q_INVOKABLE void goOn();
    Q_INVOKABLE void checkAnswer();
    Q_INVOKABLE void next();

Q_SIGNALS:
    void stateChanged();
    /// The learner is to look at this one.
    void rowWanted(int row);

private:
    QQmlListProperty<WordQuestion> shownQuestions() { return {this, &m_questions}; }
    int firstEmpty() const;
    void judge(int row);

    const bool m_isTyped;
    QList<WordQuestion *> m_questions;
    bool m_isJudging = false;
    bool m_isCorrectEnd = false;
};

} // namespace quiz
