#pragma once

#include "foundation/ServerInfo.h"
#include "foundation/Setting.h"
#include "link/QueryResultEntity.h"
#include "link/SQLClient.h"

#include <deque>
#include <vector>

/// The one gateway to the academy's database. Every request runs on a connection of its own, a batch of writes as one
/// transaction, and each calls back exactly once. Bind values stand for the "?" of a statement, in order.
class SQLExecutor : public QObject
{
public:
    /// More requests than this wait for their turn.
    static constexpr int MostConnections = 16;

    static SQLExecutor &getInstance();

    /// Set before the first request; without it requests call back with -1.
    void setServerInfo(const ServerInfo &server) { m_serverInfo = server; }

    void select(QueryCallback callback, const QString &sqlId, const QString &sql, const QVariantList &dataList = {});
    void insert(
        QueryCallback callback, const QString &sqlId, const QString &tableName, const LinkedHashMap<> &columnMap);
    void update(QueryCallback callback, const QString &sqlId, const QString &tableName,
        const LinkedHashMap<> &columnMap, const QString &where, const QVariantList &whereList);
    void del(QueryCallback callback, const QString &sqlId, const QString &tableName, const QString &where,
        const QVariantList &whereList);

    /// Between these two, writes are gathered and then go as one transaction; only the last one's callback is called.
    void transactionStart();
    void transactionEnd();
    bool isTransacting() const { return m_isTransacting; }

private:
    void write(SQLInfo job);
    void run(std::vector<SQLInfo> jobs);
    void startWaiting();

    std::optional<ServerInfo> m_serverInfo;
    bool m_isTransacting = false;
    std::vector<SQLInfo> m_batch;
    std::deque<std::vector<SQLInfo>> m_waiting;
    int m_running = 0;
};
