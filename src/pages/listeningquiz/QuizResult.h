#pragma once

#include "content/KXScript.h"

#include <QQmlListProperty>
#include <QtQml/qqmlregistration.h>

namespace listeningquiz
{

/// A script's lines in the table of results, a mark for each question.
class ScriptResult : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("the result has them")
    Q_PROPERTY(int firstQuestion MEMBER firstQuestion CONSTANT FINAL)
    Q_PROPERTY(QStringList firstMarks MEMBER firstMarks CONSTANT FINAL)
    Q_PROPERTY(QStringList finalMarks MEMBER finalMarks CONSTANT FINAL)

public:
    ScriptResult(const KXScript &script, QObject *parent);

    int firstQuestion = 0; ///< its number
    QStringList firstMarks;
    QStringList finalMarks; ///< of answers that were solved again
};

/// What the learner has made of all questions, as it was when he finished.
class QuizResult : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("the page has it")
    Q_PROPERTY(QQmlListProperty<listeningquiz::ScriptResult> scripts READ shownScripts CONSTANT FINAL)
    Q_PROPERTY(int answerPercentage MEMBER m_answerPercentage CONSTANT FINAL)
    Q_PROPERTY(int reAnswerPercentage MEMBER m_reAnswerPercentage CONSTANT FINAL)

public:
    QuizResult(const QList<std::shared_ptr<KXScript>> &scripts, int answerPercentage, int reAnswerPercentage);

    const QList<ScriptResult *> &scripts() const { return m_scripts; }

private:
    QQmlListProperty<ScriptResult> shownScripts() { return {this, &m_scripts}; }

    QList<ScriptResult *> m_scripts;
    const int m_answerPercentage;
    const int m_reAnswerPercentage;
};

} // namespace listeningquiz
