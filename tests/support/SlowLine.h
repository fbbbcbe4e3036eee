#pragma once

#include <QTcpServer>

/// A line to a server on this machine on which every request takes a while.
class SlowLine : public QTcpServer
{
public:
    SlowLine(quint16 port, int requestMs);

    /// Once, the connection that asks for this file breaks off in the middle of it.
    QByteArray breaksAt;

private:
    void join(QTcpSocket *client);

    const quint16 m_port;
    const int m_requestMs;
};
