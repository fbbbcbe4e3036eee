#pragma once

#include "link/FileTransferClient.h"

#include <optional>

/// Fetches files from the class server over one connection, one after the other. A file that breaks off is asked for
/// again on a new connection. What happens reaches the owner as messages of the client's own, which no server can send:
///     "connected", "job_finished" (strId), "queue_finished"
///     "debug" (jobId, fileName, nRead, nLength, downloadPath): a file was asked for (-1, -1) or some of it has come;
///         once both numbers are equal it is in place
///     "disconnect_retry", "disconnect" (error, error_strId, error_file): the connection ended, and the current file is
///         tried again or given up
class DownloadClient : public FileTransferClient
{
public:
    /// Asks for each file at most `sendsPerFile` times.
    DownloadClient(const QString &host, quint16 port, EventDispatcher *dispatcher, int priority, int sendsPerFile = 1,
        int idleTimeout = -1);

    static KXMessage request(const QString &serverPath, const QString &target);

    /// A job's requests; there is at least one.
    void enqueue(const QString &jobId, const QList<KXMessage> &requests);
    bool dequeue(const QString &jobId) { return m_jobs.remove(jobId); }
    void clear() { m_jobs.clear(); }
    /// Fetches all that is queued, also what joins the queue meanwhile.
    void execute();
    bool isExecuting() const { return m_isExecuting; }
    /// Between two files this empties the queue; in the middle of one it is tried again, if it still may.
    void disconnect();

private:
    struct CurrentFile {
        QString jobId;
        KXMessage request;
        int sends = 0;
    };

    void greeted() override;
    void received(const KXMessage &message) override;
    void receivedPiece(qint64 received, qint64 length) override;
    void ended(End end, const QString &error) override;

    void beginNext();
    void sendRequest();
    void finishFile();
    void reportProgress(qint64 received, qint64 length);
    bool isGivenUp() const { return !m_current || m_current->sends >= m_sendsPerFile; }
    void setExecuting(bool executing);

    const int m_sendsPerFile;
    LinkedHashMap<QString, QList<KXMessage>> m_jobs; ///< what is still to be asked for
    std::optional<CurrentFile> m_current;
    bool m_isExecuting = false;
    std::unique_ptr<Clock::Hold> m_underWay;
};
