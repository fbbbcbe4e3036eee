/*
 * Reads one contents together with its book, body and template, in the columns that
 * ContentsEntity::setData takes. For a student the query also goes through the classes and returns
 * the class; for others that column stays empty. A contents without a template for its study type
 * and level group gives no row.
 */
#include "content/GetStudyXMLDataQuery.h"

#include "foundation/Const.h"
#include "link/SQLExecutor.h"

void GetStudyXMLDataQuery::GetContentsList(
    QueryCallback callback, const QString &contentsId, const QString &userId, std::optional<UserTypeEnum> userType)
{
    // Without a user type or id the class is not asked for. For a student the joins are inner, so
    // a book that none of the student's classes uses gives no row.
    const bool isStudent = userType == UserTypeEnum::Student && !userId.isEmpty();
    const QString classOfStudent = isStudent ? QStringLiteral(R"(
        inner join CLASS_USER_LINK_MST cu on cu.user_rawid = ?
        inner join CLASS_BOOK_LINK_MST cb on cb.book_rawid = b.rawid and cb.class_rawid = cu.class_rawid)")
                                             : QString();
    const QString sql = QStringLiteral(R"(
        select to_char(c.rawid) contents_rawid, c.category_cd, c.sub_category_cd, )")
        + (isStudent ? "to_char(cu.class_rawid)" : "''") + QStringLiteral(R"( class_rawid, c.unit_level, c.unit_order,
            c.title, to_char(c.templete_rawid) templete_rawid, to_char(c.contents_body_rawid) contents_body_rawid,
            d.body_xml contents_body_xml, t.templete_xml, c.study_type, to_char(b.rawid) book_rawid, b.book_name,
            b.book_cd, b.series_cd, b.cw_level_cd, to_char(c.version) version, c.url, c.stream_url, c.text_time,
            c.text_en, c.text_kr, c.version
        from CONTENTS_MST c
        inner join BOOK_MST b
            on b.book_cd = c.unit_level and b.series_cd = c.sub_category_cd and b.company_cd = c.category_cd)")
        + classOfStudent + QStringLiteral(R"(
        left outer join CONTENTS_BODY_MST d on d.rawid = c.contents_body_rawid
        inner join LEVEL_GROUP_MST g on g.group_use_type = 'TEMPLETE' and g.cw_level_cd = b.cw_level_cd
        inner join TEMPLETE_MST t on t.version = ')")
        + Const::templeteVersion + QStringLiteral(R"(' and t.study_type_cd = c.study_type
            and t.level_group_cd = g.level_group_cd
        where c.rawid = ?)");
    // The values follow the order of the "?" in the text: the user's stands in the join, ahead of
    // the contents' in the where clause.
    SQLExecutor::getInstance().select(std::move(callback), "GetContentsList", sql,
        isStudent ? QVariantList{userId, contentsId} : QVariantList{contentsId});
}
