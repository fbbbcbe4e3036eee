#include "panels/BugReport.h"

#include "foundation/DateTimeApi.h"
#include "globals/AppGlobalInfos.h"
#include "globals/CommonQuery.h"
#include "panels/BugReportQuery.h"
#include "popups/Popup.h"
#include "records/LearningManager.h"

namespace
{

/// What was studied when it happened.
QString circumstances(const LearningManager &study)
{
    const auto line = [](const QString &text) { return text + " \r\n \r\n"; };
    const UserStudyHomeworkInfo *record = study.currentUserStudyInfo();
    const bool isHomework = record && record->subjectDate.isValid();
    const ContentsEntity &contents = *study.currentContents()->contentsEntity();
    QString log = ' ' + line(isHomework ? "HOMEWORK : true" : "HOMEWORK : false");
    log += line("도서 : [" + contents.bookCode + ']' + contents.bookName);
    log += line("단원명 : " + contents.title.value());
    if (isHomework)
        log += line("제출일 : " + DateTimeApi::toString(record->subjectDate));
    return log;
}

} // namespace

BugReport::BugReport()
{
    notice.topWarningFontSize = notice.bottomWarningFontSize = 20;
    notice.topDirectionFontSize = 18;
    notice.bottomDirectionFontSize = 16;
}

QUrl BugReport::view() const
{
    return Popup::viewIn("panels", "BugReportView");
}

void BugReport::askChoices(QueryCallback callback)
{
    CommonQuery::getCodeList(std::move(callback), "BUG_TYPE");
}

void BugReport::insert(QueryCallback callback, const LinkedHashMap<> &type)
{
    const UserEntity &user = *AppGlobalInfos::getInstance().currentUser();
    const LearningManager &study = *LearningManager::current();
    BugReportQuery::InsertBugReport(std::move(callback), user.userRawid, user.userType ? value(*user.userType) : "",
        "학습툴 [Qt ver.]\n" + text, study.currentContents()->contentsRawID(), type.text("code"), circumstances(study));
}
