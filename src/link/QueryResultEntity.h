#pragma once

#include "link/KXMessage.h"

#include <QPointer>

#include <functional>
#include <optional>

/// The result of one SQL request. Rows are keyed by the column labels in lower case.
struct QueryResultEntity {
    QString sqlId;
    double count = 0; ///< -1 when no usable reply came
    QList<LinkedHashMap<>> rowset;

    /// None when a "select" reply carries no rows at all.
    static std::optional<QueryResultEntity> fromReply(const KXMessage &reply);
    static QueryResultEntity makeFailResult(const QString &sqlId = {}, double count = 0) { return {sqlId, count, {}}; }

    /// Nothing was found or written. Where finding nothing is an answer too, ask for a count of 0 first.
    bool hasFailed() const { return count <= 0; }
    /// The text of a column of the first row; empty without one.
    QString text(const QString &label) const { return rowset.isEmpty() ? QString() : rowset.first().text(label); }
};

/// Who hears of a result. It is called once, unless its owner has gone; without a call the result is dropped.
class QueryCallback
{
public:
    QueryCallback() = default;
    QueryCallback(QObject *owner, std::function<void(const QueryResultEntity &)> call)
        : m_owner(owner)
        , m_call(std::move(call))
    {
    }

    void operator()(const QueryResultEntity &result) const
    {
        if (m_call && m_owner)
            m_call(result);
    }

private:
    QPointer<QObject> m_owner;
    std::function<void(const QueryResultEntity &)> m_call;
};
