#pragma once

#include "downloads/DownloadData.h"
#include "downloads/DownloadEvent.h"
#include "foundation/ServerInfo.h"
#include "link/DownloadClient.h"

#include <QSet>

/// Fetches what is missing on the device, in named jobs over one connection to the class server, and reports everything
/// as a DownloadEvent. Handlers may add jobs; those join the run that is under way.
class DownloadManager : public EventDispatcher
{
public:
    explicit DownloadManager(const ServerInfo &server, int priority = Thread::URGENT_PRIORITY);

    /// Finds out which files are due. DownloadStart fetches them.
    void AddJob(const QString &jobId, const QList<DownloadData> &files);
    void DownloadStart();

    /// Counts files from here on.
    void clearProgress();
    qsizetype completeCount() const { return m_completeCount; }
    qsizetype totalCount() const { return m_totalCount; }
    /// The jobs that are not finished, in the order in which they came.
    QStringList arrJobId() const;
    /// Whether the last attempt to fetch this target was given up.
    bool hasFailed(const QString &localPath) const { return m_failed.contains(localPath); }

private:
    struct Job {
        QString id;
        QList<DownloadData> files; ///< still to come
    };

    void handle(const KXMessage &report);
    void start();
    void finishJob(const QString &jobId);
    void finishQueue();
    void finishFile(const QString &jobId, const QString &localPath);
    void giveUpFile(const QString &jobId, const QString &serverPath);
    /// What is left of the jobs, for a new connection.
    void addJobsAgain();
    void failAllJobs();
    void handleDisconnect(const KXMessage &report);
    void giveUp(const QString &jobId, const DownloadData &file);

    Job *findJob(const QString &jobId);
    void report(DownloadEnum kind, const QString &jobId, const QString &message);
    void reportProgress(const QString &jobId, const QString &fileName, qint64 read, qint64 length);
    void reportCounted(DownloadEvent &event);

    EventDispatcher m_clientEvents;
    DownloadClient m_client;
    QList<Job> m_jobs;
    bool m_isConnected = false; ///< or about to be
    bool m_isQueueFinished = false;
    qsizetype m_completeCount = 0;
    qsizetype m_totalCount = 0;
    QSet<QString> m_failed;
};
