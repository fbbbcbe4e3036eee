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
    static QString saveNumber(const QString &row = {});
    /// Whether the study row s is one of the homework h as it is now.
    static const QString IsOfHomework;

    static void insertUserStudyTrx(QueryCallback callback, const UserEntity &user, const UserStudyHomeworkInfo &record,
        const ContentsEntity &contents);
    /// Changes only a row that holds one of the record's former saves: another device may have gone on with the study,
    /// and requests may arrive in another order than they were sent. Two devices that began a homework at the same
    /// moment have a row each; then only the one that was saved last is changed.
    static void updateUserStudyTrx(QueryCallback callback, const UserStudyHomeworkInfo &record);
    /// The ID for a new row ("rawid"), and of the row that the study has already, whoever made it, the number of the
    /// save and the ID with a blank between them ("last_save"); empty without one. "is_taken" is empty unless there is
    /// a row, whose ever, with the ID that the record has.
    static void getNewUserStudyRawid(
        QueryCallback callback, const UserEntity &user, const UserStudyHomeworkInfo &record);
    static void getUserReportDataRawid(QueryCallback callback, const QString &userRawid, const QString &userStudyRawid);
    static void getUserReportData(
        QueryCallback callback, const QString &contentsRawid, const QString &userRawid, const QString &userStudyRawid);
    static void updateUserStudyRpt2Trx(
        QueryCallback callback, const QString &userRawid, const LearningStatisticsEntity &statistics);
};
