#pragma once

#include "foundation/FoundationEnums.h"
#include "link/QueryResultEntity.h"

/// Reads what the academy has settled for its classes.
class ClassQuery
{
public:
    /// How a contents is to be studied, by the user's classes.
    static void getClassOptions(QueryCallback callback, const QString &academyRawid, const QString &userRawid,
        UserTypeEnum userType, const QString &contentsRawid);
    static void getClassNameByHomeworkRawid(QueryCallback callback, const QString &homeworkRawid);
};
