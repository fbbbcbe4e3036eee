#pragma once

#include "link/DMLColumn.h"

#include <QList>

/// A record that is a row of a server table.
class IDMLEntity
{
public:
    virtual ~IDMLEntity() = default;

    virtual QString tableName() const = 0;
    /// The sequence of its row IDs; empty for "SEQ_" and the table's name.
    virtual QString seqName() const { return {}; }
    /// Its columns in their order. They refer to this record and live no longer than it.
    virtual QList<DMLColumn> columns() = 0;

    /// Make a pending change of the record its own, or drop it.
    virtual void applyChange() { }
    virtual void recoverChange() { }
};
