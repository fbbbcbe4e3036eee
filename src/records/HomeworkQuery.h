#pragma once

#include "link/QueryResultEntity.h"
#include "records/UserStudyHomeworkInfo.h"

/// Reads and writes the rows of homework.
class HomeworkQuery
{
public:
    /// One row with the homework and the learner's latest study row of it, whose columns are empty without one.
    static void getHomeworkByRawid(QueryCallback callback, const QString &homeworkRawid);
    static void updateHomeworkForLearningStart(QueryCallback callback, const UserStudyHomeworkInfo &record);
    /// The points of all learners who have completed the homework of that day, the highest first.
    static void homeworkKXPointRanking(QueryCallback callback, const QString &contentsRawid, const QString &classRawid,
        const QDateTime &subjectDate, const QString &academyRawid);
};
