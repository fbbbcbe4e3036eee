#include "server/Connection.h"

#include "link/KXMessageUtil.h"

#include <QFileInfo>

#include <algorithm>
#include <stdexcept>

namespace
{

constexpr qint32 MostBytesOfFrame = 16 * 1024 * 1024;
/// A download is read and sent in pieces, so that other clients get their turn.
constexpr qint64 Piece = 256 * 1024;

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
    connect(socket, &QTcpSocket::bytesWritten, this, [this] {
        continueDownload();
        read();
    });
    connect(socket, &QTcpSocket::disconnected, this, &QObject::deleteLater);
    socket->write(KXMessageUtil::greeting());
}

/// Takes the requests one after another; while a file is being sent the next one waits.
void Connection::read()
{
    try {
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
    // links are resolved, so that none leads out of the folder
    const QString folder = QFileInfo(m_files).canonicalFilePath();
    const QFileInfo file(QFileInfo(m_files + '/' + filePath).canonicalFilePath());
    if (folder.isEmpty() || !file.filePath().startsWith(folder + '/') || !file.isFile())
        throw std::runtime_error("no such file: " + filePath.toStdString());
    m_download.setFileName(file.filePath());
    if (!m_download.open(QIODevice::ReadOnly))
        throw std::runtime_error(filePath.toStdString() + ": " + m_download.errorString().toStdString());
    m_remaining = m_download.size();
    reply.put("fileLength", QString::number(m_remaining));
    send(reply);
    continueDownload();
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

void Connection::continueDownload()
{
    while (m_remaining > 0 && m_socket.bytesToWrite() < Piece) {
        const QByteArray piece = m_download.read(std::min(Piece, m_remaining));
        if (piece.isEmpty()) {
            end(m_download.fileName() + " became shorter");
            return;
        }
        m_socket.write(piece);
        m_remaining -= piece.size();
    }
    if (m_remaining == 0)
        m_download.close();
}

void Connection::end(const QString &reason)
{
    qWarning("Class server: %s", qUtf8Printable(reason));
    m_remaining = 0;
    m_socket.disconnectFromHost();
}
