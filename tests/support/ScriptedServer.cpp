#include "support/ScriptedServer.h"

#include "link/KXMessageUtil.h"

#include <limits>

ScriptedServer::ScriptedServer(Script script, bool greets)
    : mostGreeted(greets ? std::numeric_limits<qsizetype>::max() : 0)
    , m_script(std::move(script))
{
    listen(QHostAddress::LocalHost);
    connect(this, &QTcpServer::newConnection, this, &ScriptedServer::accept);
}

void ScriptedServer::accept()
{
    while (QTcpSocket *socket = nextPendingConnection()) {
        connections.append(socket);
        socket->setSocketOption(QAbstractSocket::LowDelayOption, 1);
        connect(socket, &QTcpSocket::readyRead, this, [this, socket] { read(*socket); });
        if (connections.size() <= mostGreeted)
            socket->write(KXMessageUtil::greeting());
    }
}

void ScriptedServer::read(QTcpSocket &socket)
{
    QByteArray &unread = m_unread[&socket];
    unread += socket.readAll();
    while (unread.size() >= KXMessageUtil::HEADER_SIZE) {
        const auto size = KXMessageUtil::HEADER_SIZE + KXMessageUtil::bodyLength(unread.constData());
        if (unread.size() < size)
            return;
        KXMessage message;
        if (!message.setBytes(unread.left(size)))
            qFatal("the application sent an unreadable frame");
        unread.remove(0, size);
        received.append(message);
        if (m_script)
            m_script(socket, message);
    }
}
