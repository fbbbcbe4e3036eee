#include "link/KXClassClient.h"

#include <initializer_list>
#include <utility>

namespace
{

/// The data source of every statement.
const QString DataSource = QStringLiteral("KXD_REAL");

KXMessage message(const char *cmd, std::initializer_list<std::pair<const char *, QVariant>> arguments)
{
    KXMessage message(cmd);
    for (const auto &[key, value] : arguments)
        message.put(key, value);
    return message;
}

QVariant wrapped(const LinkedHashMap<> &map)
{
    return QVariant::fromValue(map);
}

} // namespace

KXMessage KXClassClient::selectMessage(const QString &sqlId, const QString &sql, const QVariant &dataList)
{
    return message("select", {{"sqlId", sqlId}, {"dbName", DataSource}, {"sql", sql}, {"dataList", dataList}});
}

KXMessage KXClassClient::insertMessage(const QString &sqlId, const QString &tableName, const QVariant &columnMap)
{
    return message(
        "insert", {{"sqlId", sqlId}, {"dbName", DataSource}, {"tableName", tableName}, {"columnMap", columnMap}});
}

KXMessage KXClassClient::updateMessage(const QString &sqlId, const QString &tableName, const QVariant &columnMap,
    const QString &where, const QVariant &whereList)
{
    return message("update",
        {{"sqlId", sqlId}, {"dbName", DataSource}, {"tableName", tableName}, {"columnMap", columnMap}, {"where", where},
            {"whereList", whereList}});
}

KXMessage KXClassClient::deleteMessage(
    const QString &sqlId, const QString &tableName, const QString &where, const QVariant &whereList)
{
    return message("delete",
        {{"sqlId", sqlId}, {"dbName", DataSource}, {"tableName", tableName}, {"where", where},
            {"whereList", whereList}});
}

void KXClassClient::transaction(const QString &sqlId, const QList<KXMessage> &jobs)
{
    QVariantList list;
    for (const KXMessage &job : jobs)
        list.append(QVariant::fromValue(job));
    send(message("transaction", {{"sqlId", sqlId}, {"dbName", DataSource}, {"jobs", list}}));
}

void KXClassClient::joinGroup(const QString &groupId, const QString &userId, const QString &userName,
    const QString &userType, const QString &lobbyId, const QString &groupName)
{
    send(message("joinGroup",
        {{"group_id", groupId}, {"user_id", userId}, {"user_name", userName}, {"user_type", userType},
            {"lobby_id", lobbyId}, {"group_name", groupName}}));
}

void KXClassClient::joinGroup2(
    const QString &groupId, const QString &userId, const QString &userName, const QString &userType)
{
    send(message(
        "joinGroup2", {{"group_id", groupId}, {"user_id", userId}, {"user_name", userName}, {"user_type", userType}}));
}

void KXClassClient::leaveGroup()
{
    send(KXMessage("leaveGroup"));
}

void KXClassClient::sendMessage(
    const QString &fromId, const QString &fromName, const QString &fromType, const LinkedHashMap<> &data)
{
    send(message("sendMessage",
        {{"from_id", fromId}, {"from_name", fromName}, {"from_type", fromType}, {"data", wrapped(data)}}));
}

void KXClassClient::sendMessageExcludeSelf(
    const QString &fromId, const QString &fromName, const QString &fromType, const LinkedHashMap<> &data)
{
    send(message("sendMessageExcludeSelf",
        {{"from_id", fromId}, {"from_name", fromName}, {"from_type", fromType}, {"data", wrapped(data)}}));
}

void KXClassClient::sendPM(const QString &toId, const QString &fromId, const QString &fromName, const QString &fromType,
    const LinkedHashMap<> &data)
{
    send(message("sendPM",
        {{"to_id", toId}, {"from_id", fromId}, {"from_name", fromName}, {"from_type", fromType},
            {"data", wrapped(data)}}));
}

void KXClassClient::viewGroups(const QString &lobbyId)
{
    send(message("viewGroups",
        {{"sql", "select group_id, group_name from tbl_chat_room where lobby_id = ?"},
            {"dataList", QVariantList{lobbyId}}}));
}

void KXClassClient::viewMembers2(const QString &groupId)
{
    send(message("viewMembers2", {{"group_id", groupId}}));
}

void KXClassClient::kick(const QString &toId)
{
    send(message("kick", {{"to_id", toId}}));
}

void KXClassClient::setDataClass(const QString &dataClass, const LinkedHashMap<> &dataMap)
{
    send(message("setDataClass", {{"data_class", dataClass}, {"dataMap", wrapped(dataMap)}}));
}

void KXClassClient::getDataClass(const QString &dataClass)
{
    send(message("getDataClass", {{"data_class", dataClass}}));
}

void KXClassClient::setDataId(const QString &dataClass, const QString &dataId, const QString &dataValue)
{
    send(message("setDataId", {{"data_class", dataClass}, {"data_id", dataId}, {"data_value", dataValue}}));
}

void KXClassClient::getDataId(const QString &dataClass, const QString &dataId)
{
    send(message("getDataId", {{"data_class", dataClass}, {"data_id", dataId}}));
}

void KXClassClient::getTimestamp(const QString &tag)
{
    send(message("getTimestamp", {{"tag", tag}}));
}
