#pragma once

#include "foundation/ServerInfo.h"
#include "link/KXMessage.h"

#include <QTcpServer>
#include <QTcpSocket>

#include <functional>

/// Connecting to it fails within the call, as to all servers when there is no network.
inline const ServerInfo unreachableServer{"127.255.255.255", 80};

/// A server on loopback whose every word the test decides. It greets by itself unless told otherwise, and hands each
/// received message to the script together with the connection it came on.
class ScriptedServer : public QTcpServer
{
public:
    using Script = std::function<void(QTcpSocket &, const KXMessage &)>;

    explicit ScriptedServer(Script script = {}, bool greets = true);

    /// Connections beyond these are never greeted.
    qsizetype mostGreeted;

    QList<KXMessage> received;
    QList<QTcpSocket *> connections; ///< in the order in which they came; they live as long as the server

private:
    void accept();
    void read(QTcpSocket &socket);

    Script m_script;
    QHash<QTcpSocket *, QByteArray> m_unread;
};
