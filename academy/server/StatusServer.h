#pragma once

#include "link/KXMessage.h"
#include "server/Port.h"

#include <QHash>

/// Knows on which device each user logged in last. A device that reports for the first time is a new login; the one
/// before it hears at its next report that the user is elsewhere.
class StatusServer : public Port
{
public:
    /// Port 0 picks a free one. Throws Refusal when it can't listen.
    explicit StatusServer(const QHostAddress &host, quint16 port);

private:
    struct Logins {
        QStringList devices;
        QString current;
    };

    KXMessage answer(const KXMessage &request);
    QString update(const QString &user, const QString &device);

    QHash<QString, Logins> m_logins;
};
