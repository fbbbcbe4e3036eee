#pragma once

#include "content/ContentsEntity.h"
#include "globals/UserEntity.h"
#include "link/QueryResultEntity.h"
#include "records/LearningStatisticsInfo.h"
#include "records/UserStudyHomeworkInfo.h"

/// Reads and writes the learner's study rows, which hold the learning history, and the report rows of their steps.
class UserStudyQuery
{
public:
    /// The number of the save that a row holds, for statements; '0' when the save is older than such numbers.
    static const QString SaveNumber;

    static void insertUserStudyTrx(QueryCallback callback, const UserEntity &user, const UserStudyHomeworkInfo &record,
        const ContentsEntity &contents);
    /// Changes no row that holds a later save: requests may arrive in another order than they were sent.
    static void updateUserStudyTrx(QueryCallback callback, const UserStudyHomeworkInfo &record);
    static void getUserStudyTrx(QueryCallback callback, const QString &userStudyRawid);
    static void getUserReportDataRawid(QueryCallback callback, const QString &userRawid, const QString &userStudyRawid);
    static void getUserReportData(
        QueryCallback callback, const QString &contentsRawid, const QString &userRawid, const QString &userStudyRawid);
    static void updateUserStudyRpt2Trx(
        QueryCallback callback, const QString &userRawid, const LearningStatisticsEntity &statistics);
};
