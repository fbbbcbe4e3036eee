/*
 * Runs uploads and folder queries over one file connection, strictly in order. Each request
 * becomes a step in a queue, which moves on only while the connection is up and no file is on its
 * way. The client's events drive the rest: a connection starts the queue, a finished file starts
 * the next one of the job, and an answer ends its request. A count of open requests and a timer
 * decide when to disconnect.
 */
#include "link/CloudManager.h"

#include <QFile>

namespace
{

constexpr int CloseDelayMs = 3000;

} // namespace

CloudManager::CloudManager(const ServerInfo &server, int priority)
    : m_client(server.host, server.port, &m_clientEvents, priority)
{
    m_clientEvents.listen(
        FrameClient::SOCKET_DATA, this, [this](CustomEvent &event) { handle(FrameClient::messageOf(event)); });
}

void CloudManager::addJob(const QString &jobId, const QList<UploadData> &files)
{
    if (jobId.isEmpty())
        return report(CloudManagerEnum::ERROR, jobId, "jobId is null");
    if (m_jobs.containsKey(jobId))
        return report(CloudManagerEnum::ERROR, jobId, "duplicat jobId");
    // All files are checked before the job is stored, so one missing file refuses the whole job.
    // An empty list stores nothing and reports nothing.
    for (const UploadData &file : files) {
        if (!QFile::exists(file.LOCAL_PATH))
            return report(CloudManagerEnum::ERROR, jobId, "file not found, " + file.LOCAL_PATH);
    }
    if (!files.isEmpty())
        m_jobs.put(jobId, files);
}

void CloudManager::jobUpload()
{
    // A second call is not needed for jobs added during a run: beginJob takes jobs until none is
    // left. The whole run counts as one request.
    if (m_isJobRunning)
        return;
    m_isJobRunning = true;
    run([this] {
        ++m_requests;
        beginJob();
    });
}

void CloudManager::upload(const QString &localPath, const QString &serverPath)
{
    // During a job each finished file leads to the job's next one, so a single upload must not
    // come in between.
    if (m_isJobRunning)
        return report(CloudManagerEnum::ERROR, m_jobId, "job running...");
    run([this, file = UploadData{localPath, serverPath}] {
        ++m_requests;
        if (sendFile(file))
            return;
        report(CloudManagerEnum::ERROR, {}, "file not found, " + file.LOCAL_PATH);
        endRequest();
    });
}

void CloudManager::makeDir(const QString &serverFolder)
{
    // Not counted as a request, since no answer to it is handled that could end the count.
    run([this, serverFolder] { command("createDirs", "dirPath", serverFolder); });
}

void CloudManager::ask(const QString &cmd, const QString &key, const QString &path)
{
    run([this, cmd, key, path] {
        ++m_requests;
        command(cmd, key, path);
    });
}

void CloudManager::run(Step step)
{
    m_waiting.push_back(std::move(step));
    runWaiting();
}

void CloudManager::runWaiting()
{
    if (!m_isConnected) {
        // Only the first step starts the connection; later ones just queue up until "connected"
        // arrives.
        if (!std::exchange(m_isConnecting, true))
            m_client.connect();
        return;
    }
    // The conditions are checked again after each step, because a step may have begun an upload.
    // It is taken off the queue before it runs, as it may itself lead to changes of the queue.
    while (m_isConnected && m_uploading.isEmpty() && !m_waiting.empty()) {
        const Step step = std::move(m_waiting.front());
        m_waiting.pop_front();
        step();
    }
}

void CloudManager::command(const QString &cmd, const QString &key, const QString &path)
{
    KXMessage message(cmd);
    message.put(key, path);
    m_client.send(message);
}

bool CloudManager::sendFile(const UploadData &file)
{
    if (!QFile::exists(file.LOCAL_PATH))
        return false;
    // A set path holds back the queue, so it must be cleared again when the upload does not start.
    m_uploading = file.LOCAL_PATH;
    // The folder is requested before the file that goes into it: "/a/b/c.txt" asks for "/a/b". A
    // path without a slash gives an empty folder.
    command("createDirs", "dirPath", file.SERVER_PATH.left(qMax<qsizetype>(file.SERVER_PATH.lastIndexOf('/'), 0)));
    if (m_client.upload(file.LOCAL_PATH, file.SERVER_PATH))
        return true;
    m_uploading.clear();
    return false;
}

void CloudManager::beginJob()
{
    if (m_jobs.isEmpty()) {
        m_isJobRunning = false;
        report(CloudManagerEnum::QUEUE_FINISH, m_jobId, "job upload complite");
        endRequest();
        return;
    }
    // The job stays in the map until its last file is done, so a broken connection leaves it there
    // to be started again from its first file.
    m_jobId = m_jobs.keys().first();
    m_nextOfJob = 0;
    report(CloudManagerEnum::UPLOAD_START, m_jobId, "job upload start");
    sendNextOfJob();
}

void CloudManager::sendNextOfJob()
{
    const QList<UploadData> files = m_jobs.get(m_jobId);
    while (m_nextOfJob < files.size()) {
        // The index moves on before sending, so "1/3" means that the first of three files has
        // started, not that it has arrived. A missing file is reported and skipped.
        const UploadData &file = files.at(m_nextOfJob++);
        if (sendFile(file)) {
            report(CloudManagerEnum::JOB_PROGRESS, m_jobId, QString("%1/%2").arg(m_nextOfJob).arg(files.size()));
            return;
        }
        report(CloudManagerEnum::ERROR, m_jobId, "file not found, " + file.LOCAL_PATH);
    }
    report(CloudManagerEnum::JOB_FINISH, m_jobId, "job finish");
    // Removed after the report, so a listener of JOB_FINISH can't yet add a new job under the same
    // ID.
    m_jobs.remove(m_jobId);
    beginJob();
}

void CloudManager::finishFile()
{
    // The path is cleared first, since the next file sets it anew. The report comes after that
    // start: with two files, JOB_PROGRESS "2/2" precedes UPLOAD_FINISH of the first.
    const QString finished = std::exchange(m_uploading, {});
    if (m_isJobRunning)
        sendNextOfJob();
    else
        endRequest();
    report(CloudManagerEnum::UPLOAD_FINISH, finished, "upload complete");
    runWaiting();
}

void CloudManager::handle(const KXMessage &message)
{
    const QString &cmd = message.getCmd();
    if (cmd == "connected") {
        m_isConnecting = false;
        m_isConnected = true;
        runWaiting();
    } else if (cmd == "disconnect") {
        handleEnd(message.text("error"));
    } else if (cmd == "uploadProgress") {
        report(
            CloudManagerEnum::UPLOAD_PROGRESS, m_uploading, message.text("nRead") + '/' + message.text("fileLength"));
    } else if (cmd == "uploadComplete") {
        finishFile();
    } else if (cmd == "listFiles" || cmd == "getDiskUsage" || cmd == "existsFile") {
        if (cmd == "listFiles")
            report(CloudManagerEnum::LIST_FILES, {}, message.text("strFiles"));
        else if (cmd == "getDiskUsage")
            report(CloudManagerEnum::DISK_USAGE, {}, message.text("lUsage"));
        else
            report(CloudManagerEnum::EXIST_FILE, {}, message.text("strRet"));
        endRequest();
    }
}

/// The jobs stay, also the one that was under way: the next jobUpload begins it anew.
void CloudManager::handleEnd(const QString &error)
{
    Clock::instance().cancel(m_closing);
    m_isConnecting = false;
    m_isConnected = false;
    m_isJobRunning = false;
    m_uploading.clear();
    m_waiting.clear();
    m_requests = 0;
    // Reported last, when the state is already reset, so that a listener can ask for something new
    // at once.
    report(CloudManagerEnum::ERROR, {}, "An error occurred:" + error);
}

void CloudManager::endRequest()
{
    --m_requests;
    // A timer that is already running is not restarted: answers at 0 and 2 seconds lead to one
    // check at 3 seconds. If a request is still open then, its own end starts the next timer.
    if (m_closing == 0)
        m_closing = Clock::instance().later(CloseDelayMs, this, [this] { closeWhenIdle(); });
}

void CloudManager::closeWhenIdle()
{
    m_closing = 0;
    if (!m_isConnected || m_isJobRunning || m_requests > 0)
        return;
    report(CloudManagerEnum::DISCONNECT, {}, "________ disconnect");
    m_isConnected = false;
    m_client.disconnect();
}

void CloudManager::report(CloudManagerEnum kind, const QString &jobId, const QString &message)
{
    dispatchEvent(CloudManagerEvent(kind, jobId, message));
}
