#pragma once

#include "foundation/DateTimeApi.h"
#include "foundation/Enums.h"
#include "foundation/LinkedHashMap.h"
#include "link/IDMLEntity.h"

#include <optional>

enum class DMLTypeEnums { Insert, InsertOrUpdate, Update, Delete };
template <> struct EnumTexts<DMLTypeEnums> {
    using enum DMLTypeEnums;
    static constexpr EnumText<DMLTypeEnums> all[]{
        {Insert, u"INSERT"}, {InsertOrUpdate, u"INSERT_OR_UPDATE"}, {Update, u"UPDATE"}, {Delete, u"DELETE"}};
};

/// One write of a record to its table. Columns go by their lower-case names; the record must outlive the item. The
/// application never reaches it.
class DMLItem
{
public:
    /// Without target columns all that the table holds are written, without key columns the row is found by "rawid".
    DMLItem(DMLTypeEnums type, IDMLEntity &entity, const QStringList &targetColumns = {}, QStringList keyColumns = {});

    const DMLTypeEnums dmlType;
    IDMLEntity &dmlEnity;

    bool hasColumn(const QString &column) const { return find(column); }
    /// Nothing for a column that the record doesn't declare.
    QVariant getValue(const QString &column) const;
    void setValue(const QString &column, const QVariant &value) const;

    LinkedHashMap<> makeDataColumns() const;
    /// The where text; its bind values are appended to the list.
    QString makeWhere(QVariantList &bindList) const;
    /// Gives the times that the server has just set to the properties that left them to it.
    void applyNullValAfterCommit(const std::optional<SyncDate> &syncDate = {}) const;

private:
    const DMLColumn *find(const QString &column) const;
    QString newRowId() const;

    QList<DMLColumn> m_columns;
    QList<DMLColumn> m_targets;
    bool m_targetsAreNamed;
    QStringList m_keyColumns;
};
