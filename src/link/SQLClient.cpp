/*
 * Carries one request from connection to callback. The event "connected" leads to send, a reply to
 * accept, which stores the result and closes, and the "disconnect" that follows leads to finish. A
 * lost connection or a timeout arrives as "disconnect" too, so finish is the one place that calls
 * back.
 */
#include "link/SQLClient.h"

#include "foundation/Log2File.h"

#include <QSet>

void SQLInfo::setSqlId(const QString &sqlId)
{
    kxMessage.remove("sqlId");
    kxMessage.put("sqlId", sqlId);
}

std::optional<QueryResultEntity> QueryResultEntity::fromReply(const KXMessage &reply)
{
    const QString &cmd = reply.getCmd();
    if (cmd == "select") {
        // A reply without a row list gives no result, which finish turns into -1; an empty list is
        // a valid result with a count of 0.
        const QVariant rows = reply.get("rowset");
        if (rows.typeId() != QMetaType::QVariantList)
            return std::nullopt;
        QueryResultEntity result{reply.text("sqlId"), 0, {}};
        for (const QVariant &row : rows.toList())
            result.rowset.append(row.value<LinkedHashMap<>>());
        result.count = static_cast<double>(result.rowset.size());
        return result;
    }
    if (cmd == "transaction")
        return QueryResultEntity{reply.text("sqlId"), 1, {}};
    // A count that is not a number becomes 0, which hasFailed takes for a failure.
    return QueryResultEntity{reply.text("sqlId"), reply.text("count").toDouble(), {}};
}

SQLClient::SQLClient(const ServerInfo &server, std::vector<SQLInfo> jobs)
    : m_client(server.host, server.port, &m_dispatcher, replyTimeout())
    , m_jobs(std::move(jobs))
{
    m_dispatcher.listen(
        MessageClient::SOCKET_DATA, this, [this](CustomEvent &event) { handle(MessageClient::messageOf(event)); });
}

void SQLClient::execute()
{
    m_client.connect();
}

void SQLClient::handle(const KXMessage &message)
{
    static const QSet<QString> replies{"select", "insert", "update", "delete", "transaction"};
    const QString &cmd = message.getCmd();
    if (cmd == "connected")
        send();
    else if (cmd == "disconnect")
        finish();
    else if (cmd == "warn")
        Log2File::getInstance().logging(this, Log2File::WARN, "{0}", message.text("message"));
    else if (replies.contains(cmd))
        accept(message);
}

void SQLClient::send()
{
    // An ID that occurred before gets the job's index appended: "save", "save" become "save",
    // "save1". The transaction ID is built from the last job's ID, here "save1TRANSACTION", so it
    // must not be taken before this loop has run.
    QSet<QString> used;
    for (size_t i = 0; i < m_jobs.size(); ++i) {
        if (used.contains(m_jobs[i].sqlId()))
            m_jobs[i].setSqlId(m_jobs[i].sqlId() + QString::number(i));
        used.insert(m_jobs[i].sqlId());
    }
    if (m_jobs.size() == 1) {
        m_client.send(m_jobs.front().kxMessage);
        return;
    }
    QList<KXMessage> messages;
    for (const SQLInfo &job : m_jobs)
        messages.append(job.kxMessage);
    m_client.transaction(transactionId(), messages);
}

/// Closing from here brings the client's "disconnect", and with it the callback. A reply to another command than the
/// one that was sent is of no use: whoever selects counts on rows.
void SQLClient::accept(const KXMessage &reply)
{
    const bool isBatch = m_jobs.size() > 1;
    // Replies with another ID leave the connection open until the one for the whole transaction
    // comes.
    if (isBatch && reply.text("sqlId") != transactionId())
        return;
    if (isBatch)
        m_result = QueryResultEntity{transactionId(), 1, {}};
    else if (reply.getCmd() == m_jobs.front().kxMessage.getCmd())
        m_result = QueryResultEntity::fromReply(reply);
    // An unfitting reply to a single job ends the connection as well; m_result is then still empty
    // and the callback gets -1.
    m_client.disconnect();
}

void SQLClient::finish()
{
    const SQLInfo &last = m_jobs.back();
    const QueryResultEntity result = m_result.value_or(QueryResultEntity::makeFailResult(last.sqlId(), -1));
    // The callback runs before the signal, because SQLExecutor gives up the client in answer to
    // it.
    guarded(this, [&] { last.returnFunction(result); });
    Q_EMIT finished();
}
