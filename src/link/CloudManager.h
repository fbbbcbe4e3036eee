#pragma once

#include "foundation/ServerInfo.h"
#include "link/CloudManagerEvent.h"
#include "link/FileClient.h"

#include <deque>

/// One file of an upload job.
struct UploadData {
    QString LOCAL_PATH;
    QString SERVER_PATH;
};

/// Uploads files to a file server, one by one or in named jobs, and asks about its folders. It connects when it is
/// asked something, and closes three seconds after the last answer. What is asked while a file is on its way waits for
/// its end. After a failure it is ready again, with the jobs that it had not finished. Who ends it inside one of
/// its events deletes it later. Not used by the application.
class CloudManager : public EventDispatcher
{
public:
    explicit CloudManager(const ServerInfo &server, int priority = Thread::NORMAL_PRIORITY1);

    /// Nothing is sent before jobUpload.
    void addJob(const QString &jobId, const QList<UploadData> &files);
    void jobUpload();
    void upload(const QString &localPath, const QString &serverPath);
    void listFiles(const QString &serverFolder) { ask("listFiles", "dirPath", serverFolder); }
    void diskUsage(const QString &serverPath) { ask("getDiskUsage", "filePath", serverPath); }
    void existFile(const QString &serverPath) { ask("existsFile", "filePath", serverPath); }
    void makeDir(const QString &serverFolder);

private:
    using Step = std::function<void()>;

    void run(Step step);
    void runWaiting();
    void ask(const QString &cmd, const QString &key, const QString &path);
    void command(const QString &cmd, const QString &key, const QString &path);
    bool sendFile(const UploadData &file);
    void beginJob();
    void sendNextOfJob();
    void finishFile();

    void handle(const KXMessage &message);
    void handleEnd(const QString &error);
    void endRequest();
    void closeWhenIdle();
    void report(CloudManagerEnum kind, const QString &jobId, const QString &message);

    EventDispatcher m_clientEvents;
    FileClient m_client;
    bool m_isConnecting = false;
    bool m_isConnected = false;
    std::deque<Step> m_waiting;
    int m_requests = 0; ///< that have begun and not ended
    Clock::Timer m_closing = 0;

    LinkedHashMap<QString, QList<UploadData>> m_jobs;
    QString m_jobId;
    qsizetype m_nextOfJob = 0;
    bool m_isJobRunning = false;
    QString m_uploading; ///< the local path of the file on its way; empty without one
};
