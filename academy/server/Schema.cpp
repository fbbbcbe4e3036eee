#include "server/Schema.h"

#include <cmath>

namespace
{

bool isNumber(const QString &text)
{
    bool isNumber = false;
    return std::isfinite(text.toDouble(&isNumber)) && isNumber;
}

} // namespace

Kind Table::kindOf(const QString &column) const
{
    const auto kind = columns.constFind(column.toUpper());
    if (kind == columns.constEnd())
        throw Refusal("no such column: " + name + '.' + column);
    return *kind;
}

void Table::insert(Database &database, const Values &values) const
{
    const QVariantList fitting = checked(values);
    const QStringList marks(values.size(), "?");
    Statement(database, "insert into " + name + " (" + values.keys().join(", ") + ") values (" + marks.join(", ") + ")",
        fitting)
        .next();
}

void Table::update(
    Database &database, const Values &values, const QString &where, const QVariantList &whereValues) const
{
    const QVariantList fitting = checked(values);
    // under another name, as the academies' servers may have it
    Statement(database, "update " + name + " as changed set " + values.keys().join(" = ?, ") + " = ? " + where,
        fitting + whereValues)
        .next();
}

QVariantList Table::checked(const Values &values) const
{
    if (values.isEmpty())
        throw Refusal("no columns for " + name);
    for (qsizetype i = 0; i < values.size(); ++i) {
        const Kind kind = kindOf(values.keys().at(i));
        const QVariant &value = values.values().at(i);
        const bool isDate = value.typeId() == QMetaType::QDateTime;
        if (value.toString().isEmpty())
            continue;
        if (isDate != (kind == Kind::Date) || (kind == Kind::Number && !isNumber(value.toString())))
            throw Refusal("a value of the wrong kind for " + name + '.' + values.keys().at(i));
    }
    return values.values();
}

Schema::Schema(Database &database)
{
    // the server's own tables have names in small letters
    Statement columns(database,
        "select t.name, c.name, c.type from sqlite_master t, pragma_table_info(t.name) c"
        " where t.type = 'table' and t.name = upper(t.name)");
    while (columns.next()) {
        const QString type = columns.text(2).toLower();
        Table &table = m_tables[columns.text(0).toUpper()];
        table.name = columns.text(0);
        table.columns.insert(columns.text(1).toUpper(),
            type == "date"       ? Kind::Date
                : type == "text" ? Kind::Text
                                 : Kind::Number);
    }
}

const Table &Schema::table(const QString &name) const
{
    const auto table = m_tables.constFind(name.toUpper());
    if (table == m_tables.constEnd())
        throw Refusal("no such table: " + name);
    return *table;
}
