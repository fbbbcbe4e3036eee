/*
 * Walks each folder with its subfolders and sorts the finds folder by folder, since QDirIterator
 * promises no order.
 */
#include "art/FilesIn.h"

#include <QDirIterator>

QStringList filesIn(const QStringList &folders, const QString &names)
{
    QStringList all;
    for (const QString &folder : folders) {
        QStringList found;
        for (QDirIterator files(folder, {names}, QDir::Files, QDirIterator::Subdirectories); files.hasNext();)
            found += files.next();
        found.sort();
        all += found;
    }
    return all;
}
