#include "shell/StepChoice.h"

#include "foundation/Const.h"
#include "globals/AppGlobalInfos.h"
#include "globals/CodeManager.h"
#include "records/QuizReport.h"
#include "study/StepTraits.h"

namespace
{

using enum StudyStepCodeEnum;

LearningManager &study()
{
    return *LearningManager::current();
}

/// Whether a homework's step may be opened once it is complete. A recording may have been lost on its way to the
/// teacher.
bool isOpenedAgain(StudyStepCodeEnum step)
{
    return step == GrammarQuestionSolve || step == SpeakingSpeechRecognition || step == SpeakingComposition;
}

QString nameOf(StudyMenuCodeEnum menu)
{
    return AppGlobalInfos::getInstance().codeManager()->getCodeName(CodeManager::CONTENT_MENU_CODE, value(menu));
}

/// None when the contents has no such step.
MenuStepInfo::Node wordCheckUp()
{
    const QString menu = value(StudyMenuCodeEnum::MVCCU);
    const MenuStepInfo::Node group = study().currentMenuStep()->findParent(menu);
    return group ? group->submenus().get(menu) : nullptr;
}

/// Whether the learner has still to choose his words. There may be none to choose from.
bool waitsForWords()
{
    const MenuStepInfo::Node checkUp = wordCheckUp();
    return checkUp && !checkUp->isExceptionToProgress && checkUp->progressRate() < 100;
}

/// Empty when nothing is asked before the step's first page.
StepTraits::TypeQuestion typeQuestionOf(StudyStepCodeEnum step, bool canTyping)
{
    const StepTraits::TypeQuestion &question = StepTraits::of(step).typeQuestion;
    const bool isAsked = (canTyping || !question.needsTyping)
        && (question.isOfReading || study().studyType() != StudyTypeEnum::EnglishReading);
    return isAsked ? question : StepTraits::TypeQuestion();
}

} // namespace

StepChoice::StepChoice(const ExecuteArgs &arguments, PageLife &pages, LeftMainMenu &leftMenu)
    : m_arguments(arguments)
    , m_pages(pages)
    , m_leftMenu(leftMenu)
{
    connect(&m_quizGate, &QuizGate::saveWanted, this, [this] { Q_EMIT saveWanted(false, true); });
    m_leftMenu.listen(MenuClickEvent::MENU_CLICK, this, [this](MenuClickEvent &event) { menuClicked(event); });
}

bool StepChoice::startLearning(bool canTyping)
{
    if (!study().currentMenuStep())
        return false;
    Q_EMIT learningEntered();
    KXContents &contents = *study().currentContents();
    contents.wordStudyPossibleCheck();
    m_leftMenu.setBookTitle(contents.contentsEntity()->bookName);
    m_leftMenu.setUnitTitle(contents.contentsEntity()->title);
    m_leftMenu.setContentsMenuCodeInfo(
        *AppGlobalInfos::getInstance().codeManager()->getCodeInfo(CodeManager::CONTENT_MENU_CODE));
    m_leftMenu.setContentsMenu(study().currentMenuStep());
    m_pages.pageFactory().option = &study().learningOptions();
    m_pages.pageFactory().canTyping = canTyping;
    takeUpPassedOver();

    const bool isLed = study().isListening() && m_arguments.isHomework() && study().progressRate() < 100;
    if (m_arguments.isHomework())
        QuizReport::restoreMarks(study());
    m_leftMenu.setContentsMenuEnabled(!isLed && study().studyType() != StudyTypeEnum::Grammar);
    study().saveUnreportedHomework();

    if (const Node first = study().getNextMenuInCurrentContents({}))
        goOn(first, {});
    else
        Q_EMIT reportWanted();
    return true;
}

/// What had no page in an earlier run may have one by now. The mark of the others stays, for they still count.
void StepChoice::takeUpPassedOver() const
{
    for (const Node &step : passedOver())
        step->learningStepHistory->studySkip.clear();
}

QList<StepChoice::Node> StepChoice::passedOver() const
{
    QList<Node> steps;
    for (const Node &group : study().currentMenuStep()->submenus().values()) {
        for (const Node &step : group->submenus().values()) {
            const LearningStepHistory &history = *step->learningStepHistory;
            if (history.studySkip == "T" && m_pages.pageFactory().hasPage(history.stepCode))
                steps.append(step);
        }
    }
    return steps;
}

void StepChoice::menuClicked(MenuClickEvent &event)
{
    Q_EMIT learningEntered();
    if (!event.stepCode || !event.menuCode)
        return;
    const QString reason = refusal(*event.stepCode);
    m_wasRefused = !reason.isEmpty();
    if (!m_wasRefused) {
        if (!m_isOwnChoice)
            m_offeredOnce.removeAll(value(*event.menuCode)); // he may leave it half done, and it comes again
        open(*event.stepCode, *event.menuCode);
        return;
    }
    event.preventDefault();
    // what the shell chose itself it passes over without a word
    if (!m_isOwnChoice)
        NoticePopup::opens(Popup::Owner::LearningArea, EnumPopupMode::WARNING_MODE, reason);
}

QString StepChoice::refusal(StudyStepCodeEnum step) const
{
    if (!m_arguments.isHomework())
        return {};
    const auto history = study().getCurrentLearningHistory(step);
    if (!isOpenedAgain(step) && history && history->progressRate() >= 100)
        return "완료한 학습입니다.";
    if (StepTraits::of(step).needsChosenWords && waitsForWords())
        return nameOf(StudyMenuCodeEnum::MVCCU) + "단계를 먼저 해야합니다.";
    if (step == Quiz && !areOthersDone())
        return "모든 학습을 완료 후 할 수 있습니다.";
    return {};
}

/// Whether nothing that this device can do is left beside the quiz and the essay.
bool StepChoice::areOthersDone() const
{
    for (const Node &group : study().currentMenuStep()->submenus().values()) {
        if (group->progressRate() >= 100 || group->isExceptionToProgress || group->is(StudyMenuCodeEnum::MQUIZ)
            || group->is(StudyMenuCodeEnum::ESSAYL))
            continue;
        for (const Node &step : group->submenus().values()) {
            if (!step->isExceptionToProgress && step->progressRate() < 100
                && !StepTraits::of(step->stepCode).isDesktopOnly)
                return false;
        }
    }
    return true;
}

void StepChoice::open(StudyStepCodeEnum step, StudyMenuCodeEnum menu)
{
    if (StepTraits::of(step).isDesktopOnly && !study().isListening()) {
        openDesktopOnlyNotice(menu);
        return;
    }
    // the answers of the grammar quiz belong to the row of the study, which the first save makes
    if (step == GrammarQuiz && study().currentUserStudyInfo()->userStudyRawid.isEmpty())
        Q_EMIT saveWanted(false, true);
    // from now on the tutor's report comes from the history, which also has what was answered in an earlier run
    if (step == GrammarQuestionSolve)
        study().addCurrentQuizResultDataInfo(nullptr);
    if (step == Quiz)
        m_quizGate.checkForloadQuiz([this, menu] { askTypeOrLoad(Quiz, menu); });
    else
        askTypeOrLoad(step, menu);
}

void StepChoice::askTypeOrLoad(StudyStepCodeEnum step, StudyMenuCodeEnum menu)
{
    const auto load = [this, step, menu] { m_pages.loadStudyPageGroupByStep(step, menu); };
    const StudyPageFactory &factory = m_pages.pageFactory();
    const auto question = typeQuestionOf(step, factory.canTyping);
    if (question.option.isEmpty()) {
        load();
        return;
    }
    LearningOptions &options = study().learningOptions();
    const auto data = study().currentContents()->getStudyStepInfo(step);
    if (!question.withoutKorean.isEmpty() && data && !data->haveaKrText)
        options.setOption(step, question.option, question.withoutKorean);
    const bool isAnswered = options.getStepOptions(step).containsKey(question.option) && !question.isAskedEachTime;
    std::unique_ptr<StepTypePopup> popup;
    if (!m_arguments.isHomework() && !isAnswered)
        popup = factory.createTypePopup(step);
    if (!popup) {
        load();
        return;
    }
    if (m_pages.isStep(step))
        return;
    m_pages.endStudy();
    m_pages.clearContainer();
    m_pages.announce(menu);
    m_typePopup = std::move(popup);
    connect(m_typePopup.get(), &Popup::closed, this, [this, step, load, option = question.option] {
        study().learningOptions().setOption(step, option, m_typePopup->selectedType);
        load();
    });
    m_typePopup->open(Popup::Owner::Application);
}

void StepChoice::studyEndHandler(const LearningEvent &event)
{
    const QString ended = event.menuCode ? value(*event.menuCode) : QString();
    const auto &history = m_pages.page()->learningStepHistory();
    if (!history || history->selectedQuestCount == 0 || history->studySkip == "T")
        m_offeredOnce.append(ended);
    if (!m_arguments.isHomework() && !study().lookForNextMenu(ended, m_offeredOnce)) {
        Q_EMIT saveWanted(true, true); // the page goes on if the learner does not leave
        return;
    }
    m_pages.endStudy();
    const Node next = study().getNextMenuInCurrentContents(ended, m_offeredOnce);
    if (!m_arguments.isHomework()) {
        goOn(next, ended);
        return;
    }
    if (!next && study().progressRate() >= 100) {
        Q_EMIT saveWanted(true, true);
        Q_EMIT reportWanted();
        return;
    }
    const bool isOnlyMicrophoneLeft =
        study().isListening() && study().currentContents()->studyUnit().isStudyFinishOutsideMic;
    if (event.stepCode == Quiz && next && next->stepCode == value(Essay))
        m_pages.loadStudyPageGroupByStep(Essay, StudyMenuCodeEnum::ESSAY);
    else if (event.stepCode == Quiz || isOnlyMicrophoneLeft)
        openNotCompeteHomeworkForNoMic();
    else
        goOn(next, ended);
    Q_EMIT saveWanted(false, false);
}

/// The quiz of a homework decides what is left to do.
void StepChoice::menuFlowChangeHandler(const LearningEvent &event)
{
    if (event.type == LearningEvent::MENU_CHANGE.text) {
        if (study().lcStudyCode() != LCStudyCodeEnum::ZD)
            return;
        if (study().currentContents()->bookEntity().bookLevelGroup == LevelCodeEnums::Elementary)
            study().listeningMenuFlowChange();
        else
            study().listeningMenuFlowChangeMiddle();
    } else if (event.type == LearningEvent::GRAMMAR_MENU_CHANGE.text) {
        study().grammarMenuFlowChange();
        return; // shown with the page's next event
    }
    m_leftMenu.setContentsMenu(study().currentMenuStep());
}

/// Opens the next step of the contents, or else the first after it that may be opened. The step that has just ended
/// comes again only when no other does.
void StepChoice::goOn(Node next, const QString &ended)
{
    QStringList passed = m_offeredOnce;
    Node again;
    if (next && next->menuCode == ended && !study().isNextMenuBGroupFirst()) {
        again = next;
        passed.append(ended);
        next = study().lookForNextMenu(ended, passed);
    }
    while (next) {
        if (select(next))
            return;
        passed.append(next->menuCode);
        const Node checkUp = wordCheckUp();
        const bool isBehindWords =
            StepTraits::of(next->stepCode).needsChosenWords && checkUp && !passed.contains(checkUp->menuCode);
        next = isBehindWords ? checkUp : study().lookForNextMenu(ended, passed);
    }
    if (again)
        m_pages.loadStudyPageGroupByStep(
            *Convert<StudyStepCodeEnum>(again->stepCode), *Convert<StudyMenuCodeEnum>(again->menuCode), true);
    else
        nothingCanBeOpened();
}

/// False when the rules refuse it.
bool StepChoice::select(const Node &step)
{
    const auto menu = Convert<StudyMenuCodeEnum>(step->menuCode);
    m_wasRefused = true;
    m_isOwnChoice = true;
    if (menu)
        m_leftMenu.setSelectedContentsMenu(*menu);
    m_isOwnChoice = false;
    return !m_wasRefused;
}

void StepChoice::nothingCanBeOpened()
{
    if (m_arguments.isHomework())
        openNotCompeteHomeworkForNoMic();
    else
        Q_EMIT saveWanted(true, true);
}

void StepChoice::openNotCompeteHomeworkForNoMic()
{
    const bool needsMicrophone = Const::machineEnum == MachineEnums::PC
        || std::ranges::any_of(passedOver(), [](const Node &step) { return step->progressRate() < 100; });
    NoticePopup::opens(Popup::Owner::Application, EnumPopupMode::WARNING_MODE,
        needsMicrophone ? "마이크가 필요한 항목을 제외한 모든 항목을 완료 하였습니다.\n"
                          "숙제 완료를 위해서는 마이크 설정을 확인 후 숙제를 완료하시기 바랍니다."
                        : "모바일 학습으로 진행 가능한 모든 학습을 완료 하였습니다.\n"
                          "숙제 완료는 PC 에서 학습을 완료 하시기 바랍니다.",
        "프로그램을 종료합니다.", {this, [this] { Q_EMIT closeWanted(); }});
}

void StepChoice::openDesktopOnlyNotice(StudyMenuCodeEnum menu)
{
    auto *notice = new NoticePopup(this);
    notice->popupMode = EnumPopupMode::WARNING_MODE;
    notice->topText = '[' + nameOf(menu) + "] 학습은";
    notice->bottomText = "PC에서만 학습이 가능합니다.";
    notice->usingCustom = true;
    notice->usingCustomButtonIndex = 2;
    connect(notice, &Popup::closed, this, [this, notice, refused = value(menu)] {
        notice->deleteLater();
        m_offeredOnce.append(refused);
        goOn(study().lookForNextMenu(refused, m_offeredOnce), refused);
    });
    notice->open(Popup::Owner::Application);
}
