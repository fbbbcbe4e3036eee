#pragma once

#include "pages/grammarquiz/GrammarAnswers.h"
#include "pages/grammarquiz/GrammarBuilding.h"
#include "pages/grammarquiz/GrammarControl.h"
#include "pages/grammarquiz/GrammarExplanation.h"
#include "pages/grammarquiz/GrammarQuizResultPage.h"
#include "popups/SpeakLoading.h"
#include "study/StudyPageGroup.h"
#include "whiteboard/Board.h"

namespace grammarquiz
{

/// Explains the unit's grammar, asks its questions one by one, each of which lays a floor of a building, and shows the
/// result. In a homework the wrong answers make a step of their own, which asks them until all are right.
class GrammarQuizPage : public StudyPageGroup
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("the factory makes it")
    /// None before the start.
    Q_PROPERTY(grammarquiz::GrammarControl *question READ question NOTIFY questionChanged FINAL)
    /// None before the end.
    Q_PROPERTY(grammarquiz::GrammarQuizResultPage *result READ result NOTIFY resultChanged FINAL)
    Q_PROPERTY(grammarquiz::GrammarExplanation *explanation READ explanation CONSTANT FINAL)
    Q_PROPERTY(grammarquiz::GrammarBuilding *building READ building CONSTANT FINAL)
    /// Runs while the building is rebuilt, and no question is to be seen.
    Q_PROPERTY(SpeakLoading *waiting READ waiting CONSTANT FINAL)
    /// Over the explanation.
    Q_PROPERTY(Board *board READ board CONSTANT FINAL)
    Q_PROPERTY(grammarquiz::GrammarQuizPage::Way way READ way NOTIFY wayChanged FINAL)
    /// Where the pictures of its step are.
    Q_PROPERTY(QString skinFolder READ skinFolder CONSTANT FINAL)

public:
    /// How the learner can go on.
    enum class Way {
        None, ///< first he answers
        NextQuestion,
        Result,
        Retry, ///< with what is still wrong
        End,
    };
    Q_ENUM(Way)

    explicit GrammarQuizPage(const GrammarQuizSettings &settings);

    QUrl view() const override { return viewIn("grammarquiz", "GrammarQuizView"); }
    void setLearningStepHistory(std::shared_ptr<LearningStepHistory> history) override;
    std::optional<SPGInformation> information() const override;
    DownloadJobs downloadImagesInfo() const override;
    void startStudy(int startIndex = -1) override;
    void endStudy(EndStudyEvent &event) override;
    void runCommand(SPGCommand &command) override;

    GrammarControl *question() const { return m_question.get(); }
    GrammarQuizResultPage *result() const { return m_result.get(); }
    GrammarExplanation *explanation() { return &m_explanation; }
    GrammarBuilding *building() { return &m_building; }
    SpeakLoading *waiting() { return &m_waiting; }
    Board *board() { return &m_board; }
    Way way() const { return m_way; }
    QString skinFolder() const { return "images/ui/" + stepCode(); }
    int quizCount() const { return int(m_answers.questions().size()); }

    Q_INVOKABLE void grammarRefer();
    Q_INVOKABLE void grammarQuestion();
    /// Takes the way that is open.
    Q_INVOKABLE void goOn();

Q_SIGNALS:
    void questionChanged();
    void resultChanged();
    void wayChanged();
    void scored(int points);

private:
    void showQuestion();
    void answered(bool isRight, const QString &userCorrect);
    void offerNextStep();
    void showResult();
    void retry();
    void setWay(Way way);

    const GrammarQuizSettings m_settings;
    GrammarAnswers m_answers;
    GrammarExplanation m_explanation;
    GrammarBuilding m_building;
    SpeakLoading m_waiting;
    Board m_board;
    QList<int> m_asked; ///< what is still to ask; the first is the question shown
    std::unique_ptr<GrammarControl> m_question;
    std::unique_ptr<GrammarQuizResultPage> m_result;
    Way m_way = Way::None;
    qint64 m_quizStart = 0;
    Clock::Timer m_boardButton = 0;
};

} // namespace grammarquiz
