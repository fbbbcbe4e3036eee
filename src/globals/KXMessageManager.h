#pragma once

#include "foundation/ServerInfo.h"
#include "globals/MessageEventExecutor.h"

#include <memory>

/// Holds one lasting connection to the class server and feeds the messages that it relays to their receivers.
/// Not used by the application.
class KXMessageManager : public QObject
{
public:
    ~KXMessageManager() override;

    /// The first call counts.
    void initializeClassServer(const ServerInfo &server, bool connectNow = false);
    void disconnect();
    bool isConnected() const { return m_client && m_client->isConnected(); }
    KXClassClient *client() const { return m_client.get(); }

private:
    EventDispatcher m_dispatcher;
    std::unique_ptr<KXClassClient> m_client;
};
