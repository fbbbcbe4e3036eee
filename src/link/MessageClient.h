#pragma once

#include "link/FrameClient.h"
#include "link/KXMessageUtil.h"

/// One connection over which messages are exchanged. The greeting, every received message and every end of the
/// connection reach the owner; "connected" and "disconnect" are the client's own. A client serves one connection.
class MessageClient : public FrameClient
{
public:
    static constexpr int MAX_PACKET_SIZE = KXMessageUtil::LargestFrame;
    static constexpr int MAX_SOCKET_LIMIT = 32;
    static inline int MAX_SOCKET_COUNT = 0; ///< sockets open now

    /// Drops a connection without progress for longer than the idle time; -1 = never.
    MessageClient(const QString &host, quint16 port, EventDispatcher *dispatcher, int idleTimeout = -1);
    ~MessageClient() override;

    void connect();
    /// Raises nothing by itself; from inside a received message's handler one "disconnect" follows.
    void disconnect();

private:
    void ended(End end, const QString &error) override;
};
