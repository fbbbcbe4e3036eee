#pragma once

#include <QDate>

/// Makes the sample academy in a database file, from the schema and every file of rows below a folder. A database that
/// was made from the same sources on the same day stays as it is. Otherwise its sample rows are made anew, since their
/// dates count from today, and every row that clients have added or changed since then is kept as they left it.
void makeSampleAcademy(const QString &databaseFile, const QString &sources, const QDate &today);
