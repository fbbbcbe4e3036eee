#pragma once

#include "foundation/LinkedHashMap.h"

/// One row of a table as a person wrote it, and where.
struct WrittenRow {
    QString place;
    QString table;
    LinkedHashMap<QString, QString> values;
};

/// The files of rows below a folder, in the order of their names.
QStringList rowFiles(const QString &folder);

/// Reads all of them. They are edited by hand; academy/data/README.md describes their form. What can't be read is
/// thrown as Refusal with its place.
QList<WrittenRow> readRows(const QString &folder);
