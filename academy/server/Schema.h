#pragma once

#include "foundation/LinkedHashMap.h"
#include "server/Database.h"

#include <QHash>

/// What a column holds.
enum class Kind { Number, Text, Date };

/// One table as the schema declares it. Names don't depend on their case.
struct Table {
    using Values = LinkedHashMap<QString, QVariant>;

    QString name;
    QHash<QString, Kind> columns; ///< by their names in capitals

    Kind kindOf(const QString &column) const;
    /// Adds a row; refused without its key and for values of another kind than their column's.
    void insert(Database &database, const Values &values) const;
    /// Changes the rows that the condition finds.
    void update(Database &database, const Values &values, const QString &where, const QVariantList &whereValues) const;

private:
    QVariantList checked(const Values &values) const;
};

/// The academy's tables. Whoever names one by a text from outside asks here first.
class Schema
{
public:
    explicit Schema(Database &database);
    const Table &table(const QString &name) const;
    QList<Table> tables() const { return m_tables.values(); }

private:
    QHash<QString, Table> m_tables; ///< by their names in capitals
};
