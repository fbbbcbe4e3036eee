/*
 * Builds the query for one writing assignment, works out its state in SQL and leaves the result to
 * the callback.
 */
#include "content/GetEssayDataQuery.h"

#include "link/SQLExecutor.h"
#include "link/SqlText.h"

void GetEssayDataQuery::getEssayInfo(QueryCallback callback, const QString &writingId)
{
    // Built once, as the id is bound at "?". The cases are tried in order: handed in but not yet
    // checked as '2E' is WAIT, and only after that can it be REWRITE. nvl() matters there, since a
    // null code compared with '2E' would not be true and would slip past WAIT. "today" is 3 when
    // the work was due three days ago, and negative before that day.
    static const QString sql =
        QStringLiteral(R"(
        select to_char(w.rawid) rawid,
            case when w.writing_yn = 'N' then 'WRITE'
                when w.writing_yn = 'Y' and nvl(w.writing_check_cd, ' ') <> '2E' then 'WAIT'
                when w.writing_yn = 'Y' and w.rewriting_yn = 'N' then 'REWRITE'
                else 'END' end status,
            w.writing_title, w.writing, w.rewriting, w.writing_yn, w.writing_first_dt,
            %1 writing_check, w.writing_tutor1_name, w.writing_tutor2_name,
            to_char(w.create_dt, 'YYYY-MM-DD') create_dt, to_char(trunc(sysdate - w.subject_dt)) today,
            to_char(w.subject_dt, 'YYYY-MM-DD') subject_dt, %2 writing_check_comment,
            nvl(w.essay_cd, 'TPC') essay_cd, to_char(nvl(w.min_text_length, 0)) min_text_length,
            to_char(nvl(w.max_text_length, 0)) max_text_length, nvl(w.with_homework_yn, 'N') with_homework_yn,
            nvl(w.script_picture_yn, 'N') script_picture_yn, to_char(h.contents_rawid) contents_rawid,
            w.writing_type_cd
        from WRITING_USER_TRX w
        left outer join USER_HOMEWORK_TRX h on h.rawid = w.user_homework_rawid
        where w.del_yn = 'N' and w.rawid = ?
        order by status desc, w.subject_dt)")
            .arg(SqlText::escapedWithBraces("w.writing_check"), SqlText::escapedWithBraces("w.writing_check_comment"));
    SQLExecutor::getInstance().select(std::move(callback), "select", sql, {writingId});
}
