#include "link/FileClient.h"

#include "foundation/SafePath.h"

#include <QFileInfo>
#include <QSet>
#include <QTcpSocket>

#include <algorithm>
#include <stdexcept>

namespace
{

constexpr qint64 Piece = 64 * 1024;

} // namespace

FileClient::FileClient(const QString &host, quint16 port, EventDispatcher *dispatcher, int priority, int idleTimeout)
    : FileTransferClient(host, port, dispatcher, priority, idleTimeout)
{
}

void FileClient::disconnect()
{
    m_outgoing.close();
    drop();
}

bool FileClient::upload(const QString &localPath, const QString &uploadPath)
{
    KXMessage command("upload");
    command.put("uploadPath", uploadPath);
    return sendFile(localPath, command);
}

void FileClient::download(const QString &filePath, const QString &downloadPath)
{
    m_downloadTarget = downloadPath;
    KXMessage command("download");
    command.put("filePath", filePath);
    command.put("downloadPath", downloadPath);
    send(command);
}

bool FileClient::convert(const QString &localPath, const QString &outputFolder)
{
    m_outputFolder = outputFolder;
    KXMessage command("convert");
    command.put("fileName", QFileInfo(localPath).fileName());
    return sendFile(localPath, command);
}

void FileClient::greeted()
{
    // queued, so that no file is finished before the call that sends it returns
    QObject::connect(
        socket(), &QTcpSocket::bytesWritten, this, [this] { sendPieces(); }, Qt::QueuedConnection);
    FileTransferClient::greeted();
}

bool FileClient::sendFile(const QString &localPath, KXMessage command)
{
    m_outgoing.close();
    m_outgoing.setFileName(localPath);
    if (!m_outgoing.open(QIODevice::ReadOnly))
        return false;
    m_unsent = m_outgoing.size();
    command.put("fileLength", m_unsent);
    send(command);
    return true;
}

/// Sends on for as long as the socket takes it at once; the rest goes when it has. The server counts on the length that
/// it was told, whatever happens to the file meanwhile.
void FileClient::sendPieces()
{
    const QPointer<FileClient> self(this);
    while (self && m_outgoing.isOpen() && socket() && socket()->bytesToWrite() == 0) {
        if (m_unsent == 0) {
            m_outgoing.close();
            raise(KXMessage("uploadComplete"));
            return;
        }
        const QByteArray piece = m_outgoing.read(std::min(Piece, m_unsent));
        if (piece.isEmpty()) {
            end(End::Unwritable, m_outgoing.fileName() + " became shorter");
            return;
        }
        m_unsent -= piece.size();
        send_bytes(piece);
        if (self && m_outgoing.isOpen())
            reportProgress("uploadProgress", m_outgoing.pos(), m_outgoing.pos() + m_unsent);
    }
}

void FileClient::received(const KXMessage &message)
{
    static const QSet<QString> own{"uploadProgress", "uploadComplete", "downloadProgress", "downloadComplete"};
    const QString &cmd = message.getCmd();
    if (own.contains(cmd))
        return; // a server may say so too, but only what has really moved counts
    if (cmd != "download" && cmd != "converted_file") {
        raise(message);
        return;
    }
    const qint64 length = message.text("fileLength").toLongLong();
    if (length < 1)
        throw std::runtime_error(message.text("filePath").toStdString() + " - File does not exist!");
    QString target = m_downloadTarget;
    if (cmd == "converted_file") {
        const QString folder = safeFileName(message.text("prefix") + '_' + message.text("ext"));
        target = pathBelow(m_outputFolder, folder + '/' + safeFileName(message.text("fileName")));
    }
    receiveFile(target, length);
}

void FileClient::receivedPiece(qint64 received, qint64 length)
{
    const QPointer<FileClient> self(this);
    reportProgress("downloadProgress", received, length);
    if (self && received == length)
        raise(KXMessage("downloadComplete"));
}

void FileClient::reportProgress(const QString &cmd, qint64 done, qint64 length)
{
    KXMessage report(cmd);
    report.put("fileLength", length);
    report.put("nRead", done);
    raise(report);
}

void FileClient::ended(End, const QString &error)
{
    KXMessage report("disconnect");
    report.put("error", error.section('\n', 0, 0));
    disconnect();
    raise(report);
}
