#pragma once

#include "globals/UserEntity.h"
#include "link/KXClassClient.h"

/// One message that the class server relays between the members of a group.
struct MessageEventEntity {
    QString fromId;
    QString fromName;
    QString fromType;
    LinkedHashMap<> datas;

    static MessageEventEntity of(const KXMessage &message);
    /// The user's own message; its data get the tags by which receivers choose.
    static MessageEventEntity by(
        const UserEntity &user, const QString &dataClass, const QString &dataId, LinkedHashMap<> datas);

    QString dataClass() const { return getValue("data_class").toString(); }
    QString dataID() const { return getValue("data_id").toString(); }
    QVariant getValue(const QString &key) const { return datas.get(key); }
};

/// Whoever wants relayed messages. Without class filters all come, else those of these classes and, if there are ID
/// filters, with one of these IDs.
class IMessageEventReceiver
{
public:
    virtual ~IMessageEventReceiver() = default;
    virtual QStringList dataClassFilters() const { return {}; }
    virtual QStringList dataIDFilters() const { return {}; }
    virtual void ReceiveMessageEvent(const MessageEventEntity &entity) = 0;
};

/// Hands relayed messages to their receivers, in the order of registration, and sends tagged data to a group or one
/// user. Not used by the application.
class MessageEventExecutor
{
public:
    static MessageEventExecutor &getInstance();

    /// Without a client nothing is sent. Taking it away also removes every receiver.
    void setKxClassClient(KXClassClient *client);
    void kxClassClientEventHandler(const KXMessage &message);

    void addReceiver(IMessageEventReceiver *receiver) { m_receivers.append(receiver); }
    void removeReceiver(IMessageEventReceiver *receiver) { m_receivers.removeOne(receiver); }

    /// To the sender's group, to the others in it, or to one user.
    void sendMessage(const UserEntity &user, const QString &dataClass, const QString &dataId, LinkedHashMap<> datas)
    {
        sendMessage2(MessageEventEntity::by(user, dataClass, dataId, std::move(datas)));
    }
    void sendMessageExcludeSelf(
        const UserEntity &user, const QString &dataClass, const QString &dataId, LinkedHashMap<> datas)
    {
        sendMessageExcludeSelf2(MessageEventEntity::by(user, dataClass, dataId, std::move(datas)));
    }
    void sendPM(const QString &receiverId, const UserEntity &user, const QString &dataClass, const QString &dataId,
        LinkedHashMap<> datas)
    {
        sendPM2(receiverId, MessageEventEntity::by(user, dataClass, dataId, std::move(datas)));
    }
    void sendMessage2(const MessageEventEntity &entity);
    void sendMessageExcludeSelf2(const MessageEventEntity &entity);
    void sendPM2(const QString &receiverId, const MessageEventEntity &entity);

private:
    QPointer<KXClassClient> m_client;
    QList<IMessageEventReceiver *> m_receivers;
};
