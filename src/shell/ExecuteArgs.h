#pragma once

#include <QStringList>

/// What the hub passes to a run: the class server, the learner and what to study. The order of the values decides, not
/// their keys.
class ExecuteArgs
{
public:
    /// The values of an invocation text such as "scheme://start?host=…&port=…".
    static QStringList valuesOf(const QString &invocation);

    /// False, and nothing taken, with fewer than ten values. Sets the run's level and homework ID.
    bool setArgs(const QStringList &values);
    bool isHomework() const { return !homeworkRawid.isEmpty(); }

    QString host;
    QString port;
    QString userType;
    QString userId;
    QString userPw;
    QString serviceType;
    QString localIp;
    QString contentsRawid;
    QString homeworkRawid; ///< empty without a homework
    QString writingRawid; ///< empty without an essay
};
