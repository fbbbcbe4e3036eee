#pragma once

#include "foundation/Clock.h"
#include "foundation/Event.h"
#include "foundation/Setting.h"
#include "link/KXMessage.h"

#include <memory>

class QTcpSocket;

/// How long a server may take to greet, in milliseconds.
inline Setting<int> greetingTimeout{"greeting_timeout", 30'000};

/// What all clients of servers that speak in frames have in common: one connection at a time, the server's greeting and
/// the deadline for it, the idle time, and the cutting of the stream into messages. Everything reaches the owner as
/// "SOCKET_DATA" events that carry a KXMessage; an owner may close or delete the client from inside any of them.
class FrameClient : public QObject
{
public:
    static inline const EventType<CustomEvent> SOCKET_DATA{QStringLiteral("SOCKET_DATA")};

    ~FrameClient() override;

    void send(const KXMessage &message);
    void send_bytes(const QByteArray &bytes);
    /// True from the greeting on.
    bool isConnected() const { return m_isConnected; }

    /// For how long nothing has moved since then, by the growing clock, on any connection that has an idle time.
    static qint64 quietSince(qint64 start);
    /// Whether one of these has ended since then before its owner closed it.
    static bool hasBrokenOffSince(qint64 start) { return s_lastBreak >= start; }

    /// What an event of the client carries.
    static KXMessage messageOf(const CustomEvent &event) { return event.data.value<KXMessage>(); }

protected:
    /// Why a connection ended that nobody closed.
    enum class End { Broken, ClosedByServer, Silent, Unreadable, Unwritable };

    /// A connection without progress for longer than the idle time ends as Silent; -1 = never. A message that still
    /// leaves and each KB of one that still arrives are progress. Once that is there it is none, unless it was awaited:
    /// then its owner closes the connection, sends something else, or waits anew.
    FrameClient(QString host, quint16 port, EventDispatcher *dispatcher, int largestFrame, int idleTimeout);

    /// Drops the connection that it still holds.
    void open();
    void close();
    QTcpSocket *socket() const { return m_socket; }
    /// Reads all that has come. An owner who closes the connection meanwhile gets one more report, of its end.
    void readAvailable();
    /// At most this many of the bytes that have come. Nothing is reserved for those that a server only announces.
    QByteArray take(qint64 most);
    void raise(const KXMessage &message);
    void end(End end, const QString &error);

    /// Bytes have come.
    virtual void arrived() { readAvailable(); }
    /// Takes some of the bytes that are there; throws when they break the rules.
    virtual void readNext();
    virtual void greeted() { raise(KXMessage("connected")); }
    virtual void received(const KXMessage &message) { raise(message); }
    /// The connection is still held: who implements this closes it and tells the owner.
    virtual void ended(End end, const QString &error) = 0;
    /// The idle time starts again, once what was sent has had the time to leave.
    void waitAnew(qint64 leavingMs = 0);

private:
    void knock();
    void knockAfter(int ms);
    void lost();
    void readHeader();
    void readBody();
    void forgetProgress();
    void noteProgress(qint64 time);
    void checkIdle();

    const QString m_host;
    const quint16 m_port;
    const QPointer<EventDispatcher> m_eventDispatcher;
    const int m_largestFrame;
    const int m_idleTimeout;

    QTcpSocket *m_socket = nullptr;
    bool m_isConnected = false;
    bool m_hasEnded = false; ///< and its end was told
    QByteArray m_frame;
    std::unique_ptr<Clock::Hold> m_untilAnswer; ///< until the server's first byte
    Clock::Timer m_greetingTimer = 0;
    Clock::Timer m_nextKnock = 0;
    Clock::Timer m_idleTimer = 0;
    qint64 m_waitingSince = 0;
    qint64 m_arrivingSince = 0; ///< the last progress of what arrives now
    qint64 m_progress = 0; ///< bytes that have come since
    static inline qint64 s_lastProgress = 0;
    static inline qint64 s_lastBreak = -1;
};
