#include "shell/ContentsLoading.h"

#include "content/GetEssayDataQuery.h"
#include "content/GetStudyXMLDataQuery.h"
#include "content/GetWordListDataQuery.h"
#include "downloads/LearningStartChecker.h"
#include "foundation/Const.h"
#include "foundation/UtilApi.h"
#include "globals/AppGlobalInfos.h"
#include "globals/SaveComplete.h"
#include "records/ClassQuery.h"
#include "records/HomeworkQuery.h"
#include "records/StoreLearningHistory3.h"
#include "shell/StudyUnitRules.h"
#include "study/StepTraits.h"

namespace
{

LearningManager &study()
{
    return *LearningManager::current();
}

const UserEntity &user()
{
    return *AppGlobalInfos::getInstance().currentUser();
}

} // namespace

ContentsLoading::ContentsLoading(const ExecuteArgs &arguments, StudyDownloads &downloads, LastNotice &lastNotice)
    : m_arguments(arguments)
    , m_downloads(downloads)
    , m_lastNotice(lastNotice)
{
}

QueryCallback ContentsLoading::then(Step step)
{
    return {this, [this, step](const QueryResultEntity &result) { (this->*step)(result); }};
}

void ContentsLoading::getContents()
{
    const auto next = then(&ContentsLoading::getContentsHandler);
    if (user().userType == UserTypeEnum::Student)
        GetStudyXMLDataQuery::GetContentsList(next, m_arguments.contentsRawid, user().userRawid, user().userType);
    else
        GetStudyXMLDataQuery::GetContentsList(next, m_arguments.contentsRawid);
}

void ContentsLoading::getContentsHandler(const QueryResultEntity &result)
{
    if (result.count < 1) {
        m_lastNotice.tell("알 수 없는 컨텐츠 입니다.");
        return;
    }
    BookEntity book;
    book.setData(result.rowset.first());
    const auto entity = std::make_shared<ContentsEntity>();
    entity->setData(result.rowset.first());
    UtilApi::tracelog("MAIN", "-->컨텐츠:", "TITLE : ", entity->title.value());
    Q_EMIT titlesKnown(entity->bookName, entity->title);

    SeriesEntity series;
    series.seriesCode = book.seriesCode;
    auto contents = std::make_unique<KXContents>(book, series, entity);
    if (!contents->MakeContentsToKXContent()) {
        m_lastNotice.tellUnexplained();
        return;
    }
    makeLearningManager(std::move(contents));
    GetWordListDataQuery::getWordList(then(&ContentsLoading::getWordListHandler), entity->rawId, entity->studyType);
}

void ContentsLoading::makeLearningManager(std::unique_ptr<KXContents> contents)
{
    auto store = std::make_unique<StoreLearningHistory3>();
    store->isSaveRankingInfo = true;
    store->isSaveStatisticInfo = true;
    store->isSaveQuizResultInfo = m_arguments.isHomework();
    store->eventDispatcher.listen(
        SaveComplete::SAVE_Complete, this, [this](SaveComplete &event) { Q_EMIT saveComplete(event.isSuccess); });
    auto manager = std::make_unique<LearningManager>();
    manager->setStoreLearingHistory(std::move(store));
    AppGlobalInfos::getInstance().setLearningManager(std::move(manager));
    study().addContents(std::move(contents));
}

void ContentsLoading::getWordListHandler(const QueryResultEntity &result)
{
    if (result.count < 0) {
        m_lastNotice.tellUnexplained();
        return;
    }
    QList<StudyStepCodeEnum> steps;
    for (const auto &[step, code] : EnumTexts<StudyStepCodeEnum>::all) {
        if (StepTraits::of(step).hasWordList)
            steps.append(step);
    }
    study().currentContents()->setWordList(result, steps);
    UtilApi::tracelog("MAIN", "단어 완료");
    getKXStudyUnit();
}

void ContentsLoading::getKXStudyUnit()
{
    const auto rules = StudyUnitRules::of(study().studyType());
    if (!rules) {
        contentsSettingCompleted();
        return;
    }
    LearningStartChecker::getInstnace().addDoTask("getStudyUnit");
    m_studyUnit = std::make_unique<KXStudyUnit>();
    m_studyUnit->isGetMP3 = rules->isGetMP3;
    m_studyUnit->isGetOnlyScript = rules->isGetOnlyScript;
    m_studyUnit->isShuffle = rules->isShuffle;
    m_studyUnit->listen(KXStudyUnit::SCRIPT_SETTING_COMPLETED, this, [this](Event &) { scriptSettingCompleted(); });
    m_studyUnit->listen(KXStudyUnit::SCRIPT_SETTING_FAILED, this, [this](Event &) { m_lastNotice.tellUnexplained(); });
    m_studyUnit->getStudyUnit(m_arguments.contentsRawid);
}

void ContentsLoading::scriptSettingCompleted()
{
    UtilApi::tracelog("MAIN", "Unit 정보 가져오기 성공!!!");
    m_downloads.downloadScripts(*m_studyUnit);
    study().currentContents()->setStudyUnit(std::move(m_studyUnit));
    LearningStartChecker::getInstnace().completeTask("getStudyUnit");
    contentsSettingCompleted();
}

void ContentsLoading::contentsSettingCompleted()
{
    const QString &contentsId = m_arguments.contentsRawid;
    m_downloads.downloadContentsData(*study().currentContents());
    if (user().userType != UserTypeEnum::Student) {
        study().addUserStudyHomeworkInfo(std::make_unique<UserStudyHomeworkInfo>(contentsId));
    } else if (m_arguments.isHomework()) {
        LearningStartChecker::getInstnace().addDoTask("getHomework");
        study().bonusPointAtCompleteLearing = qint32(Const::BONUS_POINT_AT_COMPLETE_HOMEWORK);
        HomeworkQuery::getHomeworkByRawid(then(&ContentsLoading::getHomeworkInfoHandler), m_arguments.homeworkRawid);
    } else {
        LearningStartChecker::getInstnace().addDoTask("getClassOption");
        study().bonusPointAtCompleteLearing = qint32(Const::BONUS_POINT_AT_COMPLETE_LEARINGSTUDY);
        study().addUserStudyHomeworkInfo(std::make_unique<UserStudyHomeworkInfo>(contentsId));
        study().currentLearningStatistics().contentsRawid = contentsId;
        ClassQuery::getClassOptions(then(&ContentsLoading::getClassLearningOptionHandler), user().academyRawid,
            user().userRawid, UserTypeEnum::Student, contentsId);
    }
    m_downloads.completeReadyForStartLearningStep("getContents");
    UtilApi::tracelog("MAIN", "컨텐츠 설정 완료");
}

void ContentsLoading::getHomeworkInfoHandler(const QueryResultEntity &result)
{
    if (result.count < 1) {
        m_lastNotice.tell("숙제정보를 갖고 오지 못했습니다.");
        return;
    }
    auto record = std::make_unique<UserStudyHomeworkInfo>();
    record->setData(result.rowset.first());
    if (record->contentsRawid != study().currentContents()->contentsRawID()) {
        m_lastNotice.tellUnexplained();
        return;
    }
    study().currentLearningStatistics().contentsRawid = record->contentsRawid;
    study().addUserStudyHomeworkInfo(std::move(record));
    if (m_arguments.writingRawid.isEmpty())
        m_downloads.completeReadyForStartLearningStep("getHomework");
    else
        GetEssayDataQuery::getEssayInfo(then(&ContentsLoading::getEssayInfoHandler), m_arguments.writingRawid);
}

void ContentsLoading::getEssayInfoHandler(const QueryResultEntity &result)
{
    if (result.count < 1) {
        m_lastNotice.tell("ESSAY 정보를 읽어 오지 못했습니다.");
        return;
    }
    auto essay = std::make_shared<EssayEntity>();
    essay->setData(result.rowset.first());
    study().currentUserStudyInfo()->essayEntity = std::move(essay);
    m_downloads.completeReadyForStartLearningStep("getHomework");
}

void ContentsLoading::getClassLearningOptionHandler(const QueryResultEntity &result)
{
    if (result.count < 1)
        UtilApi::tracelog("ERROR", "학급 옵션가져오기 실패");
    else if (const QString options = result.text("study_option"); !UtilApi::isNullOrEmpty(options, true))
        study().classOptions = options;
    m_downloads.completeReadyForStartLearningStep("getClassOption");
}
