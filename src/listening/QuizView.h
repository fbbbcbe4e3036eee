#pragma once

#include "study/QuizControls.h"
#include "whiteboard/Board.h"

/// The quizzes of the current script, laid over its sentences to be looked at. Nothing is answered or heard here.
class QuizView : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("its page has it")
    Q_PROPERTY(QQmlListProperty<QuizControls> quizzes READ shownQuizzes NOTIFY changed FINAL)
    Q_PROPERTY(bool isVisible MEMBER m_isVisible NOTIFY changed FINAL)
    Q_PROPERTY(Board *board READ board CONSTANT FINAL)

public:
    const QList<QuizControls *> &quizzes() const { return m_quizzes; }
    bool isVisible() const { return m_isVisible; }
    Board *board() { return &m_board; }

    Q_INVOKABLE void toggle();
    /// The script that is the current one by now takes the place of the former.
    void getDirection();
    void hide()
    {
        if (m_isVisible)
            toggle();
    }
    void runCommand(const SPGCommand &command) { m_board.runCommand(command); }

Q_SIGNALS:
    void changed();

private:
    QQmlListProperty<QuizControls> shownQuizzes() { return {this, &m_quizzes}; }
    void makeQuizzes();

    QList<QuizControls *> m_quizzes;
    bool m_isVisible = false;
    Board m_board;
};
