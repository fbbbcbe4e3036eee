/*
 * Builds the closing message of a study out of the current record, the user, the step statistics
 * and the quiz results. Each helper turns one part into a map from column to value, or a list of
 * such maps, and make() puts them together under the names of their tables. The store's flags
 * decide whether ranking, steps and quiz carry real values. The study row must have been saved
 * before, since several rows refer to it by its ID.
 */
#include "records/StudyReport.h"

#include "globals/AppGlobalInfos.h"
#include "records/QuizReport.h"

namespace
{

/// A row ID; 0 without one.
QString idOf(const QString &rawid)
{
    return rawid.isEmpty() ? "0" : rawid;
}

/// The points of each menu group.
QString detailPoint(const MenuStepInfo::Node &root)
{
    // Without a menu the result is an empty mypoint element, not an empty text.
    XmlElement points("mypoint");
    if (root) {
        for (const MenuStepInfo::Node &group : root->submenus().values()) {
            // append() gives back the element inside the tree, so the attributes set afterwards
            // belong to the result.
            XmlElement &element = points.append(XmlElement(group->menuCode));
            element.setAttribute("maxpoint", QString::number(group->maxKXPoint()));
            element.setAttribute("totalpoint", QString::number(group->kxpoint()));
        }
    }
    return points.toString();
}

LinkedHashMap<> pointRow(const UserStudyHomeworkInfo &record)
{
    LinkedHashMap<> row;
    // The key joins a column with the Oracle expression for it, here the next value of a sequence
    // and further down sysdate. Its value is therefore blank.
    row.put("rawid+seq_user_kx_trx.nextval", "");
    row.put("kx_point_cd", record.isHomework() ? "HW" : "SD");
    row.put("kx_point", record.kxPoint);
    row.put("user_study_rawid", idOf(record.userStudyRawid));
    row.put("user_rawid", idOf(AppGlobalInfos::getInstance().currentUser()->userRawid));
    row.put("contents_rawid", idOf(record.contentsRawid));
    row.put("create_dt+sysdate", "");
    return row;
}

// With isKept false the row still has all its columns, but those set through put are blank. The
// user, the contents and the dates by sysdate go directly into the row and do not depend on the
// flag.
LinkedHashMap<> rankingRow(LearningManager &study, bool isKept)
{
    const UserStudyHomeworkInfo &record = *study.currentUserStudyInfo();
    const UserEntity &user = *AppGlobalInfos::getInstance().currentUser();
    LinkedHashMap<> row;
    const auto put = [&row, isKept](
                         const char *column, const QVariant &value) { row.put(column, isKept ? value : QVariant("")); };
    row.put("rawid+seq_user_point_trx.nextval", "");
    put("academy_rawid", idOf(user.academyRawid));
    row.put("user_rawid", idOf(user.userRawid));
    put("class_rawid", idOf(record.classRawid));
    row.put("contents_rawid", idOf(record.contentsRawid));
    put("homework_rawid", idOf(record.homeworkRawid));
    // Only full progress counts as complete: 99.5 still gives "N".
    put("complete_yn", record.progress >= 100 ? "Y" : "N");
    row.put("complete_dt+sysdate", "");
    put("total_point", record.kxPoint);
    put("study_point", record.kxLearingPoint);
    // A study is left out of the ranking when it is late and also when it has no subject date, so
    // a study without that date gets "Y" even if it is not late.
    put("exception_rank_yn", record.isLate() || !record.subjectDate.isValid() ? "Y" : "N");
    put("my_star", study.myStar);
    put("my_comment", study.myComment);
    // Without a valid date the column gets a null value, unlike the blank text of a row that is
    // not kept.
    put("homework_subject_dt", record.subjectDate.isValid() ? record.subjectDate : QVariant());
    put("detail_point", detailPoint(study.currentMenuStep()));
    put("homework_yn", record.isHomework() ? "Y" : "N");
    row.put("create_dt+sysdate", "");
    return row;
}

// One row for each step in the statistics, all with the same user and study. An empty statistics
// gives an empty list.
QVariantList stepRows(LearningManager &study)
{
    const UserStudyHomeworkInfo &record = *study.currentUserStudyInfo();
    QVariantList rows;
    for (const auto &step : study.currentLearningStatistics().statisticsAll().values()) {
        LinkedHashMap<> row;
        // Each step row asks for an ID of its own from the sequence, whatever ID its statistics
        // already hold.
        row.put("rawid+seq_user_study_rpt2_trx.nextval", "");
        row.put("user_rawid", idOf(AppGlobalInfos::getInstance().currentUser()->userRawid));
        row.put("user_study_rawid", idOf(record.userStudyRawid));
        row.put("study_step_cd", step->stepCode);
        row.put("study_time", step->learningMinuteTime);
        row.put("kxpoint", step->kxpoint);
        row.put("kxpoint_pf", step->maxKXPoint);
        row.put("create_dt+sysdate", "");
        rows.append(QVariant::fromValue(row));
    }
    return rows;
}

LinkedHashMap<> quizRow(LearningManager &study, bool isKept)
{
    const UserStudyHomeworkInfo &record = *study.currentUserStudyInfo();
    // A result left by the quiz page comes first; only without one are the figures worked out from
    // the history. It is held in a local because quiz may refer into it.
    const auto ofPage = study.currentQuizResultData();
    const QuizReportEntity &quiz = ofPage ? *ofPage : QuizReport::ofHistory(study);
    LinkedHashMap<> row;
    // As in the ranking row, unkept figures are sent as blanks, while the row keeps its user and
    // study.
    const auto put = [&row, isKept](
                         const char *column, const QVariant &value) { row.put(column, isKept ? value : QVariant("")); };
    row.put("rawid+seq_user_quiz_rpt_trx.nextval", "");
    row.put("user_rawid", idOf(AppGlobalInfos::getInstance().currentUser()->userRawid));
    row.put("user_study_rawid", idOf(record.userStudyRawid));
    put("voca_item_cnt", quiz.vocaItemCnt);
    put("voca_study_time", quiz.vocaStudyTime);
    put("voca_answer_cnt", quiz.vocaAnswerCnt);
    put("gramma_item_cnt", quiz.grammaItemCnt);
    put("gramma_study_time", quiz.grammaStudyTime);
    put("gramma_answer_cnt", quiz.grammaAnswerCnt);
    put("listening_item_cnt", quiz.listeningItemCnt);
    put("listening_study_time", quiz.listeningStudyTime);
    put("listening_answer_cnt", quiz.listeningAnswerCnt);
    put("reading_item_cnt", quiz.readingItemCnt);
    put("reading_study_time", quiz.readingStudyTime);
    put("reading_answer_cnt", quiz.readingAnswerCnt);
    put("dictation_item_cnt", quiz.dictationItemCnt);
    put("dictation_study_time", quiz.dictationStudyTime);
    put("dictation_answer_cnt", quiz.dictationAnswerCnt);
    put("quize_body", quiz.quizBody);
    row.put("create_dt+sysdate", "");
    return row;
}

// These values go out whatever the store's flags say, as do those of the point row.
LinkedHashMap<> homeworkRow(const UserStudyHomeworkInfo &record)
{
    LinkedHashMap<> row;
    row.put("progress", record.progress);
    row.put("quiz_mark", record.quizMark);
    row.put("end_dt", record.endDate);
    return row;
}

} // namespace

KXMessage StudyReport::make(LearningManager &study, const IStoreHistory &store)
{
    const UserStudyHomeworkInfo &record = *study.currentUserStudyInfo();
    // The name of the message has to fit its rows: study_finish brings the quiz and homework rows,
    // self_study_finish leaves both out.
    KXMessage report(record.isHomework() ? "study_finish" : "self_study_finish");
    report.put("dbName", "KXD_REAL");
    report.put("user_kx_trx", QVariant::fromValue(pointRow(record)));
    report.put("user_point_trx", QVariant::fromValue(rankingRow(study, store.isSaveRankingInfo)));
    // Unwanted steps become an empty list, not rows of blanks as for ranking and quiz.
    report.put("user_study_rpt2_trx", store.isSaveStatisticInfo ? stepRows(study) : QVariantList());
    if (record.isHomework()) {
        report.put("user_quiz_rpt_trx", QVariant::fromValue(quizRow(study, store.isSaveQuizResultInfo)));
        report.put("user_homework_trx", QVariant::fromValue(homeworkRow(record)));
    }
    return report;
}
