/*
 * Looks up the sender in one table of connections and passes the message on, unchanged, to those
 * with the same group.
 */
#include "server/Groups.h"

#include "server/Connection.h"

bool Groups::handle(Connection &sender, const KXMessage &message)
{
    const QString &cmd = message.getCmd();
    // A second join replaces the first entry, as the connection is the key.
    if (cmd == "joinGroup" || cmd == "joinGroup2")
        m_members.insert(&sender, {message.text("group_id"), message.text("user_id")});
    else if (cmd == "leaveGroup")
        leave(sender);
    else if (cmd == "sendMessage" || cmd == "sendMessageExcludeSelf" || cmd == "sendPM")
        relay(sender, message);
    else
        return false;
    return true;
}

void Groups::leave(const Connection &connection)
{
    m_members.remove(&connection);
}

void Groups::relay(const Connection &sender, const KXMessage &message)
{
    const auto from = m_members.constFind(&sender);
    // Without a group the message is dropped, though handle() still reports it as taken.
    if (from == m_members.constEnd())
        return;
    for (auto member = m_members.constBegin(); member != m_members.constEnd(); ++member) {
        // For sendPM only members whose user is to_id.
        const bool isMeant = message.getCmd() != "sendPM" || message.text("to_id") == member->user;
        const bool isLeftOut = message.getCmd() == "sendMessageExcludeSelf" && member.key() == &sender;
        if (member->group == from->group && isMeant && !isLeftOut)
            member.key()->send(message);
    }
}
