#include "records/LearningManager.h"

#include "foundation/Const.h"
#include "foundation/Numbers.h"
#include "globals/AppGlobalInfos.h"
#include "records/HomeworkLearningOptionsMaker.h"
#include "records/LearningHistoryDocument.h"
#include "records/MenuFlow.h"
#include "records/NextMenuRules.h"

LearningManager *LearningManager::current()
{
    return static_cast<LearningManager *>(AppGlobalInfos::getInstance().learningManager());
}

LearningManager::LearningManager()
    : m_isOfStudent(AppGlobalInfos::getInstance().currentUser()
        && AppGlobalInfos::getInstance().currentUser()->userType == UserTypeEnum::Student)
{
}

void LearningManager::addContents(std::unique_ptr<KXContents> contents)
{
    if (!m_contents)
        m_contents = std::move(contents);
}

StudyTypeEnum LearningManager::studyType() const
{
    return m_contents ? m_contents->contentsEntity()->studyType : CurrentStudy::studyType();
}

bool LearningManager::isListening() const
{
    return studyType() == StudyTypeEnum::LC || studyType() == StudyTypeEnum::EnglishListening;
}

LCStudyCodeEnum LearningManager::lcStudyCode() const
{
    return m_record ? m_record->lcStudyCode.value_or(LCStudyCodeEnum::FD) : CurrentStudy::lcStudyCode();
}

MenuStepInfo::Node LearningManager::currentMenuStep()
{
    if (!m_menu && m_contents && !m_contents->templeteXml().isEmpty())
        makeStepStudyInfo();
    return m_menu;
}

void LearningManager::makeStepStudyInfo()
{
    makeLearingOption();
    if (m_record && m_record->learningHistoryXML.startsWith("<nClass")) {
        if (const auto history = LearningHistoryDocument::restoreHistoryData(m_record->learningHistoryXML, *this)) {
            KXStudyUnit &unit = m_contents->studyUnit();
            if (unit.scriptList().value(history->scriptIndex)) // there may have been others when it was saved, or none
                unit.currentScriptIndex = history->scriptIndex;
            recogUseData.contentsPathNum = history->contentsPathNum;
            m_menu = history->root;
        }
    }
    if (!m_menu)
        m_menu = MenuStepInfo::makeMenuStepInfoByTemplate(m_contents->templeteXml(), *this);
    if (m_menu && m_record && !m_record->writingRawid().isEmpty()
        && !m_menu->isChild(value(StudyMenuCodeEnum::ESSAYL))) {
        const MenuStepInfo::Node group = MenuStepInfo::makeGroup(value(StudyMenuCodeEnum::ESSAYL));
        group->addSubmenu(MenuStepInfo::makeStep(value(StudyMenuCodeEnum::ESSAY), StudyStepCodeEnum::Essay));
        m_menu->addSubmenu(group);
    }
}

void LearningManager::makeLearingOption()
{
    if (!m_record || studyType() == StudyTypeEnum::FlashMedia)
        return;
    const auto options = HomeworkLearningOptionsMaker::makeNewLearningOptions(m_record->optionHomework);
    if (!options)
        return;
    m_options = *options;
    if (m_options.speakLevel)
        m_contents->studyUnit().speakLevel = *m_options.speakLevel;
}

std::shared_ptr<LearningStepHistory> LearningManager::getCurrentLearningHistory(StudyStepCodeEnum stepCode)
{
    const MenuStepInfo::Node root = currentMenuStep();
    return root ? root->getLearningHistory(value(stepCode)) : nullptr;
}

qint32 LearningManager::kxPoint() const
{
    return withoutFraction((m_menu ? m_menu->kxpoint() : 0) + double(getBonusPointAtCompleteLearing()));
}

qint32 LearningManager::getBonusPointAtCompleteLearing() const
{
    return progressRate() < 100 || (m_record && m_record->isLate()) ? 0 : bonusPointAtCompleteLearing;
}

MenuStepInfo::Node LearningManager::getNextMenuInCurrentContents(const QString &menuCode, const QStringList &passedOver)
{
    if (!currentMenuStep())
        return nullptr;
    leaveOutWithoutQuestions(menuCode);
    const NextMenuRules::Result result = NextMenuRules::next(*this, *m_menu, menuCode, passedOver);
    m_contents->studyUnit().isStudyFinishOutsideMic = result.isFinishOutsideMic;
    m_isNextMenuBGroupFirst = result.wentToNextScript;
    return result.next;
}

MenuStepInfo::Node LearningManager::lookForNextMenu(const QString &menuCode, const QStringList &passedOver) const
{
    if (!m_menu)
        return nullptr;
    leaveOutWithoutQuestions(menuCode);
    // the rules try out scripts
    KXStudyUnit &unit = m_contents->studyUnit();
    const auto stay = qScopeGuard([&unit, current = unit.currentScriptIndex] { unit.currentScriptIndex = current; });
    return NextMenuRules::next(*this, *m_menu, menuCode, passedOver).next;
}

/// A step whose page ended without having anything to ask does not count. It would be offered for ever.
void LearningManager::leaveOutWithoutQuestions(const QString &menuCode) const
{
    const MenuStepInfo::Node group = m_menu->findParent(menuCode);
    if (!group)
        return;
    const MenuStepInfo::Node step = group->submenus().get(menuCode);
    if (const auto history = step->learningStepHistory; history && history->wasStarted())
        step->isExceptionToProgress = history->selectedQuestCount == 0 && history->studySkip != "T";
}

void LearningManager::listeningMenuFlowChange()
{
    if (m_menu && m_options.isHomework())
        MenuFlow::afterListeningQuiz(*m_menu, m_contents->studyUnit().checkQuizAllCorrectAnswer());
}

void LearningManager::listeningMenuFlowChangeMiddle()
{
    if (m_menu && m_options.isHomework())
        MenuFlow::afterListeningQuizMiddle(*m_menu, m_contents->studyUnit().checkQuizAllCorrectAnswer());
}

void LearningManager::grammarMenuFlowChange()
{
    if (m_menu && m_options.isHomework())
        MenuFlow::afterGrammarQuiz(*m_menu);
}

qint32 LearningManager::studyTextCount(const QString &menuCode) const
{
    const bool isDictation =
        menuCode != value(StudyMenuCodeEnum::MLIQUIZ) && menuCode != value(StudyMenuCodeEnum::MLIQT);
    const LCStudyCodeEnum code = m_options.isHomework() ? lcStudyCode() : LCStudyCodeEnum::FD;
    return m_contents->studyUnit().kxTextAllCount(isDictation, code);
}

void LearningManager::setStoreLearingHistory(std::unique_ptr<IStoreHistory> store)
{
    m_store = std::move(store);
    m_store->learningManager = this;
}

void LearningManager::saveLearingHistory(bool complete)
{
    if (!m_isOfStudent)
        return;
    if (!m_store->isComplete())
        Log2File::getInstance().logging(
            "LearningManager", Log2File::INFO, "[저장체크] 이전 DB작업 완료 못함!!!!!!!!!!");
    m_store->saveLearningHistory(complete);
}

bool LearningManager::saveUnreportedHomework()
{
    const bool isUnreported = m_record && m_record->isHomework()
        && m_record->report != UserStudyHomeworkInfo::Report::Accepted && currentMenuStep() && progressRate() >= 100;
    if (isUnreported)
        saveLearingHistory(true);
    return isUnreported;
}

UserStudyHomeworkInfo &LearningManager::getUserLearingHistoryInfoForSave()
{
    const auto history = LearningHistoryDocument::geteringHistoryData(*this);
    const double bonus = getBonusPointAtCompleteLearing();
    m_record->studyTextCount = m_contents->textCount();
    m_record->studyWordCount = m_contents->wordCount();
    m_record->kxPoint = withoutFraction(history.summary.pointSum + bonus);
    m_record->kxLearingPoint = withoutFraction(history.summary.learningPointSum + bonus);
    m_record->studyTime = withoutFraction(history.summary.learningTimeSum);
    m_record->progress = withoutFraction(history.summary.progressAvg());
    if (m_record->progress >= 100 && !m_record->endDate.isValid())
        m_record->endDate = Const::syncDate.current();
    m_record->learningHistoryXML = history.xmlData;
    m_record->detailProcess = history.detailProgress;
    m_record->lcAnswer = history.lcAnswer;
    return *m_record;
}
