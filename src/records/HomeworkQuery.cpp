/*
 * Reads a homework with its study records, writes its progress, and ranks a class by points. The
 * save number links reading and writing: the read sorts by it, highest first, and the update takes
 * effect only while the study record still carries the number that the caller holds. Each method
 * hands its callback to the SQL executor for the reply.
 */
#include "records/HomeworkQuery.h"

#include "foundation/DateTimeApi.h"
#include "foundation/Log2File.h"
#include "link/SQLExecutor.h"
#include "link/SqlText.h"
#include "records/UserStudyQuery.h"

void HomeworkQuery::getHomeworkByRawid(QueryCallback callback, const QString &homeworkRawid)
{
    // True if a record of the same homework, but for other contents, has a higher save number than
    // the joined one. Without a joined record `decode` supplies a blank, as a comparison with null
    // would never be true.
    static const QString isOfOtherContents =
        QStringLiteral("exists (select 1 from user_study_trx o where o.user_homework_rawid = h.rawid"
                       " and o.contents_rawid <> h.contents_rawid and %1 > decode(s.rawid, null, ' ', %2))")
            .arg(UserStudyQuery::saveNumber("o"), UserStudyQuery::saveNumber("s"));
    // When the homework's progress stems from other contents, it reads as 0 and the end date comes
    // from the joined record alone. The outer join keeps a homework that has no record yet. One
    // `arg` call fills all the places, so a percent sign in an inserted text is not taken for
    // another place.
    static const QString sql =
        QStringLiteral(R"(
        select h.rawid homework_rawid, to_char(h.start_dt, 'yyyy-mm-dd hh24:mi:ss') start_dt,
            to_char(nvl(case when %2 then null else h.end_dt end, s.end_dt), 'yyyy-mm-dd hh24:mi:ss') end_dt,
            case when %2 then '0' else to_char(h.progress) end progress, h.contents_rawid,
            to_char(h.subject_dt, 'yyyy-mm-dd hh24:mi:ss') subject_dt, s.lc_answer, h.class_rawid, h.lc_study_cd,
            h.del_yn, h.word_yn, h.opt_homework, s.rawid user_study_rawid, s.user_homework_rawid, s.total_time,
            s.study_time, s.study_ratio, s.study_point, s.start_dt, s.detail_progress, s.study_tmp, s.study_text_cnt,
            s.study_word_cnt, s.quiz_mark, s.study_method_cd, s.record_server_ip, %1 save_number
        from user_homework_trx h
        left outer join user_study_trx s on %3
        where h.rawid = ?
        order by save_number desc, s.start_dt desc, s.rawid desc)")
            .arg(UserStudyQuery::saveNumber("s"), isOfOtherContents, UserStudyQuery::IsOfHomework);
    SQLExecutor::getInstance().select(std::move(callback), "getHomeworkByRawid", sql, {homeworkRawid});
}

void HomeworkQuery::updateHomeworkForLearningStart(QueryCallback callback, const UserStudyHomeworkInfo &record)
{
    const qint32 progress = record.homeworkProgress();
    LinkedHashMap<> columns;
    columns.put("progress", progress);
    // A mark of 0 leaves the stored one untouched.
    if (record.quizMark != 0)
        columns.put("quiz_mark", record.quizMark);
    // Only a homework without a start gets one, by the server's clock.
    if (!record.startDate.isValid())
        columns.put("start_dt+sysdate", "");
    // what isn't complete may have an end from the contents that it had before
    columns.put("end_dt", progress == 100 ? QVariant(record.endDate) : QVariant(""));
    Log2File::getInstance().logging("HomeworkQuery", Log2File::INFO, "homework {0}, started {1}: {2}",
        record.homeworkRawid, DateTimeApi::toString(record.startDate), columns.toString());
    // If the caller holds save number 7 and the record has 8 by now, no row changes, so an
    // outdated state can't replace a newer one. Inside `exists`, `rawid` is the study record's.
    SQLExecutor::getInstance().update(std::move(callback), "modifyHomeworkForLearningStart", "USER_HOMEWORK_TRX",
        columns,
        "where rawid = ? and exists (select 1 from user_study_trx where rawid = ? and " + UserStudyQuery::saveNumber()
            + " = ?)",
        {record.homeworkRawid, record.userStudyRawid, record.saveNumber});
}

void HomeworkQuery::homeworkKXPointRanking(QueryCallback callback, const QString &contentsRawid,
    const QString &classRawid, const QDateTime &subjectDate, const QString &academyRawid)
{
    // Sorts by the column `p.total_point`, not by its alias, which is text and would put 90 before
    // 100. The inner joins leave out points whose user or homework is gone.
    static const QString sql = QStringLiteral(R"(
        select p.user_rawid, p.class_rawid, p.contents_rawid, to_char(p.homework_rawid) homework_rawid, p.complete_yn,
            to_char(p.complete_dt, 'yyyy-mm-dd hh24:mi:ss') complete_dt, to_char(p.total_point) total_point,
            to_char(p.study_point) study_point, p.exception_rank_yn, to_char(p.my_star) my_star,
            %1 my_comment,
            to_char(p.create_dt, 'yyyy-mm-dd hh24:mi:ss') create_dt, u.user_name name,
            to_char(p.homework_subject_dt, 'yyyy-mm-dd') homework_subject, h.subject_dt
        from user_point_trx p
        inner join user_mst u on u.rawid = p.user_rawid
        inner join user_homework_trx h on h.rawid = p.homework_rawid
        where p.contents_rawid = ? and p.class_rawid = ? and to_char(h.subject_dt, 'yyyy-mm-dd') = ?
            and p.academy_rawid = ? and p.complete_yn = 'Y'
        order by p.total_point desc)")
                                   .arg(SqlText::escaped("p.my_comment"));
    // The date goes in as a day only, like the text that it is compared with, so the hour doesn't
    // matter.
    SQLExecutor::getInstance().select(std::move(callback), "getHomeworkKXPointRanking", sql,
        {contentsRawid, classRawid, DateTimeApi::toDateString(subjectDate), academyRawid});
}
