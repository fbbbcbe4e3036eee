#pragma once

#include "link/KXMessage.h"
#include "server/Schema.h"

/// Answers the requests for the academy's rows. Names of tables and columns in a request must be the schema's. A
/// request that fails is thrown as Refusal and leaves nothing behind.
class AcademyDatabase
{
public:
    explicit AcademyDatabase(const QString &file);

    KXMessage answer(const KXMessage &request, const QDateTime &now);

private:
    KXMessage select(const KXMessage &request);
    KXMessage write(const KXMessage &request);
    KXMessage transaction(const KXMessage &request);
    KXMessage finishStudy(const KXMessage &request);
    bool isReported(const KXMessage &report);
    void addReport(const KXMessage &report);

    /// Runs one job of a transaction and gives the number of rows that it wrote.
    int carryOut(const KXMessage &job);
    void insert(const QString &table, const QVariant &columnMap);
    /// The columns that a request's map names, with the values that they get.
    Table::Values assignments(const Table &table, const QVariant &columnMap);
    QVariant evaluate(const QString &expression);
    std::optional<qint64> nextValue(const QString &sequence);

    Database m_writer;
    Database m_reader;
    Schema m_schema;
    QDateTime m_now;
};
