/*
 * Puts together selects on classes and binds their values in the order of the question marks.
 */
#include "records/ClassQuery.h"

#include "link/SQLExecutor.h"

void ClassQuery::getClassOptions(QueryCallback callback, const QString &academyRawid, const QString &userRawid,
    UserTypeEnum userType, const QString &contentsRawid)
{
    // A user in two classes with the same option gets one row; with different options he gets two.
    static const QString joined = QStringLiteral(R"(
        select distinct c.study_option, t.rawid contents_rawid
        from class_mst c
        inner join class_book_link_mst l on l.academy_rawid = c.academy_rawid and l.class_rawid = c.rawid
        inner join book_mst b on b.rawid = l.book_rawid
        inner join contents_mst t on t.unit_level = b.book_cd)");
    static const QString wanted = QStringLiteral(" where c.academy_rawid = ? and t.rawid = ?");
    QString sql = joined + wanted;
    QVariantList values{academyRawid, contentsRawid};
    // A student's join has to stand before the condition, so the text is built anew, while a tutor
    // needs only one more condition. Other users get the options of all the academy's classes
    // whose books hold the contents.
    if (userType == UserTypeEnum::Student) {
        sql =
            joined + " inner join class_user_link_mst u on u.class_rawid = c.rawid" + wanted + " and u.user_rawid = ?";
        values.append(userRawid);
    } else if (userType == UserTypeEnum::Tutor) {
        sql += " and c.tutor_rawid = ?";
        values.append(userRawid);
    }
    SQLExecutor::getInstance().select(std::move(callback), "getClassOptions", sql, values);
}

void ClassQuery::getClassNameByHomeworkRawid(QueryCallback callback, const QString &homeworkRawid)
{
    // For an unknown homework the inner select gives null, which equals no id, so no row comes
    // back.
    SQLExecutor::getInstance().select(std::move(callback), "getClassName",
        "SELECT class_name FROM CLASS_MST WHERE RAWID = (SELECT class_rawid FROM USER_HOMEWORK_TRX WHERE RAWID = ?)",
        {homeworkRawid});
}
