/*
 * Holds the queries for the scripts of a contents, for their quizzes and for the unit's title.
 * Scripts are tied to contents by a link table, so both lists start from the contents id and go
 * through it. The calls return nothing themselves: rows reach the caller through the callback.
 */
#include "content/GetScriptInfoDataQuery.h"

#include "link/SQLExecutor.h"
#include "link/SqlText.h"

void GetScriptInfoDataQuery::getScriptList(QueryCallback callback, const QString &contentsId)
{
    // The outer joins keep scripts that have no pattern or situation. The case leaves their names
    // null, where plain joining would give ". "; order 2 and name Greeting give "2. Greeting".
    // Sorting uses the numeric s.rawid, since as text "10" would come before "9".
    static const QString sql = QStringLiteral(R"(
        select to_char(s.rawid) rawid, s.company_cd, s.book_cd, s.chapter_cd, s.study_type, s.description, s.text_en,
            s.disp_en, s.text_kr, s.text_time, s.dic_text_en, s.pic_path, s.mp3_path, s.picture_yn, s.listen_yn,
            s.quiz_first_yn, s.repeat_count,
            s.pattern_cd, case when p.code is not null then p.code_order || '. ' || p.name end pattern_name,
            s.situation_cd, case when i.code is not null then i.code_order || '. ' || i.name end situation_name,
            to_char(s.version) version
        from CT_SCRIPT_MST s
        inner join CT_SCRIPT_LINK_MST l on l.ct_script_rawid = s.rawid
        left outer join CODE_MST p on p.category = 'SCRIPT_PATTERN_CD' and p.code = s.pattern_cd
        left outer join CODE_MST i on i.category = 'SCRIPT_SITUATION_CD' and i.code = s.situation_cd
        where l.del_yn = 'N' and l.contents_rawid = ?
        order by s.rawid)");
    SQLExecutor::getInstance().select(std::move(callback), "select", sql, {contentsId});
}

void GetScriptInfoDataQuery::getQuizList(QueryCallback callback, const QString &contentsId)
{
    // row_number() runs over all scripts: quizzes 1 and 2 of one script and quiz 1 of the next
    // become 0, 1 and 2. Its order must stay that of the last line, or the numbers would no longer
    // match the places in the list. Quizzes without a row of options are kept, with nulls.
    static const QString sql = QStringLiteral(R"(
        select to_char(q.rawid) rawid, to_char(q.ct_script_rawid) ct_script_rawid,
            to_char(row_number() over (order by s.rawid, q.quiz_num) - 1) quiz_number,
            q.quiz_num quiz_num_order, to_char(q.quiz_num) quiz_num, q.quiz_type, q.example_type, q.answer,
            %1 quiz_desc,
            q.pic_type, q.listen_yn, q.disp_type, to_char(q.paragraph_index) paragraph_index, q.mark_yn, q.word_start,
            q.word_end, q.direction_highlight, o.direction_stream_url, o.example_stream_url, o.assign_time,
            o.prepare_time, to_char(q.version) version
        from CT_QUIZ_MST q
        left outer join CT_QUIZ_OPTION_MST o on o.ct_quiz_rawid = q.rawid
        inner join CT_SCRIPT_MST s on s.rawid = q.ct_script_rawid
        inner join CT_SCRIPT_LINK_MST l on l.ct_script_rawid = s.rawid
        where l.contents_rawid = ?
        order by s.rawid, q.quiz_num)")
                                   .arg(SqlText::escaped("q.quiz_desc"));
    SQLExecutor::getInstance().select(std::move(callback), "select", sql, {contentsId});
}

void GetScriptInfoDataQuery::getContentsUnitNameByRawid(QueryCallback callback, const QString &contentsId)
{
    SQLExecutor::getInstance().select(
        std::move(callback), "getUnitName", "SELECT title FROM CONTENTS_MST WHERE RAWID = ?", {contentsId});
}
