#include "server/StatusServer.h"

#include "server/Connection.h"
#include "server/Database.h"

StatusServer::StatusServer(const QHostAddress &host, quint16 port)
    : Port(host, port, [this](QTcpSocket *socket) {
        return new Connection(
            socket, [this](const KXMessage &request) { return answer(request); }, QString());
    })
{
}

KXMessage StatusServer::answer(const KXMessage &request)
{
    const QString user = request.text("user_type") + ' ' + request.text("user_id") + ' ' + request.text("app_type");
    KXMessage reply("recvStatus");
    if (request.getCmd() == "updateStatus") {
        reply.put("status", update(user, request.text("mac_addr")));
    } else if (request.getCmd() == "deleteStatus") {
        m_logins.remove(user);
        reply.put("status", "-1");
    } else {
        throw Refusal("unknown command " + request.getCmd());
    }
    return reply;
}

QString StatusServer::update(const QString &user, const QString &device)
{
    Logins &logins = m_logins[user];
    if (!logins.devices.contains(device)) {
        logins.devices.append(device);
        logins.current = device;
    }
    return logins.current == device ? "1" : "0";
}
