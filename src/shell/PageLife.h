#pragma once

#include "media/PageSound.h"
#include "pages/StudyPageFactory.h"
#include "popups/AnimationPopup.h"
#include "popups/NoticePopup.h"
#include "shell/StudyDownloads.h"
#include "study/StudyPageGroup.h"

/// The current page from its making to its end: its data, its files, its start notice, its start, and what it asks for.
class PageLife : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("the application has one")
    Q_PROPERTY(StudyPageGroup *page READ page NOTIFY pageChanged FINAL)
    /// Not before it is about to start: nothing on it can be pressed until then, even if the learner taps the loading
    /// pop-up away.
    Q_PROPERTY(bool isShown MEMBER m_isShown NOTIFY shownChanged FINAL)
    /// The learner is told what the step is about. Of all around the page only the way out can be pressed meanwhile.
    Q_PROPERTY(bool isIntroducing READ isIntroducing NOTIFY introducingChanged FINAL)
    Q_PROPERTY(QString title READ title NOTIFY pageChanged FINAL)
    /// The picture behind the page, by the group of its menu.
    Q_PROPERTY(QString background READ background NOTIFY pageChanged FINAL)

public:
    static constexpr int TopBarHeight = 60;

    explicit PageLife(StudyDownloads &downloads);
    ~PageLife() override;

    StudyPageGroup *page() const { return m_page.get(); }
    bool isStep(StudyStepCodeEnum step) const { return m_page && m_page->stepCode() == value(step); }
    bool isIntroducing() const { return m_startNotice.isOpen(); }
    const QString &title() const { return m_title; }
    const QString &background() const { return m_background; }
    StudyPageFactory &pageFactory() { return m_pageFactory; }

    /// Loads the step's page. The page that is there already stays, unless `anew`; once it has ended it goes on with
    /// the next script of a listening contents when there is one.
    void loadStudyPageGroupByStep(StudyStepCodeEnum step, StudyMenuCodeEnum menu, bool anew = false);
    /// Opens a page on the data and the history of a step.
    void openPage(std::unique_ptr<StudyPageGroup> page, StudyStepCodeEnum step, StudyMenuCodeEnum menu);
    /// What the learner has earned; the study's last page.
    void loadReport();
    void endStudy();
    void clearContainer();
    /// Whose step is about to come: the title and the background are its already.
    void announce(StudyMenuCodeEnum menu);
    /// Whether the learner is being asked if he wants to quit. No page starts meanwhile, and none covers the question.
    void setLearnerAsked(bool isAsked);
    /// Does nothing without a page.
    void runCommand(SPGCommandEnums command, const QVariant &data = {});
    /// The room for the page's body has changed. The stage grows as a whole, and bodies keep their size on it.
    void firstOpenScaleCalc() { runCommand(SPGCommandEnums::ChangeBodyAreaScale, 1.0); }

Q_SIGNALS:
    void pageChanged();
    void shownChanged();
    void introducingChanged();
    void pageLoaded(const QString &stepCode);
    /// The page has started, and the learner's time counts.
    void studyStarted();
    void studyEnded(const LearningEvent &event);
    void progressed(const LearningEvent &event);
    void menuFlowChanged(const LearningEvent &event);
    void topMenuToggled();
    void commanded(const SPGCommand &command);

private:
    enum class Phase {
        Fetching, ///< its files are still to come
        Starting, ///< about to start, with or without a notice
        Running,
        Ended,
    };

    void loadStudyPageGroup(std::unique_ptr<StudyPageGroup> page);
    void listenTo(StudyPageGroup &page);
    void spgCommandListener(SPGCommand &command);
    void jobEnded(const QString &job);
    void showLoading();
    void goOnWhenFetched();
    void showStartNotice();
    void setShown(bool isShown);
    void displayCompleteAni();
    void directionEnded();
    void start();
    void startNextScript();

    StudyDownloads &m_downloads;
    StudyPageFactory m_pageFactory;
    std::unique_ptr<StudyPageGroup> m_page;
    QString m_title;
    QString m_background;
    Phase m_phase = Phase::Ended;
    bool m_isShown = false;
    QStringList m_introducedSteps; ///< those whose start notice was shown in this run
    Clock::Timer m_timerForLoading = 0;
    NoticePopup m_startNotice;
    AnimationPopup m_completeAnimation;
    PageSound m_direction;
    bool m_isFirstStudy = true;
    bool m_isLearnerAsked = false;
};
