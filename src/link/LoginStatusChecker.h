#pragma once

#include "link/KXClassClient.h"

#include <memory>

/// Tells the status server that a user is logged in on this device, or no longer. Its answer reaches the owner as an
/// event "RECV_STATUS": "1" this login is the current one, "0" the user is logged in elsewhere, "-1" it was deleted.
class LoginStatusChecker : public QObject
{
public:
    static inline const EventType<CustomEvent> RECV_STATUS{QStringLiteral("RECV_STATUS")};

    struct User {
        QString id;
        QString type;
        QString macAddress;
        QString appType;
    };

    LoginStatusChecker(EventDispatcher *owner, QString host, quint16 port, User user);

    /// One poll. What fails is lost; the next poll tries anew.
    void execute();
    /// Deletes the status.
    void release();

private:
    void handle(const KXMessage &message);
    void sendStatus();

    const QPointer<EventDispatcher> m_owner;
    const QString m_host;
    const quint16 m_port;
    const User m_user;
    EventDispatcher m_dispatcher;
    std::unique_ptr<KXClassClient> m_client;
    bool m_isDeleting = false;
    bool m_isDeleted = false;
};
