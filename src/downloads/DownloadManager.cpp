#include "downloads/DownloadManager.h"

#include "foundation/AppDirInfoExtend.h"
#include "foundation/SafePath.h"
#include "globals/FileWatcher.h"

#include <QFileInfo>

#include <algorithm>

namespace
{

constexpr int SendsPerFile = 3;
constexpr int IdleTimeoutMs = 15'000;

/// An empty file that says which version of the target is there.
QString versionMarker(const DownloadData &file)
{
    return file.LOCAL_PATH + ".ver" + safeFileName(file.Version);
}

bool isDue(const DownloadData &file)
{
    return file.IS_OVERWRITE || QFileInfo(file.LOCAL_PATH).size() == 0
        || (!file.Version.isEmpty() && !QFile::exists(versionMarker(file)));
}

} // namespace

DownloadManager::DownloadManager(const ServerInfo &server, int priority)
    : m_client(server.host, server.port, &m_clientEvents, priority, SendsPerFile, IdleTimeoutMs)
{
    m_clientEvents.listen(
        FrameClient::SOCKET_DATA, this, [this](CustomEvent &event) { handle(FrameClient::messageOf(event)); });
}

void DownloadManager::AddJob(const QString &jobId, const QList<DownloadData> &files)
{
    if (jobId.isEmpty())
        return report(DownloadEnum::ERROR, jobId, "jobId is null");
    if (findJob(jobId))
        return report(DownloadEnum::ERROR, jobId, "duplicate jobId");
    if (files.isEmpty())
        return report(DownloadEnum::JOB_FINISH, jobId, "job is empty");

    QList<DownloadData> due;
    QList<DownloadData> present;
    QList<DownloadData> refused;
    QList<KXMessage> requests;
    for (auto file = files.rbegin(); file != files.rend(); ++file) {
        if (!isBelow(AppDirInfoExtend::instance().clientRoot(), file->LOCAL_PATH)) {
            refused.append(*file);
        } else if (isDue(*file)) {
            due.prepend(*file);
            requests.append(DownloadClient::request(file->SERVER_PATH, file->LOCAL_PATH));
        } else {
            present.append(*file);
        }
    }
    m_jobs.append({jobId, due});
    m_totalCount += files.size();
    if (!due.isEmpty())
        m_client.enqueue(jobId, requests);
    for (const DownloadData &file : refused)
        giveUp(jobId, file);
    for (const DownloadData &file : present) {
        ++m_completeCount;
        reportProgress(jobId, file.LOCAL_PATH, 0, 0);
    }
    if (due.isEmpty())
        finishJob(jobId);
}

void DownloadManager::DownloadStart()
{
    if (m_jobs.isEmpty()) {
        finishQueue();
    } else if (!m_isConnected) {
        m_isConnected = true;
        m_isQueueFinished = false;
        m_client.connect();
    } else if (m_isQueueFinished) {
        start();
    }
}

void DownloadManager::clearProgress()
{
    m_completeCount = 0;
    m_totalCount = 0;
}

QStringList DownloadManager::arrJobId() const
{
    QStringList ids;
    for (const Job &job : m_jobs)
        ids.append(job.id);
    return ids;
}

void DownloadManager::handle(const KXMessage &report)
{
    const QString &cmd = report.getCmd();
    if (cmd == "connected") {
        m_isConnected = true;
        start();
    } else if (cmd == "debug") {
        const QString jobId = report.text("jobId");
        const qint64 read = report.get("nRead").toLongLong();
        const qint64 length = report.get("nLength").toLongLong();
        if (read >= 0 && read == length)
            finishFile(jobId, report.text("downloadPath"));
        reportProgress(jobId, report.text("fileName"), read, length);
    } else if (cmd == "job_finished") {
        finishJob(report.text("strId"));
    } else if (cmd == "queue_finished") {
        m_isQueueFinished = true;
        finishQueue();
    } else if (cmd == "disconnect_retry") {
        this->report(
            DownloadEnum::INFO, report.text("error_strId"), "Error Disconnect Retry, " + report.text("error_file"));
    } else if (cmd == "disconnect") {
        handleDisconnect(report);
    }
}

void DownloadManager::start()
{
    m_isQueueFinished = false;
    report(DownloadEnum::CONNECT, {}, "________ connect(Start)");
    m_client.execute();
}

void DownloadManager::finishJob(const QString &jobId)
{
    m_jobs.removeIf([&jobId](const Job &job) { return job.id == jobId; });
    Q_EMIT FileWatcher::instance().filesCame();
    DownloadEvent event(DownloadEnum::JOB_FINISH, jobId, "job download finish");
    reportCounted(event);
}

/// A handler may have added jobs that keep the connection open.
void DownloadManager::finishQueue()
{
    report(DownloadEnum::QUEUE_FINISH, {}, "queue empty");
    if (m_client.isExecuting() || !m_isConnected || !m_jobs.isEmpty())
        return;
    m_isConnected = false;
    m_client.disconnect();
}

void DownloadManager::finishFile(const QString &jobId, const QString &localPath)
{
    Job *job = findJob(jobId);
    if (!job)
        return;
    const auto file = std::find_if(job->files.begin(), job->files.end(),
        [&localPath](const DownloadData &file) { return file.LOCAL_PATH == localPath; });
    if (file == job->files.end())
        return;
    if (!file->Version.isEmpty())
        QFile(versionMarker(*file)).open(QIODevice::WriteOnly);
    m_failed.remove(localPath);
    job->files.erase(file);
    ++m_completeCount;
}

void DownloadManager::handleDisconnect(const KXMessage &report)
{
    m_isConnected = false;
    if (report.text("error") == "SOCKET_TIMEOUT_ERROR") {
        if (!m_client.isExecuting())
            addJobsAgain(); // it has given up, and a later start goes on from here
        this->report(DownloadEnum::TIMEOUT, {}, "Error -> SOCKET_TIMEOUT_ERROR, ");
    } else if (report.containsKey("error_strId") && report.containsKey("error_file")) {
        giveUpFile(report.text("error_strId"), report.text("error_file"));
    } else {
        failAllJobs();
    }
}

/// The other files go on over a new connection.
void DownloadManager::giveUpFile(const QString &jobId, const QString &serverPath)
{
    if (Job *job = findJob(jobId)) {
        const auto file = std::find_if(job->files.begin(), job->files.end(),
            [&serverPath](const DownloadData &file) { return file.SERVER_PATH == serverPath; });
        if (file != job->files.end())
            giveUp(jobId, job->files.takeAt(file - job->files.begin()));
    }
    if (const Job *job = findJob(jobId); job && job->files.isEmpty())
        finishJob(jobId);
    addJobsAgain();
    DownloadStart();
}

void DownloadManager::addJobsAgain()
{
    m_client.clear();
    for (const Job &job : std::exchange(m_jobs, {})) {
        m_totalCount -= job.files.size();
        AddJob(job.id, job.files);
    }
}

void DownloadManager::giveUp(const QString &jobId, const DownloadData &file)
{
    ++m_completeCount;
    m_failed.insert(file.LOCAL_PATH);
    report(DownloadEnum::INFO, jobId, "Error -> File not found(or Download error), " + file.SERVER_PATH);
}

void DownloadManager::failAllJobs()
{
    while (!m_jobs.isEmpty()) {
        const Job job = m_jobs.takeLast();
        for (const DownloadData &file : job.files)
            m_failed.insert(file.LOCAL_PATH);
        report(DownloadEnum::ERROR, job.id, "server connection error");
    }
    m_client.clear();
    report(DownloadEnum::DISCONNECT, {}, "________ disconnect(End)");
}

DownloadManager::Job *DownloadManager::findJob(const QString &jobId)
{
    const auto job = std::find_if(m_jobs.begin(), m_jobs.end(), [&jobId](const Job &job) { return job.id == jobId; });
    return job == m_jobs.end() ? nullptr : &*job;
}

void DownloadManager::report(DownloadEnum kind, const QString &jobId, const QString &message)
{
    dispatchEvent(DownloadEvent(kind, jobId, message));
}

void DownloadManager::reportProgress(const QString &jobId, const QString &fileName, qint64 read, qint64 length)
{
    DownloadEvent event(DownloadEnum::PROGRESS, jobId, "progress");
    event.fileName = fileName;
    event.read = QString::number(read);
    event.length = QString::number(length);
    reportCounted(event);
}

void DownloadManager::reportCounted(DownloadEvent &event)
{
    event.completeCount = m_completeCount;
    event.totalCount = m_totalCount;
    dispatchEvent(event);
}
