#pragma once

#include "content/KXContents.h"
#include "downloads/StartResources.h"
#include "shell/LastNotice.h"
#include "study/StudyPageGroup.h"

/// All that the study needs of the class server's files, and when the study may start: the shared resources, the files
/// of the contents, and then those of each page. The loading pop-up shows how far it is.
class StudyDownloads : public QObject
{
    Q_OBJECT

public:
    explicit StudyDownloads(LastNotice &lastNotice);

    /// `isFirstRun`: the shared resources have never been there.
    void begin(const ServerInfo &server, bool isFirstRun);
    /// What the study needs to start. What it needs later follows behind the files of the first page.
    void downloadScripts(const KXStudyUnit &unit);
    void downloadContentsData(const KXContents &contents);
    /// A task of the start is done. With the last one the study may start.
    void completeReadyForStartLearningStep(const QString &task);

    void downloadImageForSPG(const QString &stepCode, const StudyPageGroup::DownloadJobs &jobs, const QString &title);
    qsizetype jobCount() const { return m_manager ? m_manager->arrJobId().size() : 0; }
    void clearProgress();

Q_SIGNALS:
    void readyToStart();
    /// A job has ended, done or given up. Its page knows it by this name.
    void jobEnded(const QString &job);
    /// Files that the study needs do not come.
    void failed();

private:
    /// A job of the contents or of a page. What the server lists is free to have the same name, and so is another page.
    struct Job {
        QString name;
        QString stepCode; ///< of its page
        QStringList awaited; ///< files that a page may wait for
    };

    void downloadFileList(const Job &job, const QList<DownloadData> &files, bool isRequired = true);
    void downloadLaterScripts();
    void downloadResultListener(const DownloadEvent &event);
    void displayDownloadingStatus(const DownloadEvent &event);
    void displayWaiting(bool isWaiting);
    void displayMessage() const;
    void finishJob(const QString &jobId);
    void openGate();
    void treatDownloadError(const DownloadEvent &event);

    LastNotice &m_lastNotice;
    std::unique_ptr<DownloadManager> m_manager;
    std::unique_ptr<StartResources> m_resources;
    QHash<QString, Job> m_jobs; ///< by their IDs at the manager and at the start gate
    QList<std::pair<QString, QList<DownloadData>>> m_laterScripts; ///< the jobs that the first page goes before
    int m_lastJob = 0;
    QString m_pageTitle; ///< empty before the first page
    QString m_followedFile; ///< whose progress the learner sees
    std::unique_ptr<StudyClock::Standstill> m_standstill; ///< while a page waits for a file
    bool m_isFirstRun = false;
};
