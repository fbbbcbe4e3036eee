#include "shell/KXLearningToolsMobile.h"

#include "downloads/LearningStartChecker.h"
#include "globals/AppGlobalInfos.h"
#include "media/ANEHWKeyboard.h"

namespace
{

constexpr int StartMs = 500;

} // namespace

KXLearningToolsMobile::KXLearningToolsMobile()
{
    LoadingPopup::getInstance().setLoading(std::make_unique<ProgressLoading>());
    joinStart();
    joinStudy();
    joinExit();
    m_startUp.initialize();
}

void KXLearningToolsMobile::joinStart()
{
    connect(&m_startUp, &StartUp::started, this, [this] {
        displayIntro();
        LoadingPopup::getInstance().show(Popup::Owner::Application);
        m_login.begin(m_startUp.executeArgs(), m_startUp.edition());
    });
    connect(&m_login, &Login::loggedIn, this, [this] {
        LearningStartChecker::getInstnace().addDoTask("getContents");
        m_downloads.begin(AppGlobalInfos::getInstance().downloadSeverInfo(), !m_startUp.isResourceDownComplete());
    });
    connect(&m_login, &Login::finished, &m_contents, &ContentsLoading::getContents);
    connect(&m_contents, &ContentsLoading::titlesKnown, this,
        [this](const QString &bookTitle, const QString &unitTitle) { m_intro->setTitles(bookTitle, unitTitle); });
    connect(&m_downloads, &StudyDownloads::readyToStart, this, [this] { m_intro->setReady(true); });
}

void KXLearningToolsMobile::joinStudy()
{
    connect(&m_steps, &StepChoice::learningEntered, this, &KXLearningToolsMobile::enterLearning);
    connect(&m_steps, &StepChoice::learningEntered, &m_board, &BoardTools::close);
    connect(&m_panels, &SidePanels::boardWanted, &m_board, &BoardTools::open);
    connect(&m_steps, &StepChoice::saveWanted, this,
        [this](bool complete, bool isForced) { m_saving.saveHistory(complete, isForced); });
    connect(&m_steps, &StepChoice::reportWanted, &m_pages, &PageLife::loadReport);
    connect(&m_contents, &ContentsLoading::saveComplete, &m_saving, &SavingAndExit::saveComplete);
    connect(&m_contents, &ContentsLoading::saveComplete, &m_steps.quizGate(), &QuizGate::saveCompleted);

    connect(&m_pages, &PageLife::studyStarted, &m_leftMenu, &LeftMainMenu::startTimer);
    connect(&m_pages, &PageLife::progressed, &m_leftMenu, &LeftMainMenu::updateProgressOf);
    connect(&m_pages, &PageLife::progressed, &m_saving, &SavingAndExit::progressStudyHandler);
    connect(&m_pages, &PageLife::studyEnded, &m_steps, &StepChoice::studyEndHandler);
    connect(&m_pages, &PageLife::studyEnded, &m_leftMenu, &LeftMainMenu::updateProgressOf);
    connect(&m_pages, &PageLife::menuFlowChanged, &m_steps, &StepChoice::menuFlowChangeHandler);
}

void KXLearningToolsMobile::joinExit()
{
    const auto closeAtOnce = [this] { m_saving.closeApplication(true); };
    connect(&m_steps, &StepChoice::closeWanted, this, closeAtOnce);
    connect(&m_lastNotice, &Popup::closed, this, closeAtOnce);
    connect(&m_downloads, &StudyDownloads::failed, &m_pages, &PageLife::endStudy);
    connect(&m_panels, &SidePanels::closeWanted, &m_saving, [this] { m_saving.closeApplication(); });
    connect(&m_sessionEnd, &SessionEnd::came, &m_saving, &SavingAndExit::closeWithSession);
    connect(&m_saving, &SavingAndExit::closeConfirmed, &m_login, &Login::end);
    connect(&m_saving, &SavingAndExit::closeConfirmed, &m_steps.quizGate(), &QuizGate::stop);

    connect(&m_startUp, &StartUp::exitWanted, this, &KXLearningToolsMobile::exitWanted);
    connect(&m_login, &Login::exitWanted, this, &KXLearningToolsMobile::exitWanted);
    connect(&m_saving, &SavingAndExit::exitWanted, this, &KXLearningToolsMobile::exitWanted);
}

void KXLearningToolsMobile::displayIntro()
{
    m_intro = std::make_unique<IntroMainPage>();
    connect(m_intro.get(), &IntroMainPage::StartLearning, this, &KXLearningToolsMobile::startLearningHandler);
    connect(m_intro.get(), &IntroMainPage::CloseAppByIntro, this, [this] { m_saving.closeApplication(true); });
    Q_EMIT introChanged();
}

void KXLearningToolsMobile::startLearningHandler()
{
    if (!LearningStartChecker::getInstnace().learningRunning() || m_startLoading.isRunning())
        return;
    m_startLoading.loadingDefaultStart();
    Clock::instance().later(StartMs, this, [this] {
        const bool hasStarted = m_steps.startLearning(ANEHWKeyboard().checkHWKeyboard());
        m_startLoading.loadingDefaultStop();
        if (hasStarted)
            return;
        m_lastNotice.tellUnexplained();
    });
}

void KXLearningToolsMobile::enterLearning()
{
    if (std::exchange(m_isLearning, true))
        return;
    TopMainMenu::topMenu = &m_topMenu;
    m_saving.begin();
    Q_EMIT learningEntered();
    m_intro.release()->deleteLater(); // its view goes first
    Q_EMIT introChanged();
}
