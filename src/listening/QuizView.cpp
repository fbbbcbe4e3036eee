/*
 * Holds the quizzes of the current script while the view is visible. getDirection replaces the
 * whole set, so it has to be called after a change of script as well as after a toggle.
 */
#include "listening/QuizView.h"

#include "records/LearningManager.h"

void QuizView::toggle()
{
    m_isVisible = !m_isVisible;
    getDirection();
}

void QuizView::getDirection()
{
    // A hidden view is left with an empty list.
    const QList<QuizControls *> former = std::exchange(m_quizzes, {});
    if (m_isVisible)
        makeQuizzes();
    Q_EMIT changed();
    for (QuizControls *quiz : former)
        quiz->deleteLater(); // after their views
}

void QuizView::makeQuizzes()
{
    const KXStudyUnit &unit = LearningManager::current()->currentContents()->studyUnit();
    // An index outside the list gives a null script, and no quizzes are made.
    const auto script = unit.scriptList().value(unit.currentScriptIndex);
    if (!script)
        return;
    for (const auto &quiz : script->quizList) {
        auto *question = new QuizControls(quiz);
        // As their parent, the view deletes the quizzes it still holds when it goes.
        question->setParent(this);
        question->isClickExample = false;
        question->setQuizSpeakerVisible(false);
        question->showExamples(true);
        m_quizzes.append(question);
    }
}
