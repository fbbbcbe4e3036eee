#pragma once

#include "pages/quiz/QuizRecord.h"
#include "study/StudyPageGroup.h"

namespace quiz
{

/// The quiz step. Each way to take it is a page of its own that derives from this one; for a way that nobody knows the
/// page stays empty.
class QuizPage : public StudyPageGroup
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("the factory makes it")

public:
    QUrl view() const override { return viewIn("quiz", "EmptyQuizView"); }
    void setLearningStepHistory(std::shared_ptr<LearningStepHistory> history) override
    {
        StudyPageGroup::setLearningStepHistory(history);
        m_record.open(std::move(history));
    }
    bool asksNothing() const override { return false; } // the questions are made when it starts
    void startStudy(int) override { }
    void endStudy(EndStudyEvent &) override
    {
        if (m_record.close())
            invokeProcess();
    }

protected:
    QuizRecord m_record;
};

} // namespace quiz
