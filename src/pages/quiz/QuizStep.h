#pragma once

#include "media/EffectPlayer.h"
#include "popups/LastPress.h"
#include "study/Turn.h"

#include <QObject>
#include <QtQml/qqmlregistration.h>

namespace quiz
{

/// A question that has been answered and judged.
struct QuizAnswer {
    int number = 0; ///< through all steps, from 1
    bool isRight = false;
    QString question, correctAnswer, userAnswer;
};

/// One of the steps of the quiz. It asks its questions one after the other and judges them.
class QuizStep : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("the page has it")
    /// The file in this folder, without its ending, that shows it.
    Q_PROPERTY(QString view READ view CONSTANT FINAL)
    /// The learner has nothing more to do here.
    Q_PROPERTY(bool isOver READ isOver NOTIFY over FINAL)

public:
    virtual QString view() const = 0;
    bool isOver() const { return m_isOver; }
    /// Whatever is under way ends.
    void stop() { m_turn.next(); }

Q_SIGNALS:
    void answered(const quiz::QuizAnswer &answer);
    void over();

protected:
    explicit QuizStep(int firstNumber)
        : m_number(firstNumber)
    {
    }
    void finish();
    static void newQuestion() { LastPress::questionCame(); }

    int m_number; ///< of the question at hand
    Turn m_turn;

private:
    bool m_isOver = false;
};

} // namespace quiz
