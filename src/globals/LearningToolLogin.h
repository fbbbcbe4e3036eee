#pragma once

#include "link/QueryResultEntity.h"

/// The account checks of the start-up: which version may run, who logs in, and who is logged in twice.
class LearningToolLogin
{
public:
    /// One row for the user; for a tutor one for each of his classes. A wrong password and an unknown type give none.
    static void login(
        QueryCallback callback, const QString &userId, const QString &password, const QString &userTypeCode);
    /// "app_version" of the study type's application.
    static void getVersion(QueryCallback callback, const QString &studyType);
    static void insertDuplicationLoginLog(const QString &academyRawid, const QString &userRawid, const QString &userId,
        const QString &userTypeCode, const QString &macAddress, const QString &appTypeCode);
    static void getAllowedFraudUser(QueryCallback callback, const QString &userId, const QString &userTypeCode);
};
