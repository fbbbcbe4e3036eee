#include "link/DMLItem.h"

#include "foundation/UtilApi.h"

#include <algorithm>

namespace
{

const QString RowId = QStringLiteral("rawid");

bool isEmpty(const QVariant &value)
{
    return !value.isValid() || (value.typeId() == QMetaType::QString && value.toString().isEmpty());
}

} // namespace

DMLItem::DMLItem(DMLTypeEnums type, IDMLEntity &entity, const QStringList &targetColumns, QStringList keyColumns)
    : dmlType(type)
    , dmlEnity(entity)
    , m_columns(entity.columns())
    , m_targetsAreNamed(!targetColumns.isEmpty())
    , m_keyColumns(keyColumns.isEmpty() ? QStringList(RowId) : std::move(keyColumns))
{
    for (const QString &name : targetColumns) {
        if (const DMLColumn *column = find(name))
            m_targets.append(*column);
        else
            UtilApi::tracelog("ERROR", name + " 없음. ");
    }
    if (!m_targetsAreNamed)
        std::copy_if(m_columns.begin(), m_columns.end(), std::back_inserter(m_targets),
            [](const DMLColumn &column) { return !column.option.isVirtual; });
}

QVariant DMLItem::getValue(const QString &column) const
{
    const DMLColumn *declared = find(column);
    return declared ? declared->value() : QVariant();
}

void DMLItem::setValue(const QString &column, const QVariant &value) const
{
    if (const DMLColumn *declared = find(column))
        declared->setValue(value);
}

LinkedHashMap<> DMLItem::makeDataColumns() const
{
    LinkedHashMap<> columnMap;
    for (const DMLColumn &column : m_targets) {
        const QVariant value = column.value();
        // a named text that was cleared must replace the old one; without names only what was ever set is written
        const bool isCleared = m_targetsAreNamed ? value.isValid() : !value.toString().isNull();
        if (!isEmpty(value))
            columnMap.put(column.name, value);
        else if (column.name == RowId)
            columnMap.put(newRowId(), QString());
        else if (!column.option.nullVal.isEmpty())
            columnMap.put(column.name + u'+' + column.option.nullVal, QString());
        else if (isCleared)
            columnMap.put(column.name, QString());
    }
    return columnMap;
}

QString DMLItem::makeWhere(QVariantList &bindList) const
{
    QStringList conditions;
    for (const QString &column : m_keyColumns) {
        const QVariant value = getValue(column);
        const bool isDate = value.typeId() == QMetaType::QDateTime;
        bindList.append(isDate ? DateTimeApi::toString(value.toDateTime()) : value);
        conditions.append(column + " = ? ");
    }
    return "where " + conditions.join(" and ");
}

void DMLItem::applyNullValAfterCommit(const std::optional<SyncDate> &syncDate) const
{
    const QDateTime now = syncDate ? syncDate->current() : Clock::instance().now();
    for (const DMLColumn &column : m_targets) {
        if (column.option.nullVal == "sysdate" && isEmpty(column.value()))
            column.setValue(now);
    }
}

const DMLColumn *DMLItem::find(const QString &column) const
{
    const auto found = std::find_if(
        m_columns.begin(), m_columns.end(), [&column](const DMLColumn &declared) { return declared.name == column; });
    return found == m_columns.end() ? nullptr : &*found;
}

/// The key that lets the server take the next value of the record's sequence.
QString DMLItem::newRowId() const
{
    const QString sequence = dmlEnity.seqName();
    return RowId + u'+' + (sequence.isEmpty() ? "SEQ_" + dmlEnity.tableName() : sequence) + ".nextval";
}
