/*
 * Opens and closes a connection while keeping count of the open sockets of the whole program, and
 * reports a failed or ended connection to the owner as a "disconnect" message.
 */
#include "link/MessageClient.h"

namespace
{

KXMessage disconnected(const QString &error)
{
    KXMessage message("disconnect");
    message.put("error", error);
    return message;
}

} // namespace

MessageClient::MessageClient(const QString &host, quint16 port, EventDispatcher *dispatcher, int idleTimeout)
    : FrameClient(host, port, dispatcher, MAX_PACKET_SIZE, idleTimeout)
{
}

MessageClient::~MessageClient()
{
    disconnect();
}

void MessageClient::connect()
{
    // With 32 sockets open, no other is opened and the owner gets this error instead.
    if (MAX_SOCKET_COUNT >= MAX_SOCKET_LIMIT) {
        raise(disconnected("MAX_SOCKET_LIMIT_ERROR"));
        return;
    }
    disconnect();
    ++MAX_SOCKET_COUNT;
    open();
}

void MessageClient::disconnect()
{
    // Without a socket nothing was counted, so the count must stay as it is.
    if (socket())
        --MAX_SOCKET_COUNT;
    close();
}

void MessageClient::ended(End, const QString &error)
{
    // Closing first frees the slot before the owner hears of the end and perhaps connects anew.
    disconnect();
    raise(disconnected(error));
}
