#pragma once

#include "pages/quiz/MiddleLevelReadingQuizDataManager.h"
#include "pages/quiz/QuizPage.h"
#include "pages/quiz/QuizReportPage.h"

namespace quiz
{

/// The quiz as a test of up to four steps: words, a missing word, whole sentences, and the order of words. At its end
/// stands the report.
class ReadingQuizPage : public quiz::QuizPage
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("the factory makes it")
    /// None before the start.
    Q_PROPERTY(quiz::QuizStep *step READ step NOTIFY stepChanged FINAL)
    /// Which of the steps it is, from 0 to 3.
    Q_PROPERTY(int stepIndex MEMBER m_stepIndex NOTIFY stepChanged FINAL)
    Q_PROPERTY(bool hasSentences MEMBER m_hasSentences NOTIFY stepChanged FINAL)
    /// None before the end.
    Q_PROPERTY(quiz::QuizReportPage *report READ report NOTIFY reportChanged FINAL)
    /// The report has been seen for a moment: its button stands where the learner has pressed to go on.
    Q_PROPERTY(bool canFinish MEMBER m_canFinish NOTIFY reportChanged FINAL)

public:
    explicit ReadingQuizPage(bool isHomework)
        : m_isHomework(isHomework)
    {
    }

    QUrl view() const override { return viewIn("quiz", "ReadingQuizView"); }
    std::optional<SPGInformation> information() const override;
    DownloadJobs downloadImagesInfo() const override;
    void startStudy(int startIndex = -1) override;
    void endStudy(EndStudyEvent &event) override;

    QuizStep *step() const { return m_step.get(); }
    QuizReportPage *report() const { return m_isReportShown ? m_report.get() : nullptr; }

    Q_INVOKABLE void finish();

Q_SIGNALS:
    void stepChanged();
    void reportChanged();

private:
    void advance(int stepIndex);
    std::unique_ptr<QuizStep> makeStep(int stepIndex, int firstNumber) const;
    void answered(const QuizAnswer &answer);
    void displayReport();
    void showReport(bool isShown);

    const bool m_isHomework;
    std::unique_ptr<const MiddleLevelReadingQuizDataManager> m_quiz;
    std::unique_ptr<QuizStep> m_step;
    int m_stepIndex = 0;
    bool m_hasSentences = false;
    std::unique_ptr<QuizReportPage> m_report;
    bool m_isReportShown = false; ///< it has had a moment to learn its names from the server
    bool m_canFinish = false;
};

} // namespace quiz
