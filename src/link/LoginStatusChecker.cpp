/*
 * Polls the status server over short connections: execute connects, the "connected" event leads to
 * sendStatus, and the "recvStatus" answer closes the connection and goes on to the owner. After
 * release the same path sends "deleteStatus" instead of "updateStatus".
 */
#include "link/LoginStatusChecker.h"

namespace
{

constexpr int IdleTimeoutMs = 15'000;

} // namespace

LoginStatusChecker::LoginStatusChecker(EventDispatcher *owner, QString host, quint16 port, User user)
    : m_owner(owner)
    , m_host(std::move(host))
    , m_port(port)
    , m_user(std::move(user))
{
    m_dispatcher.listen(
        FrameClient::SOCKET_DATA, this, [this](CustomEvent &event) { handle(FrameClient::messageOf(event)); });
}

void LoginStatusChecker::execute()
{
    if (m_isDeleted)
        return;
    // A connection that is still open has not had its answer yet, so the status goes out over it
    // again instead of over a new one.
    if (m_client && m_client->isConnected()) {
        sendStatus();
        return;
    }
    m_client = std::make_unique<KXClassClient>(m_host, m_port, &m_dispatcher, IdleTimeoutMs);
    m_client->connect();
}

void LoginStatusChecker::release()
{
    m_isDeleting = true;
    execute();
}

void LoginStatusChecker::handle(const KXMessage &message)
{
    if (message.getCmd() == "connected")
        sendStatus();
    if (message.getCmd() != "recvStatus")
        return;
    const QString status = message.text("status");
    // Once "-1" has come this stays true, and execute sends nothing more, not even for release.
    m_isDeleted = m_isDeleted || status == "-1";
    m_client->disconnect();
    if (m_owner)
        m_owner->dispatchEvent(CustomEvent(RECV_STATUS, status, true));
}

void LoginStatusChecker::sendStatus()
{
    KXMessage message(m_isDeleting ? "deleteStatus" : "updateStatus");
    message.put("user_id", m_user.id);
    message.put("user_type", m_user.type);
    if (!m_isDeleting)
        message.put("mac_addr", m_user.macAddress);
    message.put("app_type", m_user.appType);
    m_client->send(message);
}
