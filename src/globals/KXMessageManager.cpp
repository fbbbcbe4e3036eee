/*
 * Connects the class server to MessageEventExecutor: incoming data arrives at the dispatcher, is
 * turned into a KXMessage, and is passed on if its command is one of the relayed ones.
 */
#include "globals/KXMessageManager.h"

#include <QSet>

KXMessageManager::~KXMessageManager()
{
    // The executor holds a plain pointer, which has to be cleared before m_client is destroyed.
    // Without a client of its own, this object leaves the executor alone.
    if (m_client)
        MessageEventExecutor::getInstance().setKxClassClient(nullptr);
}

void KXMessageManager::initializeClassServer(const ServerInfo &server, bool connectNow)
{
    if (m_client)
        return;
    // Listening starts before the connection, so that no early message is missed.
    m_dispatcher.listen(FrameClient::SOCKET_DATA, this, [](CustomEvent &event) {
        static const QSet<QString> relayed{"sendMessage", "sendMessageExcludeSelf", "sendPM"};
        const KXMessage message = FrameClient::messageOf(event);
        if (relayed.contains(message.getCmd()))
            MessageEventExecutor::getInstance().kxClassClientEventHandler(message);
    });
    // The client keeps the dispatcher's address; m_dispatcher is declared first and therefore
    // outlives it.
    m_client = std::make_unique<KXClassClient>(server.host, server.port, &m_dispatcher);
    MessageEventExecutor::getInstance().setKxClassClient(m_client.get());
    if (connectNow)
        m_client->connect();
}

// Keeps the client, so a later initializeClassServer() still does nothing; client() is the way to
// connect again.
void KXMessageManager::disconnect()
{
    if (m_client)
        m_client->disconnect();
}
