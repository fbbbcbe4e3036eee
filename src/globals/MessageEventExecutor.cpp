#include "globals/MessageEventExecutor.h"

namespace
{

bool isWanted(const IMessageEventReceiver &receiver, const MessageEventEntity &entity)
{
    const QStringList classes = receiver.dataClassFilters();
    const QStringList ids = receiver.dataIDFilters();
    return classes.isEmpty()
        || (classes.contains(entity.dataClass()) && (ids.isEmpty() || ids.contains(entity.dataID())));
}

QString typeOf(const UserEntity &user)
{
    return user.userType ? value(*user.userType) : QString();
}

void tag(LinkedHashMap<> &datas, const QString &dataClass, const QString &dataId)
{
    datas.put("data_class", dataClass);
    datas.put("data_id", dataId);
}

} // namespace

MessageEventEntity MessageEventEntity::of(const KXMessage &message)
{
    return {message.text("from_id"), message.text("from_name"), message.text("from_type"),
        message.get("data").value<LinkedHashMap<>>()};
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
    const QList<IMessageEventReceiver *> receivers = m_receivers;
    for (IMessageEventReceiver *receiver : receivers) {
        if (m_receivers.contains(receiver) && isWanted(*receiver, entity))
            receiver->ReceiveMessageEvent(entity);
    }
}

void MessageEventExecutor::sendMessage(
    const UserEntity &user, const QString &dataClass, const QString &dataId, LinkedHashMap<> datas)
{
    tag(datas, dataClass, dataId);
    if (m_client)
        m_client->sendMessage(user.userId, user.userName, typeOf(user), datas);
}

void MessageEventExecutor::sendMessageExcludeSelf(
    const UserEntity &user, const QString &dataClass, const QString &dataId, LinkedHashMap<> datas)
{
    tag(datas, dataClass, dataId);
    if (m_client)
        m_client->sendMessageExcludeSelf(user.userId, user.userName, typeOf(user), datas);
}

void MessageEventExecutor::sendPM(const QString &receiverId, const UserEntity &user, const QString &dataClass,
    const QString &dataId, LinkedHashMap<> datas)
{
    tag(datas, dataClass, dataId);
    if (m_client)
        m_client->sendPM(receiverId, user.userId, user.userName, typeOf(user), datas);
}
