#pragma once

#include "content/StudyTypeEnum.h"
#include "link/QueryResultEntity.h"

/// Reads the vocabulary of a contents, and the words that reading scripts replace.
class GetWordListDataQuery
{
public:
    /// Listening contents have the words of their scripts, at most 25.
    static void getWordList(QueryCallback callback, const QString &contentsId, StudyTypeEnum studyType);
    static void getABWordList(QueryCallback callback);
};
