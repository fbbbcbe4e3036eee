#pragma once

#include "link/QueryResultEntity.h"

/// Reads and fills the learner's word note on the server.
class CacheLearningWordQuery
{
public:
    static void getMyWordList(QueryCallback callback, const QString &userRawid);
    static void InsertUserWordNoteTrx(QueryCallback callback, const QString &userRawid, const QString &contentsRawid,
        const QString &english, const QString &korean);
};
