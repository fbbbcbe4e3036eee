#include "panels/QuestionQuery.h"

#include "link/SQLExecutor.h"

void QuestionQuery::getMyTutorList(QueryCallback callback, const QString &userRawid)
{
    static const QString sql = QStringLiteral(R"(
        select distinct to_char(t.rawid) tutor_rawid, t.tutor_name,
            case when t.tutor_auth_cd = '01' then 'AT' else 'T' end tutor_type_cd
        from class_user_link_mst l
        inner join class_mst c on c.rawid = l.class_rawid and c.del_yn = 'N' and c.class_kind_cd = 'NC'
        inner join tutor_mst t on t.rawid = c.tutor_rawid
        where l.user_rawid = ?)");
    SQLExecutor::getInstance().select(std::move(callback), "select", sql, {userRawid});
}

void QuestionQuery::InsertQuestion(QueryCallback callback, const QString &senderRawid, const QString &senderType,
    const QString &receiverRawid, const QString &receiverType, const QString &title, const QString &note)
{
    LinkedHashMap<> columns;
    columns.put("RAWID+SEQ_MAIL_BOX_TRX.NEXTVAL", "");
    columns.put("SENDER_RAWID", senderRawid);
    columns.put("RECEIVER_RAWID", receiverRawid);
    columns.put("SENDER_TYPE_CD", senderType);
    columns.put("RECEIVER_TYPE_CD", receiverType);
    columns.put("READ_YN", "N");
    columns.put("TITLE", title);
    columns.put("NOTE", note);
    columns.put("SEND_DT+SYSDATE", "");
    columns.put("REPLY_YN", "N");
    SQLExecutor::getInstance().insert(std::move(callback), "insert", "MAIL_BOX_TRX", columns);
}
