#pragma once

#include "panels/LeftMainMenu.h"
#include "records/LearningManager.h"
#include "shell/ExecuteArgs.h"
#include "shell/PageLife.h"
#include "shell/QuizGate.h"
#include "study/StepTypePopup.h"

/// Which step is studied next, by the learner's choice or by the order of the contents, and what must be settled before
/// its page comes. Every choice goes through the study tree, whose event the rules below allow or refuse.
class StepChoice : public QObject
{
    Q_OBJECT

public:
    StepChoice(const ExecuteArgs &arguments, PageLife &pages, LeftMainMenu &leftMenu);

    /// Fills the menus and opens the first step. False when the contents has no steps that can be read.
    bool startLearning(bool canTyping);
    /// The step's page has ended.
    void studyEndHandler(const LearningEvent &event);
    void menuFlowChangeHandler(const LearningEvent &event);
    QuizGate &quizGate() { return m_quizGate; }

Q_SIGNALS:
    /// The screen shows the study, no longer the title or the whiteboard.
    void learningEntered();
    void saveWanted(bool completeLearning, bool isForce);
    /// All is done, and the learner sees what he has earned.
    void reportWanted();
    void closeWanted();

private:
    using Node = MenuStepInfo::Node;

    void takeUpPassedOver() const;
    /// Steps that have a page here, but in which the learner could not go on.
    QList<Node> passedOver() const;
    void menuClicked(MenuClickEvent &event);
    /// Why the step may not be opened; empty when it may.
    QString refusal(StudyStepCodeEnum step) const;
    bool areOthersDone() const;
    void open(StudyStepCodeEnum step, StudyMenuCodeEnum menu);
    void askTypeOrLoad(StudyStepCodeEnum step, StudyMenuCodeEnum menu);

    void goOn(Node next, const QString &ended);
    bool select(const Node &step);
    void nothingCanBeOpened();
    void openNotCompeteHomeworkForNoMic();
    void openDesktopOnlyNotice(StudyMenuCodeEnum menu);

    const ExecuteArgs &m_arguments;
    PageLife &m_pages;
    LeftMainMenu &m_leftMenu;
    QuizGate m_quizGate;
    QStringList m_offeredOnce; ///< menus whose pages had nothing to do
    bool m_isOwnChoice = false; ///< the shell selects, not the learner
    bool m_wasRefused = false;
    std::unique_ptr<StepTypePopup> m_typePopup;
};
