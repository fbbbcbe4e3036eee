/*
 * Hands each waiting client to Welcome, with a watch on its idleness, and looks once a second
 * whether the process has a free descriptor, to pause or resume accepting.
 */
#include "server/Port.h"

#include "foundation/Clock.h"
#include "server/Database.h"

#include <QTcpSocket>
#include <QTimer>

#include <memory>
#include <unistd.h>

namespace
{

constexpr int IdleMs = 60 * 60 * 1000; // who only asks now and then does so every few minutes
constexpr int PauseMs = 1000;

void endWhenIdle(QTcpSocket *socket)
{
    const auto hasMoved = std::make_shared<bool>();
    const auto moved = [hasMoved] { *hasMoved = true; };
    QObject::connect(socket, &QTcpSocket::readyRead, socket, moved);
    QObject::connect(socket, &QTcpSocket::bytesWritten, socket, moved);
    // Each look clears the flag. A client whose last byte came after 10 minutes passes the look at
    // 60 and is aborted at the one at 120.
    Clock::instance().every(IdleMs, socket, [socket, hasMoved] {
        if (!std::exchange(*hasMoved, false))
            socket->abort();
    });
}

} // namespace

Port::Port(const QHostAddress &host, quint16 port, const Welcome &welcome)
{
    connect(this, &QTcpServer::newConnection, this, [this, welcome] {
        while (QTcpSocket *socket = nextPendingConnection()) {
            endWhenIdle(socket);
            welcome(socket)->setParent(this);
        }
    });
    // without a free descriptor the toolkit tries again and again, or never again
    auto *look = new QTimer(this);
    connect(look, &QTimer::timeout, this, [this] { hasRoom() ? resumeAccepting() : pauseAccepting(); });
    look->start(PauseMs);
    if (!listen(host, port))
        throw Refusal(errorString());
}

bool Port::hasRoom() const
{
    // dup() gives -1 when no descriptor is free. Otherwise the copy is closed at once, so that the
    // look takes up no room itself.
    const int copy = dup(int(socketDescriptor()));
    return copy >= 0 && ::close(copy) == 0;
}
