#pragma once

#include "link/QueryResultEntity.h"
#include "records/UserStudyHomeworkInfo.h"

/// Reads and writes the rows of homework.
class HomeworkQuery
{
public:
    /// The homework with the learner's study row of its contents that was saved last, whose columns are empty without
    /// one. More rows may follow. What was done since then for other contents that it had counts as nothing.
    static void getHomeworkByRawid(QueryCallback callback, const QString &homeworkRawid);
    /// Only while the study row holds the record's last save.
    static void updateHomeworkForLearningStart(QueryCallback callback, const UserStudyHomeworkInfo &record);
    /// The points of all learners who have completed the homework of that day, the highest first.
    static void homeworkKXPointRanking(QueryCallback callback, const QString &contentsRawid, const QString &classRawid,
        const QDateTime &subjectDate, const QString &academyRawid);
};
