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
    connect(socket, &QTcpSocket::bytesWritten, this, &Connection::read);
    connect(socket, &QTcpSocket::disconnected, this, &QObject::deleteLater);
    socket->write(KXMessageUtil::greeting());
}

/// Takes the requests one after another; while a file is being sent the next one waits.
void Connection::read()
{
    try {
        m_download.goOn(m_socket);
        while (!m_download.isOpen() && m_socket.state() == QAbstractSocket::ConnectedState) {
            m_unread += m_socket.readAll();
            takeUpload();
            if (m_upload || m_unread.size() < KXMessageUtil::HEADER_SIZE)
                return;
            const qint32 body = KXMessageUtil::bodyLength(m_unread.constData());
            if (body < 0 || body > MostBytesOfFrame - KXMessageUtil::HEADER_SIZE)
                throw std::length_error("a frame of " + std::to_string(body) + " bytes");
            const qsizetype size = KXMessageUtil::HEADER_SIZE + body;
            if (m_unread.size() < size)
                return;
            const QByteArray frame = m_unread.left(size);
            m_unread.remove(0, size);
            KXMessage request;
            if (body == 0)
                continue;
            if (!request.setBytes(frame))
                throw std::runtime_error("an unreadable frame");
            handle(request);
        }
    } catch (const std::exception &error) {
        end(QString::fromUtf8(error.what()));
    }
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
    takeUpload();
}

void Connection::takeUpload()
{
    if (!m_upload)
        return;
    const QByteArray piece = m_unread.left(m_missing);
    m_unread.remove(0, piece.size());
    m_missing -= piece.size();
    if (m_upload->write(piece) != piece.size())
        throw std::runtime_error(m_upload->errorString().toStdString());
    if (m_missing > 0)
        return;
    const bool isKept = m_upload->commit();
    m_upload.reset();
    if (!isKept)
        throw std::runtime_error("an upload could not be kept");
    m_afterUpload();
}

void Connection::end(const QString &reason)
{
    qWarning("Class server: %s", qUtf8Printable(reason));
    m_download.close();
    m_socket.disconnectFromHost();
}
