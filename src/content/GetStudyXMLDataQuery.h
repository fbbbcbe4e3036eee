#pragma once

#include "foundation/FoundationEnums.h"
#include "link/QueryResultEntity.h"

/// Reads the row of a contents, with its book and the template of its steps. A student finds only contents of the books
/// of his classes.
class GetStudyXMLDataQuery
{
public:
    static void GetContentsList(QueryCallback callback, const QString &contentsId, const QString &userId = {},
        std::optional<UserTypeEnum> userType = {});
};
