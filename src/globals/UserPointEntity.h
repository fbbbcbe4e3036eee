/*
 * Holds one point record and describes its table for the generic entity code. Flags are stored as
 * booleans and offered as "Y" or "N" text for the column list.
 */
#pragma once

#include "foundation/LinkedHashMap.h"
#include "link/IDMLEntity.h"

/// A learner's points for one contents and homework, as the class ranking shows them.
class UserPointEntity : public IDMLEntity
{
public:
    QString tableName() const override { return "user_point_trx"; }
    QList<DMLColumn> columns() override;
    void setData(const LinkedHashMap<> &row);

    QString completeYN() const { return yesNo(isComplete); }
    void setCompleteYN(const QString &text);
    QString exceptionRankYN() const { return yesNo(isExceptionRank); }
    void setExceptionRankYN(const QString &text);
    QString homeworkYN() const { return yesNo(isHomework); }
    void setHomeworkYN(const QString &text);

    QString rawid;
    QString academyRawid;
    QString userRawid;
    QString classRawid;
    QString contentsRawid;
    QString homeworkRawid;
    bool isComplete = false;
    QDateTime completeDate;
    // NaN marks a number that was not set, which keeps it apart from a real 0. It is unequal even
    // to itself, so test it with qIsNaN, not with ==.
    double totalPoint = qQNaN();
    double kxLearningPoint = qQNaN();
    bool isExceptionRank = false;
    QString detailPoint;
    double myStar = qQNaN();
    QString myComment;
    QDateTime createDate;
    bool isHomework = false;
    QDateTime homeworkSubjectDate;
    // Belongs to the column "name", which the list marks as virtual.
    QString userName;

private:
    static QString yesNo(bool flag) { return flag ? "Y" : "N"; }
};
