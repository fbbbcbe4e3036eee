#include "downloads/DownloadManager.h"

#include "foundation/AppDirInfoExtend.h"
#include "foundation/SafePath.h"
#include "globals/FileWatcher.h"
#include "link/DownloadClient.h"
#include "link/IncomingFile.h"

#include <QFileInfo>

#include <algorithm>
#include <optional>

namespace
{

constexpr size_t MostConnections = 6;
constexpr int SendsPerFile = 3;
constexpr int IdleTimeoutMs = 15'000;

/// A server that has room greets within this time, even if a packet is lost on the way. For as long a connection may
/// keep its place from others.
constexpr int TurnMs = 2000;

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

struct DownloadManager::Connection {
    Connection(const ServerInfo &server, int priority)
        : client(server.host, server.port, &events, priority, SendsPerFile, IdleTimeoutMs)
    {
    }

    EventDispatcher events;
    DownloadClient client;
    bool isGreeted = false;
    Clock::Timer turn = 0;
    bool isTurnOver = false;
    std::optional<DownloadData> file; ///< on its way
};

DownloadManager::DownloadManager(const ServerInfo &server, int priority)
    : m_server(server)
    , m_priority(priority)
{
}

DownloadManager::~DownloadManager() = default;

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
    for (auto file = files.rbegin(); file != files.rend(); ++file) {
        if (!isBelow(AppDirInfoExtend::instance().clientRoot(), file->LOCAL_PATH))
            refused.append(*file);
        else if (isDue(*file))
            due.prepend(*file);
        else
            present.append(*file);
    }
    m_jobs.append({jobId, due});
    m_totalCount += files.size();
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
    if (m_jobs.isEmpty())
        return finishQueue();
    if (freeConnection())
        startRun();
    goOn();
}

void DownloadManager::clearProgress()
{
    m_completeCount = 0;
    m_totalCount = 0;
    for (const Job &job : std::as_const(m_jobs))
        m_totalCount += job.files.size();
}

QStringList DownloadManager::arrJobId() const
{
    QStringList ids;
    for (const Job &job : m_jobs)
        ids.append(job.id);
    return ids;
}

void DownloadManager::handle(Connection &connection, const KXMessage &report)
{
    const QString &cmd = report.getCmd();
    if (cmd == "connected") {
        connection.isGreeted = true;
        beginTurn(connection);
        startRun();
        goOn();
    } else if (cmd == "debug") {
        handlePiece(*connection.file, report);
    } else if (cmd == "job_finished") {
        connection.file.reset();
        const QString jobId = report.text("strId");
        if (findJob(jobId)->files.isEmpty())
            finishJob(jobId);
        DownloadStart();
    } else if (cmd == "disconnect" || cmd == "disconnect_retry") {
        handleEnd(connection, report);
    }
}

void DownloadManager::handlePiece(const DownloadData &file, const KXMessage &report)
{
    const QString jobId = report.text("jobId");
    const qint64 read = report.get("nRead").toLongLong();
    const qint64 length = report.get("nLength").toLongLong();
    if (read >= 0) {
        m_movedAt = Clock::instance().milliseconds();
        m_unanswered.clear();
    }
    if (read >= 0 && read == length)
        finishFile(jobId, file);
    reportProgress(jobId, report.text("fileName"), read, length);
}

/// A connection that the server doesn't take leaves its file to the others. Only the last one speaks for the server. A
/// file that is never answered costs only itself, unless others wait in vain, too, and nothing else comes.
void DownloadManager::handleEnd(Connection &connection, const KXMessage &report)
{
    const bool wasGreeted = std::exchange(connection.isGreeted, false);
    if (std::ranges::none_of(m_connections, [](const auto &other) { return other->isGreeted; }))
        m_isRunning = false;
    if (wasGreeted ? !connection.file : m_connections.size() > 1) {
        m_isFull |= !wasGreeted;
        close(connection);
        goOn();
        return;
    }
    const bool isTriedAgain = connection.client.isExecuting();
    if (isTriedAgain)
        beginTurn(connection);
    const bool isSilent = report.text("error") == "SOCKET_TIMEOUT_ERROR";
    const bool isDeviceFull = report.text("error").startsWith(DeviceFullError);
    if (isSilent && wasGreeted)
        m_unanswered.insert(connection.file->LOCAL_PATH);
    const bool isStandstill = Clock::instance().milliseconds() - m_movedAt > IdleTimeoutMs;
    if (isSilent && (!wasGreeted || (isStandstill && m_unanswered.size() > 1))) {
        if (!isTriedAgain)
            close(connection); // a later start goes on from here
        this->report(DownloadEnum::TIMEOUT, {}, "Error -> SOCKET_TIMEOUT_ERROR, ");
    } else if (isTriedAgain) {
        this->report(DownloadEnum::INFO, m_jobs.first().id, "Error Disconnect Retry, " + connection.file->SERVER_PATH);
    } else if (wasGreeted && !isDeviceFull) {
        const DownloadData file = *connection.file;
        const QString jobId = m_jobs.first().id;
        close(connection);
        m_jobs.first().files.removeOne(file);
        giveUp(jobId, file);
        if (const Job *job = findJob(jobId); job && job->files.isEmpty())
            finishJob(jobId);
        DownloadStart();
    } else {
        failAllJobs(isDeviceFull ? DeviceFull : "server connection error");
    }
}

/// Gives files to the connections that have none, and opens more of them for what is left. Each step may change
/// everything, since all is reported at once.
void DownloadManager::goOn()
{
    while (Connection *connection = freeConnection()) {
        if (makesRoom(*connection)) {
            close(*connection);
            continue;
        }
        const QList<DownloadData> files = waitingFiles();
        if (files.isEmpty())
            return;
        connection->file = files.last(); // to its client a job of its own
        connection->client.enqueue(
            m_jobs.first().id, {DownloadClient::request(files.last().SERVER_PATH, files.last().LOCAL_PATH)});
        connection->client.execute();
    }
    while (needsConnection())
        open();
}

void DownloadManager::open()
{
    Connection &connection = *m_connections.emplace_back(std::make_unique<Connection>(m_server, m_priority));
    connection.events.listen(FrameClient::SOCKET_DATA, this,
        [this, &connection](CustomEvent &event) { handle(connection, FrameClient::messageOf(event)); });
    beginTurn(connection);
    connection.client.connect();
}

/// Behind a connection that waits at a full server wait others, queries among them. Only the last one stays there.
void DownloadManager::beginTurn(Connection &connection)
{
    Clock::instance().cancel(connection.turn);
    connection.isTurnOver = false;
    connection.turn = Clock::instance().later(TurnMs, &connection.client, [this, &connection] {
        connection.isTurnOver = true;
        if (m_connections.size() == 1)
            return;
        if (!connection.isGreeted) {
            m_isFull = true;
            close(connection);
        }
        goOn();
    });
}

/// The place of one that has no file, for whoever waits there. The last one keeps it.
bool DownloadManager::makesRoom(const Connection &connection) const
{
    const auto greeted = std::ranges::count_if(m_connections, [](const auto &other) { return other->isGreeted; });
    return greeted > 1 && (m_isFull || connection.isTurnOver);
}

void DownloadManager::close(const Connection &connection)
{
    std::erase_if(m_connections, [&connection](const auto &other) { return other.get() == &connection; });
}

DownloadManager::Connection *DownloadManager::freeConnection() const
{
    const auto free = std::ranges::find_if(
        m_connections, [](const auto &connection) { return connection->isGreeted && !connection->file; });
    return free == m_connections.end() ? nullptr : free->get();
}

/// Those of the first job that nobody fetches. A target that stands there twice is never fetched twice at once.
QList<DownloadData> DownloadManager::waitingFiles() const
{
    QList<DownloadData> files = m_jobs.isEmpty() ? QList<DownloadData>() : m_jobs.first().files;
    for (const auto &connection : m_connections) {
        if (connection->file)
            files.removeIf([&](const DownloadData &file) { return file.LOCAL_PATH == connection->file->LOCAL_PATH; });
    }
    return files;
}

bool DownloadManager::needsConnection() const
{
    const auto opening = std::ranges::count_if(
        m_connections, [](const auto &connection) { return !connection->isGreeted && !connection->file; });
    const bool mayOpen = m_connections.empty() || (!m_isFull && m_connections.size() < MostConnections);
    return mayOpen && opening < waitingFiles().size();
}

/// A run starts with a greeting, and when a finished one goes on.
void DownloadManager::startRun()
{
    if (!std::exchange(m_isRunning, true))
        report(DownloadEnum::CONNECT, {}, "________ connect(Start)");
}

void DownloadManager::finishFile(const QString &jobId, const DownloadData &file)
{
    if (!file.Version.isEmpty())
        QFile(versionMarker(file)).open(QIODevice::WriteOnly);
    m_failed.remove(file.LOCAL_PATH);
    findJob(jobId)->files.removeOne(file);
    ++m_completeCount;
}

void DownloadManager::finishJob(const QString &jobId)
{
    if (m_jobs.first().id == jobId)
        m_isFull = false; // a greeting may also have been late
    m_jobs.removeIf([&jobId](const Job &job) { return job.id == jobId; });
    Q_EMIT FileWatcher::instance().filesCame();
    DownloadEvent event(DownloadEnum::JOB_FINISH, jobId, "job download finish");
    reportCounted(event);
}

/// A handler may have added jobs that keep the connections open.
void DownloadManager::finishQueue()
{
    m_isRunning = false;
    m_unanswered.clear(); // one more in a later run says nothing about the server
    report(DownloadEnum::QUEUE_FINISH, {}, "queue empty");
    if (!m_jobs.isEmpty() || m_connections.empty())
        return;
    m_connections.clear();
    report(DownloadEnum::DISCONNECT, {}, "________ disconnect(End)");
}

void DownloadManager::giveUp(const QString &jobId, const DownloadData &file)
{
    ++m_completeCount;
    m_failed.insert(file.LOCAL_PATH);
    report(DownloadEnum::INFO, jobId, "Error -> File not found(or Download error), " + file.SERVER_PATH);
}

void DownloadManager::failAllJobs(const QString &reason)
{
    m_connections.clear();
    m_unanswered.clear();
    m_isFull = false;
    while (!m_jobs.isEmpty()) {
        const Job job = m_jobs.takeLast();
        for (const DownloadData &file : job.files)
            m_failed.insert(file.LOCAL_PATH);
        report(DownloadEnum::ERROR, job.id, reason);
    }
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
