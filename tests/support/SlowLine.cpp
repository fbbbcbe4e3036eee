#include "support/SlowLine.h"

#include <QTcpSocket>
#include <QTimer>

#include <memory>

namespace
{

constexpr qint64 BreakBytes = 1000;

} // namespace

SlowLine::SlowLine(quint16 port, int requestMs)
    : m_port(port)
    , m_requestMs(requestMs)
{
    listen(QHostAddress::LocalHost);
    connect(this, &QTcpServer::newConnection, this, [this] { join(nextPendingConnection()); });
}

void SlowLine::join(QTcpSocket *client)
{
    auto *server = new QTcpSocket(client);
    const auto later = [this, server](
                           auto call) { QTimer::singleShot(m_requestMs, Qt::PreciseTimer, server, std::move(call)); };
    const auto untilBreak = std::make_shared<qint64>(-1);
    for (QTcpSocket *socket : {client, server})
        socket->setSocketOption(QAbstractSocket::LowDelayOption, 1);
    connect(client, &QTcpSocket::readyRead, server, [=, this] {
        const QByteArray request = client->readAll();
        if (!breaksAt.isEmpty() && request.contains(breaksAt)) {
            breaksAt.clear();
            *untilBreak = BreakBytes;
        }
        later([=] { server->write(request); });
    });
    connect(server, &QTcpSocket::readyRead, client, [=] {
        const QByteArray reply = server->readAll();
        if (*untilBreak < 0) {
            client->write(reply);
            return;
        }
        client->write(reply.left(*untilBreak));
        *untilBreak = std::max<qint64>(0, *untilBreak - reply.size());
        if (*untilBreak == 0)
            client->disconnectFromHost();
    });
    connect(server, &QTcpSocket::disconnected, client, &QTcpSocket::disconnectFromHost);
    connect(client, &QTcpSocket::disconnected, client, &QObject::deleteLater);
    later([=, this] { server->connectToHost(QHostAddress::LocalHost, m_port); });
}
