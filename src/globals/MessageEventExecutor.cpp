/*
 * Passes relayed messages to registered receivers and outgoing entities to the class client. An
 * incoming message becomes an entity first and then goes to the receivers whose filters let it
 * through. The send methods hand an entity's sender fields and data on to the client, and drop the
 * message silently when there is none.
 */
#include "globals/MessageEventExecutor.h"

namespace
{

// ID filters count only beside class filters. With classes {"quiz"} and IDs {"7"}, a message
// "quiz"/"8" is refused; with the same IDs but no classes it comes through.
bool isWanted(const IMessageEventReceiver &receiver, const MessageEventEntity &entity)
{
    const QStringList classes = receiver.dataClassFilters();
    const QStringList ids = receiver.dataIDFilters();
    return classes.isEmpty()
        || (classes.contains(entity.dataClass()) && (ids.isEmpty() || ids.contains(entity.dataID())));
}

} // namespace

MessageEventEntity MessageEventEntity::of(const KXMessage &message)
{
    return {message.text("from_id"), message.text("from_name"), message.text("from_type"),
        message.get("data").value<LinkedHashMap<>>()};
}

MessageEventEntity MessageEventEntity::by(
    const UserEntity &user, const QString &dataClass, const QString &dataId, LinkedHashMap<> datas)
{
    datas.put("data_class", dataClass);
    datas.put("data_id", dataId);
    return {user.userId, user.userName, user.userType ? value(*user.userType) : QString(), std::move(datas)};
}

MessageEventExecutor &MessageEventExecutor::getInstance()
{
    static auto *instance = new MessageEventExecutor;
    return *instance;
}

void MessageEventExecutor::setKxClassClient(KXClassClient *client)
{
    m_client = client;
    if (!client)
        m_receivers.clear();
}

void MessageEventExecutor::kxClassClientEventHandler(const KXMessage &message)
{
    const MessageEventEntity entity = MessageEventEntity::of(message);
    // Looping over a copy lets a receiver register or remove others while it handles the message.
    // The lookup in the live list must come before the pointer is used, since a receiver removed
    // meanwhile may already be deleted.
    const QList<IMessageEventReceiver *> receivers = m_receivers;
    for (IMessageEventReceiver *receiver : receivers) {
        if (m_receivers.contains(receiver) && isWanted(*receiver, entity))
            receiver->ReceiveMessageEvent(entity);
    }
}

void MessageEventExecutor::sendMessage2(const MessageEventEntity &entity)
{
    if (m_client)
        m_client->sendMessage(entity.fromId, entity.fromName, entity.fromType, entity.datas);
}

void MessageEventExecutor::sendMessageExcludeSelf2(const MessageEventEntity &entity)
{
    if (m_client)
        m_client->sendMessageExcludeSelf(entity.fromId, entity.fromName, entity.fromType, entity.datas);
}

void MessageEventExecutor::sendPM2(const QString &receiverId, const MessageEventEntity &entity)
{
    if (m_client)
        m_client->sendPM(receiverId, entity.fromId, entity.fromName, entity.fromType, entity.datas);
}
