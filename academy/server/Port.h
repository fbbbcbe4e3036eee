#pragma once

#include <QTcpServer>

#include <functional>

class QTcpSocket;

/// A port that clients come to. Whoever neither sends nor takes anything for an hour or two is let go, and while the
/// process has no room for another client, the next one waits.
class Port : public QTcpServer
{
public:
    /// Makes what serves a client; it takes the socket over and dies with it.
    using Welcome = std::function<QObject *(QTcpSocket *)>;

    /// Port 0 picks a free one. Throws Refusal when it can't listen.
    Port(const QHostAddress &host, quint16 port, const Welcome &welcome);

private:
    /// Whether the process can take another client.
    bool hasRoom() const;
};
