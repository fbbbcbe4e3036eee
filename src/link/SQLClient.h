#pragma once

#include "foundation/ServerInfo.h"
#include "foundation/Setting.h"
#include "link/KXClassClient.h"
#include "link/QueryResultEntity.h"

#include <vector>

/// How long a request may be without progress, in milliseconds.
inline Setting<int> replyTimeout{"reply_timeout", 30'000};

/// One job of a request and who hears of its result.
struct SQLInfo {
    KXMessage kxMessage;
    QueryCallback returnFunction;

    QString sqlId() const { return kxMessage.text("sqlId"); }
    /// The new ID then stands last among the arguments.
    void setSqlId(const QString &sqlId);
};

/// One connection that carries one request, or one transaction of several jobs, and ends with its result.
class SQLClient : public QObject
{
    Q_OBJECT

public:
    SQLClient(const ServerInfo &server, std::vector<SQLInfo> jobs);
    void execute();

Q_SIGNALS:
    /// The callback has run; the client is of no more use.
    void finished();

private:
    void handle(const KXMessage &message);
    void send();
    void accept(const KXMessage &reply);
    void finish();
    QString transactionId() const { return m_jobs.back().sqlId() + "TRANSACTION"; }

    EventDispatcher m_dispatcher;
    KXClassClient m_client;
    std::vector<SQLInfo> m_jobs;
    std::optional<QueryResultEntity> m_result;
    Clock::Hold m_underWay;
};
