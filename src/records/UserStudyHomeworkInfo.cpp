#include "records/UserStudyHomeworkInfo.h"

#include "foundation/Const.h"
#include "foundation/Numbers.h"
#include "link/QueryResultEntity.h"

void UserStudyHomeworkInfo::setData(const LinkedHashMap<> &row)
{
    const auto text = [&row](const char *label) { return QueryResultEntity::textOf(row, label); };
    const auto integer = [&text](const char *label) { return wholeInteger(text(label)); };
    const auto date = [&text](const char *label) { return DateTimeApi::toDate(text(label)); };

    contentsRawid = text("contents_rawid");
    homeworkRawid = text("homework_rawid");
    classRawid = text("class_rawid");
    startDate = date("start_dt");
    endDate = date("end_dt");
    subjectDate = date("subject_dt");
    optionHomework = text("opt_homework");
    lcStudyCode = Convert<LCStudyCodeEnum>(text("lc_study_cd"));

    userStudyRawid = text("user_study_rawid");
    saveNumber = text("save_number").toLongLong();
    learningHistoryXML = text("study_tmp");
    detailProcess = text("detail_progress");
    lcAnswer = text("lc_answer");
    progress = integer("progress");
    studyTime = integer("study_time");
    kxPoint = integer("study_point");
    studyTextCount = integer("study_text_cnt");
    studyWordCount = integer("study_word_cnt");
    quizMark = integer("quiz_mark");
    recordServerIp = text("record_server_ip");
    studyMethodCd = text("study_method_cd");
    report = progress >= 100 ? Report::Accepted : Report::NotSent;
}

bool UserStudyHomeworkInfo::isLate() const
{
    const QDateTime end = endDate.isValid() ? endDate : Const::syncDate.current();
    return subjectDate.isValid() && end > DateTimeApi::dateAdd("date", 1, subjectDate);
}

void UserStudyHomeworkInfo::setWritingRawid(const QString &rawid)
{
    if (essayEntity)
        essayEntity->rawid = rawid;
}
