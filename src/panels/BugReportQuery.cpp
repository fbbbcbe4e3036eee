#include "panels/BugReportQuery.h"

#include "link/SQLExecutor.h"

void BugReportQuery::InsertBugReport(QueryCallback callback, const QString &userRawid, const QString &userType,
    const QString &bug, const QString &contentsRawid, const QString &bugTypeCode, const QString &log)
{
    LinkedHashMap<> columns;
    columns.put("RAWID+SEQ_BUG_RPT.NEXTVAL", "");
    columns.put("USER_RAWID", userRawid);
    columns.put("USER_TYPE", userType);
    columns.put("BUG", bug);
    columns.put("CONTENTS_RAWID", contentsRawid);
    columns.put("BUG_TYPE_CD", bugTypeCode);
    columns.put("CONFIRM_YN", "N");
    columns.put("LOG", log);
    SQLExecutor::getInstance().insert(std::move(callback), "insert", "BUG_RPT", columns);
}
