#include "listening/QuizView.h"

#include "records/LearningManager.h"

void QuizView::toggle()
{
    const QList<QuizControls *> former = std::exchange(m_quizzes, {});
    m_isVisible = !m_isVisible;
    if (m_isVisible)
        getDirection();
    Q_EMIT changed();
    for (QuizControls *quiz : former)
        quiz->deleteLater(); // after their views
}

void QuizView::getDirection()
{
    const KXStudyUnit &unit = LearningManager::current()->currentContents()->studyUnit();
    const auto script = unit.scriptList().value(unit.currentScriptIndex);
    if (!script)
        return;
    for (const auto &quiz : script->quizList) {
        auto *question = new QuizControls(quiz);
        question->setParent(this);
        question->isClickExample = false;
        question->setQuizSpeakerVisible(false);
        question->showExamples(true);
        m_quizzes.append(question);
    }
}
