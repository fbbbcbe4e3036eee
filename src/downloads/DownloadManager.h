#pragma once

#include "downloads/DownloadData.h"
#include "downloads/DownloadEvent.h"
#include "foundation/ServerInfo.h"
#include "foundation/Thread.h"
#include "link/KXMessage.h"

#include <QSet>

#include <memory>
#include <vector>

/// Fetches what is missing on the device, in named jobs that run one after the other, and reports everything as a
/// DownloadEvent. The files of a job come side by side, each over a connection of its own to the class server. Handlers
/// may add jobs, which join the run that is under way, but not delete the manager.
class DownloadManager : public EventDispatcher
{
public:
    /// The message of an ERROR when files can't be written because the device is full.
    static inline const QString DeviceFull = QStringLiteral("device full");

    explicit DownloadManager(const ServerInfo &server, int priority = Thread::URGENT_PRIORITY);
    ~DownloadManager() override;

    /// Finds out which files are due. DownloadStart fetches them.
    void AddJob(const QString &jobId, const QList<DownloadData> &files);
    void DownloadStart();

    /// Counts from here on, with the files that are still to come.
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
    struct Connection;

    void handle(Connection &connection, const KXMessage &report);
    void handlePiece(const DownloadData &file, const KXMessage &report);
    void handleEnd(Connection &connection, const KXMessage &report);
    void goOn();
    void open();
    void beginTurn(Connection &connection);
    bool makesRoom(const Connection &connection) const;
    void close(const Connection &connection);
    Connection *freeConnection() const;
    QList<DownloadData> waitingFiles() const;
    bool needsConnection() const;

    void startRun();
    void finishFile(const QString &jobId, const DownloadData &file);
    void finishJob(const QString &jobId);
    void finishQueue();
    void giveUp(const QString &jobId, const DownloadData &file);
    void failAllJobs(const QString &reason);

    Job *findJob(const QString &jobId);
    void report(DownloadEnum kind, const QString &jobId, const QString &message);
    void reportProgress(const QString &jobId, const QString &fileName, qint64 read, qint64 length);
    void reportCounted(DownloadEvent &event);

    const ServerInfo m_server;
    const int m_priority;
    std::vector<std::unique_ptr<Connection>> m_connections;
    bool m_isFull = false; ///< the server takes no more connections, as far as the first job knows
    bool m_isRunning = false;
    qint64 m_movedAt = 0; ///< when the last piece of any file came
    QSet<QString> m_unanswered; ///< targets that have been waited for in vain since then
    QList<Job> m_jobs;
    qsizetype m_completeCount = 0;
    qsizetype m_totalCount = 0;
    QSet<QString> m_failed;
};
