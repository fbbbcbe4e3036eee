#pragma once

#include "foundation/Thread.h"
#include "link/FrameClient.h"

#include <limits>

class IncomingFile;

/// A client whose server sends whole files as raw bytes between the messages. It is a cooperative task: what has come
/// is read at its turns, an urgent client's turn being whenever something has come.
class FileTransferClient : public FrameClient, protected Thread
{
public:
    static constexpr int MAX_PACKET_SIZE = 1024 * 1024;
    static constexpr qint64 LargestFile = std::numeric_limits<qint32>::max();

    ~FileTransferClient() override;

    void connect();

protected:
    FileTransferClient(const QString &host, quint16 port, EventDispatcher *dispatcher, int priority, int idleTimeout);

    void drop();
    /// The next bytes are those of this file. Throws when there is none, and when it is too large or can't be written.
    void receiveFile(const QString &target, qint64 length);
    /// After the last piece the file is in place; an empty file has one piece of nothing.
    virtual void receivedPiece(qint64 received, qint64 length) = 0;

private:
    Slice run() override;
    void arrived() override;
    void readNext() override;
    void takePiece(const QByteArray &piece);

    std::unique_ptr<IncomingFile> m_file;
    qint64 m_length = 0;
    qint64 m_received = 0;
};
