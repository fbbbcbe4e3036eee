#pragma once

#include "downloads/DownloadManager.h"
#include "downloads/MakeDownloadList.h"

/// Brings the resources that every run needs onto the device, once the learner's level is known: the server's resource
/// list with what is new in it for that level, then the built-in lists. Each required job is a task of the start gate,
/// which opens when all of them are there.
class StartResources : public QObject
{
public:
    explicit StartResources(DownloadManager &manager);

    /// Asks for what is not there yet, also when it is called again after some of it failed.
    void fetch();

    /// What keeps the start gate closed until it is fetched again: jobs that ended with the connection, and required
    /// ones that brought nothing at all. A single file may be missing on the server, and the study does without it.
    const QStringList &failedJobs() const { return m_failedJobs; }

private:
    void handle(const DownloadEvent &event);
    void addListedFiles();
    void add(const QString &job, const QList<DownloadData> &files);
    /// The files of a job with those that the list names for it, which are fetched anew.
    QList<DownloadData> withListed(const QString &job, QList<DownloadData> files = {}) const;
    void applyList();

    DownloadManager &m_manager;
    MakeDownloadList m_list;
    QList<MakeDownloadList::Row> m_rows; ///< of the list, as far as they are due
    QStringList m_listedJobs; ///< still under way
    QHash<QString, QList<DownloadData>> m_jobs; ///< still under way
    QStringList m_failedJobs;
};
