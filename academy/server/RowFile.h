#pragma once

#include "foundation/LinkedHashMap.h"

/// One row of a table as a person wrote it, and where.
struct WrittenRow {
    QString place;
    QString table;
    LinkedHashMap<QString, QString> values;
};

/// Reads files of rows that are edited by hand; academy/data/README.md describes their form. What can't be read is
/// thrown as Refusal with its place.
QList<WrittenRow> readRowFile(const QString &path);
