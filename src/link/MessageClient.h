#pragma once

#include "foundation/Clock.h"
#include "foundation/Event.h"
#include "foundation/Setting.h"
#include "link/KXMessage.h"

#include <memory>

class QTcpSocket;

/// How long a server may take to greet, in milliseconds.
inline Setting<int> greetingTimeout{"greeting_timeout", 30'000};

/// One connection to a server that speaks in frames. The greeting, every received message and every end of the
/// connection reach the owner as "SOCKET_DATA" events that carry a KXMessage; "connected" and "disconnect" are the
/// client's own. A client serves one connection.
class MessageClient : public QObject
{
public:
    static inline const QString SOCKET_DATA = QStringLiteral("SOCKET_DATA");
    static constexpr int MAX_PACKET_SIZE = 16 * 1024 * 1024;
    static constexpr int MAX_SOCKET_LIMIT = 32;
    static inline int MAX_SOCKET_COUNT = 0; ///< sockets open now

    /// Drops a connection on which nothing moves for longer than the idle time; -1 = never.
    MessageClient(QString host, quint16 port, EventDispatcher *dispatcher, int idleTimeout = -1);
    ~MessageClient() override;

    void connect();
    void send(const KXMessage &message);
    void send_bytes(const QByteArray &bytes);
    /// Raises nothing by itself; from inside a received message's handler one "disconnect" follows.
    void disconnect();
    bool isConnected() const { return m_isConnected; }

    /// What an event of the client carries.
    static KXMessage messageOf(const CustomEvent &event) { return event.data.value<KXMessage>(); }

private:
    void readAvailable();
    bool readHeader();
    void readBody();
    void moved();
    void checkIdle();
    void raise(const KXMessage &message);
    void end(const QString &error);

    const QString m_host;
    const quint16 m_port;
    const QPointer<EventDispatcher> m_eventDispatcher;
    const int m_idleTimeout;

    QTcpSocket *m_socket = nullptr;
    bool m_isConnected = false;
    QByteArray m_frame;
    std::unique_ptr<Clock::Hold> m_untilGreeting;
    Clock::Timer m_greetingTimer = 0;
    Clock::Timer m_idleTimer = 0;
    qint64 m_lastActivity = 0;
};
