/*
 * Puts together the SQL statements that several parts of the program share and hands them to
 * SQLExecutor, which gets the caller's callback along. Values for conditions are bound to the
 * question marks in the order of the list. Inserts collect their columns in a map, where a key
 * such as "CREATE_DT+SYSDATE" names an SQL expression behind the plus sign and its value stays
 * empty.
 */
#include "globals/CommonQuery.h"

#include "link/SQLExecutor.h"

// The time is that of the database, in 24-hour form, whereas serverTime() reads the device's
// clock.
void CommonQuery::getOracleTime(QueryCallback callback)
{
    SQLExecutor::getInstance().select(
        std::move(callback), "getOracleTime", "select to_char(sysdate, 'yyyy-mm-dd hh24:mi:ss') datetime from dual");
}

void CommonQuery::getCodeList(QueryCallback callback, const QString &category)
{
    // The prefix in "order by c.code_order" sorts by the column itself. The text made of it in the
    // select list would put '10' before '2'.
    static const QString sql = QStringLiteral(R"(
        select to_char(c.rawid) rawid, c.category, c.code, c.name, to_char(c.code_order) code_order, c.description
        from code_mst c
        where c.category = ? and c.use_yn = 'Y'
        order by c.code_order)");
    SQLExecutor::getInstance().select(std::move(callback), "getCodeList", sql, {category});
}

// Each call uses up a number, even if the caller then drops it.
void CommonQuery::getSeqNum(QueryCallback callback, const QString &sequence)
{
    SQLExecutor::getInstance().select(
        std::move(callback), "getSeqNum", "select " + sequence + ".nextval rawid from dual");
}

void CommonQuery::insertAppLogTrx(
    QueryCallback callback, const QString &userId, const QString &userTypeCode, const QString &log)
{
    LinkedHashMap<> columns;
    columns.put("RAWID+SEQ_APP_LOG_TRX.nextval", "");
    columns.put("APP_TYPE_CD", "LT");
    columns.put("USER_ID", userId);
    columns.put("USER_TYPE_CD", userTypeCode);
    columns.put("LOG", log);
    columns.put("CREATE_DT+SYSDATE", "");
    SQLExecutor::getInstance().insert(std::move(callback), "insertAppLogTrx", "APP_LOG_TRX", columns);
}

// CREATE_DT comes from the database's clock, the same one that canOfferKXPoint() compares with.
void CommonQuery::insertUserKxTrx(QueryCallback callback, const QString &pointCode, const QString &points,
    const QString &userStudyRawid, const QString &userRawid, const QString &contentsRawid)
{
    LinkedHashMap<> columns;
    columns.put("RAWID+SEQ_USER_KX_TRX.nextval", "");
    columns.put("KX_POINT_CD", pointCode);
    columns.put("KX_POINT", points);
    columns.put("USER_STUDY_RAWID", userStudyRawid);
    columns.put("USER_RAWID", userRawid);
    columns.put("CREATE_DT+SYSDATE", "");
    columns.put("CONTENTS_RAWID", contentsRawid);
    SQLExecutor::getInstance().insert(std::move(callback), "insertUserKxTrx", "USER_KX_TRX", columns);
}

// Gives rows, not a yes or no: an empty result means that the user has no such points yet today.
void CommonQuery::canOfferKXPoint(QueryCallback callback, const QString &userRawid)
{
    // Turning sysdate into a text without the time and back cuts it to midnight, so at 14:30 the
    // rows since 0:00 of the same day are found.
    static const QString sql = QStringLiteral(R"(
        select * from USER_KX_TRX
        where KX_POINT_CD in ('LI', 'LP', 'LM') and USER_RAWID = ?
            and CREATE_DT > to_date(to_char(sysdate, 'YYYY-MM-DD'), 'YYYY-MM-DD'))");
    SQLExecutor::getInstance().select(std::move(callback), "canOfferKXPoint", sql, {userRawid});
}

void CommonQuery::selectActionUse(
    QueryCallback callback, const QString &useRawid, const QString &contentsRawid, const QString &actionCode)
{
    // The statement runs under the name "selectActionData", not under the name of this method.
    SQLExecutor::getInstance().select(std::move(callback), "selectActionData",
        "select * from USE_ACTION_TRX where USE_RAWID = ? and CONTENTS_RAWID = ? and USE_ACTION_CD = ?",
        {useRawid, contentsRawid, actionCode});
}

void CommonQuery::selectActionUseStatus(QueryCallback callback, const QString &useRawid, const QString &contentsRawid)
{
    // Starts from the codes, so an unused one still gives a row: 'X', '-' and 0. The conditions on
    // a must stay in the join; in the where clause they would remove those rows. Note that the
    // column use_action_cd holds the 'O' or 'X' here, while the code itself is in "code".
    static const QString sql = QStringLiteral(R"(
        select c.code, case when a.rawid is null then 'X' else 'O' end use_action_cd,
            nvl(a.action_data, '-') action_data, nvl(a.rawid, 0) rawid
        from CODE_MST c
        left outer join USE_ACTION_TRX a on a.use_action_cd = c.code and a.use_rawid = ? and a.contents_rawid = ?
        where c.category = 'USE_ACTION_CD' and c.description = '학습툴사용코드')");
    SQLExecutor::getInstance().select(std::move(callback), "selectActionUseStatus", sql, {useRawid, contentsRawid});
}

void CommonQuery::insertUseAction(QueryCallback callback, const QString &useRawid, const QString &contentsRawid,
    const QString &actionData, const QString &actionCode)
{
    LinkedHashMap<> columns;
    columns.put("RAWID+SEQ_USE_ACTION_TRX.nextval", "");
    columns.put("USE_RAWID", useRawid);
    columns.put("CONTENTS_RAWID", contentsRawid);
    columns.put("USE_ACTION_CD", actionCode);
    columns.put("ACTION_DATA", actionData);
    // The table has columns for quiz answers too; an action that is no quiz gets 0 and empty texts
    // in them.
    columns.put("QUIZ_NUM", 0);
    columns.put("QUIZ_ANSWER", "");
    columns.put("USER_ANSWER", "");
    columns.put("CREATE_DT+SYSDATE", "");
    SQLExecutor::getInstance().insert(std::move(callback), "insertUseAction", "USE_ACTION_TRX", columns);
}

// Changes the data only and leaves the time of creation. The rawid is the one from
// selectActionUseStatus(), where 0 means that there is no row to update yet.
void CommonQuery::updateUseAction(QueryCallback callback, const QString &actionData, qint64 rawid)
{
    LinkedHashMap<> columns;
    columns.put("action_data", actionData);
    SQLExecutor::getInstance().update(
        std::move(callback), "updateUseAction", "USE_ACTION_TRX", columns, "where rawid = ? ", {rawid});
}
