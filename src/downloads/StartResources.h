#pragma once

#include "downloads/DownloadManager.h"
#include "downloads/MakeDownloadList.h"

/// Brings the resources that every run needs onto the device, once the learner's level is known: the server's resource
/// list with what is new in it, then the built-in lists. Each required job is a task of the start gate, which opens
/// when all of them have ended.
class StartResources : public QObject
{
public:
    explicit StartResources(DownloadManager &manager);

    void fetch();

private:
    void handle(const DownloadEvent &event);
    void addListedFiles();
    /// A table that the list names is fetched anew, else only when it is missing.
    void addTable(const QString &job, const QString &path, QList<MakeDownloadList::Row> &rows);
    void addBuiltInLists();
    void applyList();

    DownloadManager &m_manager;
    MakeDownloadList m_list;
    QStringList m_listedJobs; ///< still under way
    QStringList m_listedPaths;
};
