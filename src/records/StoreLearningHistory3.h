#pragma once

#include "link/QueryResultEntity.h"
#include "records/IStoreHistory.h"
#include "records/UserStudyHomeworkInfo.h"

/// Saves the study to the class server, step by step: the study row, then the homework's row, or at the end of the
/// study its report. One save runs at a time; whatever is asked for meanwhile is one more, which follows it. Every
/// request ends by itself, when its server is silent too, and every road leads to finish().
///
/// A save takes the place of no other than this run has read or sent, or the run before it on this device, which may
/// have been killed, or an older one, which the database has from a backup. Whatever else the row holds comes from
/// another device, with which the study has gone on.
class StoreLearningHistory3 : public QObject, public IStoreHistory
{
public:
    StoreLearningHistory3();
    void saveLearningHistory(bool complete) override;

private:
    using Step = void (StoreLearningHistory3::*)(const QueryResultEntity &);
    QueryCallback then(Step step);

    void start(bool complete);
    void takeServerTime(const QueryResultEntity &result);
    void update();
    void lookForRow();
    void takeRowId(const QueryResultEntity &result);
    void takeInsert(const QueryResultEntity &result);
    void takeUpdate(const QueryResultEntity &result);
    void studyRowIsSaved();
    void updateHomework();
    void takeHomework(const QueryResultEntity &result);
    void sendReport(const QueryResultEntity &stepRows);
    void takeReport(UserStudyHomeworkInfo::Report report);
    void fail(const QString &reason);
    void finish(bool success);

    UserStudyHomeworkInfo &record() const;

    const int m_run; ///< tells apart the saves of two devices in one second
    QList<qint64> m_sentBefore; ///< by the run before; they may arrive after this one has read the study
    std::optional<bool> m_next; ///< what the waiting one is asked for
    bool m_hasLooked = false; ///< for the row, in this save
};
