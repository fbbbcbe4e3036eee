#pragma once

#include "link/MessageClient.h"

/// The message client with one operation for each command of the class server. Each sends one message at once; replies
/// reach the owner like any received message.
class KXClassClient : public MessageClient
{
public:
    using MessageClient::MessageClient;

    /// The SQL commands, also for those who keep a message to send it later.
    static KXMessage selectMessage(const QString &sqlId, const QString &sql, const QVariant &dataList);
    static KXMessage insertMessage(const QString &sqlId, const QString &tableName, const QVariant &columnMap);
    static KXMessage updateMessage(const QString &sqlId, const QString &tableName, const QVariant &columnMap,
        const QString &where, const QVariant &whereList);
    static KXMessage deleteMessage(
        const QString &sqlId, const QString &tableName, const QString &where, const QVariant &whereList);

    void transaction(const QString &sqlId, const QList<KXMessage> &jobs);
    void joinGroup(const QString &groupId, const QString &userId, const QString &userName, const QString &userType,
        const QString &lobbyId = {}, const QString &groupName = {});
    void joinGroup2(const QString &groupId, const QString &userId, const QString &userName, const QString &userType);
    void leaveGroup();
    void sendMessage(
        const QString &fromId, const QString &fromName, const QString &fromType, const LinkedHashMap<> &data);
    void sendMessageExcludeSelf(
        const QString &fromId, const QString &fromName, const QString &fromType, const LinkedHashMap<> &data);
    void sendPM(const QString &toId, const QString &fromId, const QString &fromName, const QString &fromType,
        const LinkedHashMap<> &data);
    void viewGroups(const QString &lobbyId);
    void viewMembers2(const QString &groupId);
    void kick(const QString &toId);
    void setDataClass(const QString &dataClass, const LinkedHashMap<> &dataMap);
    void getDataClass(const QString &dataClass);
    void setDataId(const QString &dataClass, const QString &dataId, const QString &dataValue);
    void getDataId(const QString &dataClass, const QString &dataId);
    void getTimestamp(const QString &tag);
};
