#pragma once

#include "foundation/Clock.h"
#include "link/QueryResultEntity.h"

/// The statements that several rooms share: the server's clock, code lists, sequences, logs, points, and the use of
/// study actions.
class CommonQuery
{
public:
    /// The device's clock; no server is asked.
    static QDateTime serverTime() { return Clock::instance().now(); }
    /// "datetime"
    static void getOracleTime(QueryCallback callback);
    /// "code", "name" and "description" of the codes in use, in their order.
    static void getCodeList(QueryCallback callback, const QString &category);
    /// "rawid", the next value of the sequence.
    static void getSeqNum(QueryCallback callback, const QString &sequence);

    static void insertAppLogTrx(
        QueryCallback callback, const QString &userId, const QString &userTypeCode, const QString &log);

    static void insertUserKxTrx(QueryCallback callback, const QString &pointCode, const QString &points,
        const QString &userStudyRawid, const QString &userRawid, const QString &contentsRawid);
    /// The points that the user got today for studying or for logging in.
    static void canOfferKXPoint(QueryCallback callback, const QString &userRawid);

    static void selectActionUse(
        QueryCallback callback, const QString &useRawid, const QString &contentsRawid, const QString &actionCode);
    /// Each action code with "O" when it was used, else "X".
    static void selectActionUseStatus(QueryCallback callback, const QString &useRawid, const QString &contentsRawid);
    static void insertUseAction(QueryCallback callback, const QString &useRawid, const QString &contentsRawid,
        const QString &actionData, const QString &actionCode);
    static void updateUseAction(QueryCallback callback, const QString &actionData, qint64 rawid);
};
