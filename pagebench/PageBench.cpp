/*
 * Brings a single study page on the screen by joining start-up, login, downloads and contents
 * loading through signals. The hub's call starts the chain: the started signal begins the login,
 * the login begins the downloads and later the contents, and open runs when the downloads are
 * ready. What the page then reports or asks for is written to the log, and a closed last notice
 * ends the program.
 */
#include "pagebench/PageBench.h"

#include "downloads/LearningStartChecker.h"
#include "globals/AppGlobalInfos.h"

PageBench::PageBench(const QString &page, const QStringList &options)
    : m_page(page)
    , m_options(options)
{
    LoadingPopup::getInstance().setLoading(std::make_unique<ProgressLoading>());
    connect(
        &m_startUp, &StartUp::started, this, [this] { m_login.begin(m_startUp.executeArgs(), m_startUp.edition()); });
    connect(&m_login, &Login::loggedIn, this, [this] {
        // The task is named before the downloads begin, so that they cannot be taken for complete
        // without the contents.
        LearningStartChecker::getInstnace().addDoTask("getContents");
        m_downloads.begin(AppGlobalInfos::getInstance().downloadSeverInfo(), !m_startUp.isResourceDownComplete());
    });
    connect(&m_login, &Login::finished, &m_contents, &ContentsLoading::getContents);
    connect(&m_downloads, &StudyDownloads::readyToStart, this, &PageBench::open);
    connect(&m_pages, &PageLife::studyEnded, this, [this](const LearningEvent &event) {
        qInfo("The step has ended at %d %%.", event.progressRate);
        m_pages.endStudy();
    });
    connect(&m_pages, &PageLife::commanded, this, [](const SPGCommand &command) {
        qInfo("The page asks for %s.", command.commandEnums ? qPrintable(value(*command.commandEnums)) : "nothing");
    });

    connect(&m_startUp, &StartUp::exitWanted, this, &PageBench::exitWanted);
    connect(&m_login, &Login::exitWanted, this, &PageBench::exitWanted);
    connect(&m_lastNotice, &Popup::closed, this, &PageBench::exitWanted);
    // Comes after all connections, so that a signal sent during it is not missed.
    m_startUp.initialize();
}

QString PageBench::stepOf(const QString &page)
{
    // "FlashListeningPage" gives the code of Listening, while "PAWR" stays as it is.
    return page.startsWith("Flash") ? value(StudyStepCodeEnum::Listening) : page;
}

void PageBench::start(const QString &invocation)
{
    m_startUp.externalInvokeListener(invocation);
    m_startUp.resourceDownComplete();
}

void PageBench::open()
{
    LearningManager &study = *LearningManager::current();
    const MenuStepInfo::Node root = study.currentMenuStep();
    study.currentContents()->wordStudyPossibleCheck();
    // The factory keeps a pointer into the current study, so that study has to outlive its use.
    m_pages.pageFactory().option = &study.learningOptions();
    m_pages.pageFactory().canTyping = true;
    // The report is no step, so it leaves before the name is converted to one.
    if (m_page == "ReportPage") {
        openReport();
        return;
    }
    const auto step = Convert<StudyStepCodeEnum>(stepOf(m_page));
    for (const QString &option : m_options)
        study.learningOptions().setOption(*step, option.section('=', 0, 0), option.section('=', 1));
    const auto history = root->getLearningHistory(stepOf(m_page));
    // Ends the program here, as the menu code is dereferenced below.
    if (!history || !history->menuCode)
        qFatal("The contents has no step %s.", qPrintable(m_page));
    if (m_page == "FlashListeningOriginalPage")
        m_pages.openPage(StudyPageFactory::createFlashListeningOriginalPage(), *step, *history->menuCode);
    else if (m_page == "FlashListeningPage")
        m_pages.openPage(m_pages.pageFactory().createFlashListening(), *step, *history->menuCode);
    else
        m_pages.loadStudyPageGroupByStep(*step, *history->menuCode);
}

// Gives each step one answer out of 100 points before the report is loaded. The points follow the
// length of the step's code, so they vary: 4 letters give 48, 8 letters 76.
void PageBench::openReport()
{
    for (const auto &group : LearningManager::current()->currentMenuStep()->submenus().values()) {
        for (const auto &step : group->submenus().values()) {
            LearningStepHistory &history = *step->learningStepHistory;
            history.selectedQuestCount = 1;
            history.maxKXPoint = 100;
            history.addUserAnswer("0", history.createUserAnswer({.points = 20 + 7 * int(step->menuCode.size())}));
        }
    }
    m_pages.loadReport();
}
