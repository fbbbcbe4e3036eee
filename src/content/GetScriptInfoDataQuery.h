#pragma once

#include "link/QueryResultEntity.h"

/// Reads the scripts of a contents, their quizzes, and the title of its unit.
class GetScriptInfoDataQuery
{
public:
    static void getScriptList(QueryCallback callback, const QString &contentsId);
    /// In the order of the scripts, numbered from 0 over all of them.
    static void getQuizList(QueryCallback callback, const QString &contentsId);
    static void getContentsUnitNameByRawid(QueryCallback callback, const QString &contentsId);
};
