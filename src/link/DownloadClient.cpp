#include "link/DownloadClient.h"

#include <QSet>

#include <stdexcept>

DownloadClient::DownloadClient(
    const QString &host, quint16 port, EventDispatcher *dispatcher, int priority, int sendsPerFile, int idleTimeout)
    : FileTransferClient(host, port, dispatcher, priority, idleTimeout)
    , m_sendsPerFile(sendsPerFile)
{
}

KXMessage DownloadClient::request(const QString &serverPath, const QString &target)
{
    KXMessage request("download");
    request.put("filePath", serverPath);
    request.put("downloadPath", target);
    return request;
}

void DownloadClient::enqueue(const QString &jobId, const QList<KXMessage> &requests)
{
    m_jobs.put(jobId, requests);
}

void DownloadClient::execute()
{
    if (m_isExecuting || m_jobs.isEmpty())
        return;
    setExecuting(true);
    beginNext();
}

void DownloadClient::disconnect()
{
    const bool givenUp = isGivenUp();
    drop();
    if (givenUp) {
        m_current.reset();
        m_jobs.clear();
        setExecuting(false);
    } else {
        ++m_current->sends;
        connect();
    }
}

void DownloadClient::greeted()
{
    const QPointer<DownloadClient> self(this);
    const bool isAwaited = m_current.has_value();
    raise(KXMessage("connected"));
    if (self && isAwaited && m_current)
        sendRequest();
}

void DownloadClient::received(const KXMessage &message)
{
    static const QSet<QString> own{"debug", "job_finished", "queue_finished", "disconnect_retry"};
    const QString &cmd = message.getCmd();
    if (own.contains(cmd))
        return; // a server may say so too, but only what has really come counts
    if (cmd != "download") {
        raise(message);
        return;
    }
    const QVariant fileLength = message.get("fileLength");
    bool isNumber = true;
    const qint64 length = fileLength.isValid() ? fileLength.toLongLong(&isNumber) : 0;
    if (!isNumber || length < 0 || !m_current)
        throw std::runtime_error("unusable download reply");
    receiveFile(m_current->request.text("downloadPath"), length);
}

void DownloadClient::receivedPiece(qint64 received, qint64 length)
{
    const QPointer<DownloadClient> self(this);
    reportProgress(received, length);
    if (self && m_current && received == length)
        finishFile();
}

void DownloadClient::beginNext()
{
    if (m_jobs.isEmpty()) {
        setExecuting(false);
        raise(KXMessage("queue_finished"));
        return;
    }
    m_current = CurrentFile{m_jobs.keys().first(), m_jobs.values().first().takeFirst(), 1};
    sendRequest();
}

void DownloadClient::sendRequest()
{
    if (socket() && !isConnected())
        return; // the server's greeting sends it
    const QPointer<DownloadClient> self(this);
    send(m_current->request);
    if (self && m_current && isConnected())
        reportProgress(-1, -1);
}

void DownloadClient::finishFile()
{
    const QString jobId = m_current->jobId;
    m_current.reset();
    if (m_jobs.containsKey(jobId) && m_jobs.get(jobId).isEmpty()) {
        m_jobs.remove(jobId);
        KXMessage report("job_finished");
        report.put("strId", jobId);
        const QPointer<DownloadClient> self(this);
        raise(report);
        if (!self || !m_isExecuting)
            return;
    }
    beginNext();
}

void DownloadClient::reportProgress(qint64 received, qint64 length)
{
    const QString target = m_current->request.text("downloadPath");
    KXMessage report("debug");
    report.put("jobId", m_current->jobId);
    report.put("fileName", target.section('/', -1));
    report.put("nRead", received);
    report.put("nLength", length);
    report.put("downloadPath", target);
    raise(report);
}

void DownloadClient::ended(End end, const QString &error)
{
    const bool lost = end == End::Broken || end == End::ClosedByServer;
    KXMessage report(end == End::Silent || isGivenUp() ? "disconnect" : "disconnect_retry");
    report.put("error", lost ? (end == End::Broken ? "400" : "500") : error);
    if (m_current && lost)
        report.put("error_strId", m_current->jobId);
    if (m_current && (lost || end == End::Unreadable))
        report.put("error_file", m_current->request.text("filePath"));
    const QPointer<DownloadClient> self(this);
    disconnect();
    if (self)
        raise(report);
}

/// An urgent client needs no frames, so a clock that is moved by hand may wait for it.
void DownloadClient::setExecuting(bool executing)
{
    m_isExecuting = executing;
    m_underWay.reset(executing && priority() == URGENT_PRIORITY ? new Clock::Hold : nullptr);
}
