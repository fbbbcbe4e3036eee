#include "records/UserStudyHomeworkInfo.h"

#include "foundation/Const.h"
#include "foundation/Numbers.h"

void UserStudyHomeworkInfo::setData(const LinkedHashMap<> &row)
{
    const auto integer = [&row](const char *label) { return wholeInteger(row.text(label)); };
    const auto date = [&row](const char *label) { return DateTimeApi::toDate(row.text(label)); };

    contentsRawid = row.text("contents_rawid");
    homeworkRawid = row.text("homework_rawid");
    classRawid = row.text("class_rawid");
    startDate = date("start_dt");
    endDate = date("end_dt");
    subjectDate = date("subject_dt");
    optionHomework = row.text("opt_homework");
    lcStudyCode = Convert<LCStudyCodeEnum>(row.text("lc_study_cd"));

    userStudyRawid = row.text("user_study_rawid");
    saveNumber = heldSaveNumber = row.text("save_number").toLongLong();
    learningHistoryXML = row.text("study_tmp");
    detailProcess = row.text("detail_progress");
    lcAnswer = row.text("lc_answer");
    progress = integer("progress");
    studyTime = integer("study_time");
    kxPoint = integer("study_point");
    studyTextCount = integer("study_text_cnt");
    studyWordCount = integer("study_word_cnt");
    quizMark = integer("quiz_mark");
    recordServerIp = row.text("record_server_ip");
    studyMethodCd = row.text("study_method_cd");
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
