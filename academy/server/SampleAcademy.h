#pragma once

#include <QDate>

/// What the sample academy is made from.
struct SampleSources {
    QString rows; ///< folder of the files that describe it
    QString soundTimes; ///< file of the sentences' times in their sounds, see SoundTimes; may be missing
    QDate today; ///< the day from which its dates count
    QString streamAddress = {}; ///< stands before the paths of films
};

/// Makes the sample academy in a database file. A database that was made from the same sources stays as it is.
/// Otherwise its sample rows are made anew, and every row that clients have added or changed since then is kept as they
/// left it.
void makeSampleAcademy(const QString &databaseFile, const SampleSources &sources);
