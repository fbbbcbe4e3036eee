#pragma once

#include "link/KXMessage.h"

#include <QPointer>

#include <functional>
#include <optional>

/// The result of one SQL request. A count of -1 means that no usable reply came; what else a count means is the
/// caller's rule. Rows are keyed by the column labels in lower case.
struct QueryResultEntity {
    QString sqlId;
    double count = 0;
    QList<LinkedHashMap<>> rowset;

    /// None when a "select" reply carries no rows at all.
    static std::optional<QueryResultEntity> fromReply(const KXMessage &reply);
    static QueryResultEntity makeFailResult(const QString &sqlId = {}, double count = 0) { return {sqlId, count, {}}; }
    static bool isNullOrEmptyRow(const QueryResultEntity *result) { return !result || result->count == 0; }

    /// The text of a column of the first row; empty without one.
    QString text(const QString &label) const { return rowset.isEmpty() ? QString() : textOf(rowset.first(), label); }
    static QString textOf(const LinkedHashMap<> &row, const QString &label) { return row.get(label).toString(); }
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
