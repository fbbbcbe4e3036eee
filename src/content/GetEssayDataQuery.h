#pragma once

#include "link/QueryResultEntity.h"

/// Reads a learner's writing assignment.
class GetEssayDataQuery
{
public:
    static void getEssayInfo(QueryCallback callback, const QString &writingId);
};
