#pragma once

#include <QHash>
#include <QStringList>

/// Compares a resource list that the server sent with the one applied last time and names the files that are due. Its
/// lines are "job|/path below the data folder|version"; "{0}", "{1}" … in a path stand for the values given here.
class MakeDownloadList
{
public:
    struct Row {
        QString job;
        QString path;

        bool operator==(const Row &) const = default;
    };

    /// The local copy is the list applied last time. With a base folder, a listed file that is missing or empty there
    /// is due too.
    MakeDownloadList(QString list, QString localCopy, QString localBase = {}, QStringList values = {});

    QList<Row> makeList();
    /// Once the files have been fetched, the new list becomes the local copy, without the rows of files that failed: an
    /// interrupted or half failed start asks for them again.
    void apply(const QStringList &failedPaths);

private:
    QString pathOf(const QStringList &fields) const;

    const QString m_list;
    const QString m_localCopy;
    const QString m_localBase;
    const QStringList m_values;
};
