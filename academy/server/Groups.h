#pragma once

#include "link/KXMessage.h"

#include <QHash>

class Connection;

/// Relays messages between the members of a group. A connection is in one group at a time, and leaves it when it ends.
class Groups
{
public:
    /// False when the message is none of the group commands.
    bool handle(Connection &sender, const KXMessage &message);
    void leave(const Connection &connection);

private:
    struct Member {
        QString group;
        QString user;
    };

    void relay(const Connection &sender, const KXMessage &message);

    QHash<const Connection *, Member> m_members;
};
