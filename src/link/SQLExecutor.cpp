/*
 * Queues database requests and limits how many run at the same time. A select goes straight to
 * run, even during a transaction, while writes are gathered between transactionStart and
 * transactionEnd. From run a request enters m_waiting, and startWaiting hands it to an SQLClient
 * as soon as fewer than 16 are running.
 */
#include "link/SQLExecutor.h"

SQLExecutor &SQLExecutor::getInstance()
{
    static auto *instance = new SQLExecutor;
    return *instance;
}

void SQLExecutor::select(QueryCallback callback, const QString &sqlId, const QString &sql, const QVariantList &dataList)
{
    run({{KXClassClient::selectMessage(sqlId, sql, dataList), std::move(callback)}});
}

void SQLExecutor::insert(
    QueryCallback callback, const QString &sqlId, const QString &tableName, const LinkedHashMap<> &columnMap)
{
    write({KXClassClient::insertMessage(sqlId, tableName, QVariant::fromValue(columnMap)), std::move(callback)});
}

void SQLExecutor::update(QueryCallback callback, const QString &sqlId, const QString &tableName,
    const LinkedHashMap<> &columnMap, const QString &where, const QVariantList &whereList)
{
    write({KXClassClient::updateMessage(sqlId, tableName, QVariant::fromValue(columnMap), where, whereList),
        std::move(callback)});
}

void SQLExecutor::del(QueryCallback callback, const QString &sqlId, const QString &tableName, const QString &where,
    const QVariantList &whereList)
{
    write({KXClassClient::deleteMessage(sqlId, tableName, where, whereList), std::move(callback)});
}

void SQLExecutor::transactionStart()
{
    // Writes left over from a batch that was not ended are dropped without a callback.
    m_batch.clear();
    m_isTransacting = true;
}

void SQLExecutor::transactionEnd()
{
    m_isTransacting = false;
    // SQLClient reads the last job of its list, so an empty batch must not be run.
    if (!m_batch.empty())
        run(std::exchange(m_batch, {}));
}

void SQLExecutor::write(SQLInfo job)
{
    if (m_isTransacting)
        m_batch.push_back(std::move(job));
    else
        run({std::move(job)});
}

void SQLExecutor::run(std::vector<SQLInfo> jobs)
{
    if (!m_serverInfo) {
        const SQLInfo &last = jobs.back();
        // This callback runs before the caller's own call has returned.
        last.returnFunction(QueryResultEntity::makeFailResult(last.sqlId(), -1));
        return;
    }
    m_waiting.push_back(std::move(jobs));
    startWaiting();
}

void SQLExecutor::startWaiting()
{
    while (!m_waiting.empty() && m_running < MostConnections) {
        auto *client = new SQLClient(*m_serverInfo, std::move(m_waiting.front()));
        m_waiting.pop_front();
        // The request is off the queue, counted and connected to the signal before execute, so the
        // count is right even if the client finishes at once.
        ++m_running;
        connect(client, &SQLClient::finished, this, [this, client] {
            --m_running;
            // The client is still emitting its signal here, so it must not be deleted on the spot.
            client->deleteLater();
            startWaiting();
        });
        client->execute();
    }
}
