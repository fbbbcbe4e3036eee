#include "link/FileTransferClient.h"

#include "foundation/ThreadManager.h"
#include "link/IncomingFile.h"

#include <stdexcept>

FileTransferClient::FileTransferClient(
    const QString &host, quint16 port, EventDispatcher *dispatcher, int priority, int idleTimeout)
    : FrameClient(host, port, dispatcher, MAX_PACKET_SIZE, idleTimeout)
    , Thread(nullptr, priority)
{
}

FileTransferClient::~FileTransferClient() = default;

void FileTransferClient::connect()
{
    drop();
    start();
    open();
}

void FileTransferClient::drop()
{
    stop();
    close();
    m_file.reset();
}

void FileTransferClient::receiveFile(const QString &target, qint64 length)
{
    if (target.isEmpty())
        throw std::runtime_error("a file that nobody asked for");
    if (length > LargestFile)
        throw std::length_error("file size over : " + std::to_string(length));
    m_file = std::make_unique<IncomingFile>(target);
    m_length = length;
    m_received = 0;
    waitAnew();
    if (length == 0)
        takePiece({});
}

Slice FileTransferClient::run()
{
    readAvailable();
    return yield();
}

void FileTransferClient::arrived()
{
    ThreadManager::getInstance().wake(*this);
}

void FileTransferClient::readNext()
{
    if (m_file)
        takePiece(take(m_length - m_received));
    else
        FrameClient::readNext();
}

void FileTransferClient::takePiece(const QByteArray &piece)
{
    m_file->write(piece);
    m_received += piece.size();
    if (m_received == m_length) {
        m_file->moveIntoPlace();
        m_file.reset();
    }
    receivedPiece(m_received, m_length);
}
