#pragma once

#include "link/FileTransferClient.h"

#include <QFile>

/// Sends files to a file server and fetches them, as raw bytes between the messages, and exchanges its other commands.
/// The owner hears the client's own "connected", "disconnect" (error), "uploadProgress", "uploadComplete",
/// "downloadProgress" (fileLength, nRead) and "downloadComplete", and every reply of the server.
class FileClient : public FileTransferClient
{
public:
    FileClient(const QString &host, quint16 port, EventDispatcher *dispatcher, int priority, int idleTimeout = -1);

    /// Raises nothing.
    void disconnect();

    /// False when the local file can't be read. One file at a time, and no other command before its end.
    bool upload(const QString &localPath, const QString &uploadPath);
    void download(const QString &filePath, const QString &downloadPath);
    /// Sends a file and receives what the server made of it into a folder below this one.
    bool convert(const QString &localPath, const QString &outputFolder);

private:
    void greeted() override;
    void received(const KXMessage &message) override;
    void receivedPiece(qint64 received, qint64 length) override;
    void ended(End end, const QString &error) override;

    bool sendFile(const QString &localPath, KXMessage command);
    void sendPieces();
    void reportProgress(const QString &cmd, qint64 done, qint64 length);

    QFile m_outgoing;
    qint64 m_unsent = 0;
    QString m_downloadTarget;
    QString m_outputFolder;
};
