#pragma once

#include "popups/SpeakLoading.h"
#include "shell/BoardTools.h"
#include "shell/ContentsLoading.h"
#include "shell/IntroMainPage.h"
#include "shell/Login.h"
#include "shell/PageLife.h"
#include "shell/SavingAndExit.h"
#include "shell/SessionEnd.h"
#include "shell/SidePanels.h"
#include "shell/StartUp.h"
#include "shell/StepChoice.h"

/// The application: it holds the parts of the shell, each with one concern, and joins them.
class KXLearningToolsMobile : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("the program makes it")
    Q_PROPERTY(bool isLearning MEMBER m_isLearning NOTIFY learningEntered FINAL)
    Q_PROPERTY(IntroMainPage *intro READ intro NOTIFY introChanged FINAL)
    Q_PROPERTY(PageLife *pages READ pages CONSTANT FINAL)
    Q_PROPERTY(LeftMainMenu *leftMenu READ leftMenu CONSTANT FINAL)
    Q_PROPERTY(TopMainMenu *topMenu READ topMenu CONSTANT FINAL)
    Q_PROPERTY(SidePanels *panels READ panels CONSTANT FINAL)
    Q_PROPERTY(BoardTools *board READ board CONSTANT FINAL)
    /// The moment between Start and the first page.
    Q_PROPERTY(SpeakLoading *startLoading READ startLoading CONSTANT FINAL)

public:
    KXLearningToolsMobile();

    /// Takes the hub's call.
    void invoke(const QString &invocation) { m_startUp.externalInvokeListener(invocation); }
    /// Once the screen stands.
    void run() { m_startUp.resourceDownComplete(); }

    /// The title screen; none before the start has its values.
    IntroMainPage *intro() const { return m_intro.get(); }
    PageLife *pages() { return &m_pages; }
    LeftMainMenu *leftMenu() { return &m_leftMenu; }
    TopMainMenu *topMenu() { return &m_topMenu; }
    SidePanels *panels() { return &m_panels; }
    BoardTools *board() { return &m_board; }
    SpeakLoading *startLoading() { return &m_startLoading; }

    /// The device's back key, or the window's close button.
    Q_INVOKABLE void closeApplication() { m_saving.closeApplication(); }

Q_SIGNALS:
    void introChanged();
    void learningEntered();
    void exitWanted();

private:
    void joinStart();
    void joinStudy();
    void joinExit();
    void displayIntro();
    void startLearningHandler();
    void enterLearning();

    StartUp m_startUp;
    LastNotice m_lastNotice;
    Login m_login{m_lastNotice};
    StudyDownloads m_downloads{m_lastNotice};
    ContentsLoading m_contents{m_startUp.executeArgs(), m_downloads, m_lastNotice};
    std::unique_ptr<IntroMainPage> m_intro;
    SpeakLoading m_startLoading;
    LeftMainMenu m_leftMenu;
    TopMainMenu m_topMenu;
    PageLife m_pages{m_downloads};
    StepChoice m_steps{m_startUp.executeArgs(), m_pages, m_leftMenu};
    SavingAndExit m_saving{m_startUp.executeArgs(), m_pages};
    SessionEnd m_sessionEnd;
    SidePanels m_panels{m_pages, m_topMenu};
    BoardTools m_board{m_pages};
    bool m_isLearning = false;
};
