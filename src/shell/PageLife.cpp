#include "shell/PageLife.h"

#include "controls/Look.h"
#include "downloads/LearningStartChecker.h"
#include "foundation/Log2File.h"
#include "globals/AppGlobalInfos.h"
#include "globals/CodeManager.h"
#include "media/DefaultEffectEnum.h"
#include "pages/report/ReportPage.h"
#include "popups/LastPress.h"
#include "popups/LoadingPopup.h"
#include "records/LearningManager.h"
#include "study/StepTraits.h"

namespace
{

constexpr int LoadingMs = 100;

LearningStartChecker &gate()
{
    return LearningStartChecker::getInstnace();
}

/// What the contents has for the step, or else nothing to ask, of the class that the page studies.
std::shared_ptr<StudyStepEntity> dataOf(StudyStepCodeEnum step)
{
    const KXContents &contents = *LearningManager::current()->currentContents();
    const auto isOfWords = [](const auto &data) { return std::dynamic_pointer_cast<WordStudyInfo>(data) != nullptr; };
    const auto data = contents.getStudyStepInfo(step);
    const auto none = StudyStepFactory::createStudyStep(value(step));
    none->contentsEntity = contents.contentsEntity();
    if (data && isOfWords(data) == isOfWords(none))
        return data;
    if (data)
        Log2File::getInstance().logging("PageLife", Log2File::WARN, "step {0} studies {1}, which its data lacks",
            value(step), isOfWords(none) ? "words" : "a text");
    return none;
}

QString backgroundOf(StudyMenuCodeEnum menu)
{
    const MenuStepInfo::Node root = LearningManager::current()->currentMenuStep();
    const MenuStepInfo::Node group = root ? root->findParent(value(menu)) : nullptr;
    if (!group)
        return {};
    const QString name = group->menuCode == "MFM" ? "mdc" : group->menuCode.toLower();
    return "images/main/userskin/{level}/skin_bg_" + name + "_v4.png";
}

} // namespace

PageLife::PageLife(StudyDownloads &downloads)
    : m_downloads(downloads)
{
    connect(&downloads, &StudyDownloads::jobEnded, this, &PageLife::jobEnded);
    m_startNotice.coversFrom = TopBarHeight;
    connect(&m_startNotice, &Popup::openChanged, this, &PageLife::introducingChanged);
    connect(&m_startNotice, &Popup::closed, this, &PageLife::directionEnded);
}

PageLife::~PageLife() = default;

void PageLife::loadStudyPageGroupByStep(StudyStepCodeEnum step, StudyMenuCodeEnum menu, bool anew)
{
    Log2File::getInstance().logging(
        this, Log2File::INFO, "[**LOADING PAGE] STEP:{0}, MENU:{1} loading...", value(step), value(menu));
    LearningManager &study = *LearningManager::current();
    if (isStep(step) && step != StudyStepCodeEnum::GrammarQuestionSolve && !anew) {
        if (m_phase == Phase::Ended && study.isListening() && study.isNextMenuBGroupFirst())
            startNextScript();
        return;
    }
    openPage(m_pageFactory.createStudyPage(step), step, menu);
}

void PageLife::openPage(std::unique_ptr<StudyPageGroup> page, StudyStepCodeEnum step, StudyMenuCodeEnum menu)
{
    LearningManager &study = *LearningManager::current();
    endStudy();
    clearContainer();
    page->setStudyStepEntity(dataOf(step));
    page->setLearningStepHistory(study.getCurrentLearningHistory(step));
    announce(menu);
    loadStudyPageGroup(std::move(page));
}

void PageLife::loadReport()
{
    clearContainer();
    m_title = Look::text("학습 결과", "Results");
    m_background = "images/main/userskin/{level}/skin_bg_mquiz_v4.png";
    loadStudyPageGroup(std::make_unique<report::ReportPage>());
}

void PageLife::announce(StudyMenuCodeEnum menu)
{
    m_title = AppGlobalInfos::getInstance().codeManager()->getCodeName(CodeManager::CONTENT_MENU_CODE, value(menu));
    m_background = backgroundOf(menu);
    Q_EMIT pageChanged();
}

void PageLife::loadStudyPageGroup(std::unique_ptr<StudyPageGroup> page)
{
    showLoading();
    m_page = std::move(page);
    setShown(false);
    listenTo(*m_page);
    const StudyPageGroup::DownloadJobs jobs = m_page->downloadImagesInfo();
    Q_EMIT pageLoaded(m_page->stepCode());
    Q_EMIT pageChanged();
    m_downloads.downloadImageForSPG(m_page->stepCode(), jobs, m_title);
    m_phase = Phase::Fetching; // not before all jobs are known, because empty ones end at once
    goOnWhenFetched();
}

void PageLife::listenTo(StudyPageGroup &page)
{
    const auto pass = [&](const EventType<LearningEvent> &type, void (PageLife::*signal)(const LearningEvent &)) {
        page.listen(type, this, [this, signal, &page](LearningEvent &event) {
            if (&page == m_page.get()) // a former one may still be within the event that ended it
                Q_EMIT(this->*signal)(event);
        });
    };
    pass(LearningEvent::STUDY_END, &PageLife::studyEnded);
    pass(LearningEvent::STUDY_PROGRESS, &PageLife::progressed);
    if (isStep(StudyStepCodeEnum::GrammarQuiz)) {
        pass(LearningEvent::GRAMMAR_MENU_CHANGE, &PageLife::menuFlowChanged);
        pass(LearningEvent::GRAMMAR_MENU_ADD_VIEW, &PageLife::menuFlowChanged);
    } else {
        pass(LearningEvent::MENU_CHANGE, &PageLife::menuFlowChanged);
    }
    page.listen(LearningEvent::TOP_MENU, this, [this](LearningEvent &) { Q_EMIT topMenuToggled(); });
    page.listen(
        SPGCommandEvent::SPGCommands, this, [this](SPGCommandEvent &event) { spgCommandListener(event.command); });
}

void PageLife::spgCommandListener(SPGCommand &command)
{
    if (command.commandEnums == SPGCommandEnums::DownloadJobCount)
        command.receiveData = m_downloads.jobCount();
    else if (command.commandEnums == SPGCommandEnums::CompleteAnimation)
        displayCompleteAni();
    else
        Q_EMIT commanded(command);
}

void PageLife::jobEnded(const QString &job)
{
    if (!m_page)
        return;
    m_page->downloadCompleteImages(job);
    goOnWhenFetched();
}

/// Not over the question whether to quit: the page waits for its answer.
void PageLife::showLoading()
{
    if (!m_isLearnerAsked)
        LoadingPopup::getInstance().show(Popup::Owner::Application);
}

void PageLife::goOnWhenFetched()
{
    const QString stepCode = m_page->stepCode();
    const bool isWaiting = gate().remainTaskCount(stepCode) > 0 || gate().remainTaskCount() > 0
        || (StepTraits::of(stepCode).needsEncoder && gate().containsOptionTask("lame"));
    if (m_phase != Phase::Fetching || isWaiting)
        return;
    gate().AdditionalCheckTask().clear();
    m_downloads.clearProgress();
    m_phase = Phase::Starting;
    m_timerForLoading = Clock::instance().every(LoadingMs, this, [this] {
        if (!m_isLearnerAsked)
            showStartNotice();
    });
}

void PageLife::showStartNotice()
{
    Clock::instance().cancel(m_timerForLoading);
    LoadingPopup::getInstance().close(true);
    setShown(!m_page->asksNothing()); // it may stay, without ever being started
    Log2File::getInstance().logging(this, Log2File::INFO, "[**PAGE SHOWN] STEP:{0}", m_page->stepCode());
    const auto information = m_page->asksNothing() ? std::nullopt : m_page->information();
    if (!information || !information->isUseStartAnimation || m_introducedSteps.contains(m_page->stepCode())) {
        start();
        return;
    }
    m_introducedSteps.append(m_page->stepCode());
    m_startNotice.popupMode = EnumPopupMode::DIRECTION_MODE;
    m_startNotice.topText = information->mainText;
    m_startNotice.bottomText = information->subText;
    m_startNotice.useConfirmButton = true;
    m_startNotice.closeTime = 0;
    m_startNotice.open(Popup::Owner::LearningArea);
    if (information->soundUrl.isEmpty())
        return;
    m_direction.play(information->soundUrl, [this] {
        // who could not hear it reads
        if (m_direction.player().isFileLoaded())
            m_startNotice.close(true);
    });
}

/// The notice has gone, by the learner's hand or because the direction has been heard.
void PageLife::directionEnded()
{
    m_direction.stop();
    if (m_phase != Phase::Starting)
        return;
    if (std::exchange(m_isFirstStudy, false))
        firstOpenScaleCalc();
    start();
}

void PageLife::start()
{
    m_phase = Phase::Running;
    const auto &history = m_page->learningStepHistory();
    if (!history) {
        LastPress::questionCame(); // who still presses means what led to the report
        return;
    }
    history->start();
    Q_EMIT studyStarted();
    m_page->enterStep();
}

/// The page goes on after its end, and so does the learner's time.
void PageLife::startNextScript()
{
    m_phase = Phase::Running;
    m_page->learningStepHistory()->start();
    runCommand(SPGCommandEnums::ScriptNext, QVariantMap{{"CMD", value(SPGCommandEnums::None)}});
}

void PageLife::endStudy()
{
    if (!m_page)
        return;
    m_phase = Phase::Ended;
    Clock::instance().cancel(m_timerForLoading);
    m_startNotice.close();
    m_page->leaveStep();
    if (const auto &history = m_page->learningStepHistory())
        history->end();
}

void PageLife::clearContainer()
{
    if (!m_page)
        return;
    // its view goes first, and neither within an event of the page
    StudyPageGroup *former = m_page.release();
    Q_EMIT pageChanged();
    former->deleteLater();
}

void PageLife::setLearnerAsked(bool isAsked)
{
    m_isLearnerAsked = isAsked;
    if (m_phase == Phase::Fetching)
        showLoading();
    runCommand(isAsked ? SPGCommandEnums::EndClick : SPGCommandEnums::NotEnd, true);
}

void PageLife::runCommand(SPGCommandEnums command, const QVariant &data)
{
    if (!m_page)
        return;
    SPGCommand order(command, data);
    m_page->runCommand(order);
}

void PageLife::setShown(bool isShown)
{
    m_isShown = isShown;
    Q_EMIT shownChanged();
}

void PageLife::displayCompleteAni()
{
    m_completeAnimation.show(Popup::Owner::LearningArea, {AnimationInfo::complete()}, true, false);
}
