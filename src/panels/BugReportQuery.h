#pragma once

#include "link/QueryResultEntity.h"

/// Files what a learner reports as broken.
class BugReportQuery
{
public:
    static void InsertBugReport(QueryCallback callback, const QString &userRawid, const QString &userType,
        const QString &bug, const QString &contentsRawid, const QString &bugTypeCode, const QString &log);
};
