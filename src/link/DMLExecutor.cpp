#include "link/DMLExecutor.h"

#include "foundation/UtilApi.h"
#include "link/SQLExecutor.h"

DMLExecutor::DMLExecutor(Callback callback, QObject *parent)
    : QObject(parent)
    , m_callback(std::move(callback))
{
}

void DMLExecutor::addDmlEntity(
    DMLTypeEnums type, IDMLEntity &entity, const QStringList &targetColumns, const QStringList &keyColumns)
{
    m_items.emplace_back(type, entity, targetColumns, keyColumns);
}

bool DMLExecutor::execute()
{
    if (m_isComplete)
        return false;
    write(0);
    return true;
}

void DMLExecutor::write(int position)
{
    const bool joinsTransaction = SQLExecutor::getInstance().isTransacting();
    if (position == int(m_items.size())) {
        m_isComplete = true;
        if (!joinsTransaction)
            report(position - 1, true);
    } else if (send(position) && joinsTransaction) {
        write(position + 1);
    }
}

bool DMLExecutor::send(int position)
{
    const DMLItem &item = m_items[position];
    const QString table = item.dmlEnity.tableName();
    DMLTypeEnums type = item.dmlType;
    if (type == DMLTypeEnums::InsertOrUpdate) {
        if (!item.hasColumn("rawid")) {
            fail(position, "RAWID 를 찾을 수 없습니다.");
            return false;
        }
        type = item.getValue("rawid").toString().isEmpty() ? DMLTypeEnums::Insert : DMLTypeEnums::Update;
    }
    const QueryCallback callback(
        this, [this, position, type](const QueryResultEntity &result) { done(position, type, !result.hasFailed()); });
    if (type == DMLTypeEnums::Insert) {
        SQLExecutor::getInstance().insert(callback, "insert_" + table, table, item.makeDataColumns());
        return true;
    }
    if (type == DMLTypeEnums::Update) {
        QVariantList bindList;
        const QString where = item.makeWhere(bindList);
        SQLExecutor::getInstance().update(callback, "update_" + table, table, item.makeDataColumns(), where, bindList);
        return true;
    }
    fail(position, table + " Delete 실패"); // nothing is deleted through records
    return false;
}

void DMLExecutor::done(int position, DMLTypeEnums type, bool success)
{
    const DMLItem &item = m_items[position];
    if (success) {
        item.applyNullValAfterCommit(syncDate);
        write(position + 1);
    } else if (type == DMLTypeEnums::Insert) {
        item.setValue("rawid", {});
        fail(position, item.dmlEnity.tableName() + "Insert 실패.");
    } else {
        fail(position, item.dmlEnity.tableName() + "Update 실패");
    }
}

void DMLExecutor::fail(int position, const QString &message)
{
    UtilApi::tracelog("ERROR", message);
    m_isComplete = true;
    m_isError = true;
    report(position - 1, false);
}

void DMLExecutor::report(int position, bool success)
{
    const Callback callback = m_callback; // which may delete this executor
    callback(position, success);
}
