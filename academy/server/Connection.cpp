/*
 * Drives one socket's traffic in both directions. The work starts in read(), which Qt calls both
 * when bytes arrive and when bytes have gone out: it first pushes on an open download, then takes
 * requests or upload bytes one piece at a time. Handlers may answer by send(), sendFile() or
 * receiveFile(), and what they throw comes back to read(), which hands it to end().
 */
#include "server/Connection.h"

#include "link/KXMessageUtil.h"

#include <algorithm>
#include <stdexcept>

namespace
{

constexpr qint32 MostBytesOfFrame = 16 * 1024 * 1024;

} // namespace

Connection::Connection(QTcpSocket *socket, Answer answer, QString files)
    : m_socket(*socket)
    , m_answer(std::move(answer))
    , m_files(std::move(files))
{
    socket->setParent(this);
    socket->setSocketOption(QAbstractSocket::LowDelayOption, 1);
    socket->setReadBufferSize(MostBytesOfFrame);
    connect(socket, &QTcpSocket::readyRead, this, &Connection::read);
    // Without this, requests that were buffered while an answer went out would lie there until the
    // client sent more.
    connect(socket, &QTcpSocket::bytesWritten, this, &Connection::read);
    connect(socket, &QTcpSocket::disconnected, this, &QObject::deleteLater);
    socket->write(KXMessageUtil::greeting());
}

void Connection::send(const KXMessage &message) const
{
    if (m_socket.bytesToWrite() > MostBytesOfFrame)
        return m_socket.abort();
    m_socket.write(message.getBytes());
}

void Connection::read()
{
    try {
        m_download.goOn(m_socket);
        while (!m_hasEnded && !m_download.isOpen() && m_socket.bytesToWrite() == 0) {
            if (m_upload ? !takeUpload() : !takeRequest())
                return;
        }
    } catch (const std::exception &error) {
        end(QString::fromUtf8(error.what()));
    }
}

bool Connection::takeRequest()
{
    // Only peeked, so that header and body can later be read as one frame once both are there.
    const QByteArray header = m_socket.peek(KXMessageUtil::HEADER_SIZE);
    if (header.size() < KXMessageUtil::HEADER_SIZE)
        return false;
    const qint32 body = KXMessageUtil::bodyLength(header.constData());
    // The read buffer holds 16 MiB, so a larger frame would never be complete and the connection
    // would wait forever.
    if (body < 0 || body > MostBytesOfFrame - KXMessageUtil::HEADER_SIZE)
        throw std::length_error("a frame of " + std::to_string(body) + " bytes");
    const qint64 size = KXMessageUtil::HEADER_SIZE + body;
    if (m_socket.bytesAvailable() < size)
        return false;
    const QByteArray frame = m_socket.read(size);
    if (body == 0)
        return true;
    KXMessage request;
    if (!request.setBytes(frame))
        throw std::runtime_error("an unreadable frame");
    handle(request);
    return true;
}

void Connection::handle(const KXMessage &request)
{
    if (request.getCmd() == "download")
        sendFile(KXMessage("download"), request.text("filePath"));
    else
        send(m_answer(request));
}

void Connection::sendFile(KXMessage reply, const QString &filePath)
{
    m_download.open(m_files, filePath);
    reply.put("fileLength", QString::number(m_download.remaining()));
    send(reply);
    m_download.goOn(m_socket);
}

void Connection::receiveFile(const QString &path, qint64 length, std::function<void()> then)
{
    m_upload = std::make_unique<QSaveFile>(path);
    if (length < 0 || !m_upload->open(QIODevice::WriteOnly))
        throw std::runtime_error("cannot take " + path.toStdString());
    m_missing = length;
    m_afterUpload = std::move(then);
}

bool Connection::takeUpload()
{
    // Takes no more than the file still lacks; what lies behind it in the buffer is the next
    // frame.
    const QByteArray piece = m_socket.read(std::min(m_missing, m_socket.bytesAvailable()));
    m_missing -= piece.size();
    if (m_upload->write(piece) != piece.size())
        throw std::runtime_error(m_upload->errorString().toStdString());
    if (m_missing > 0)
        return false;
    const bool isKept = m_upload->commit();
    // Cleared before the result is looked at, so that read() goes back to frames.
    m_upload.reset();
    if (!isKept)
        throw std::runtime_error("an upload could not be kept");
    m_afterUpload();
    return true;
}

void Connection::end(const QString &reason)
{
    qWarning("Class server: %s", qUtf8Printable(reason));
    // The socket still sends what is queued, and bytesWritten then calls read() again; the flag
    // keeps it from taking more requests.
    m_hasEnded = true;
    m_download.close();
    m_socket.disconnectFromHost();
}
