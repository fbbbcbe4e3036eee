#pragma once

#include "content/KXContents.h"
#include "records/LearningManager.h"
#include "shell/ExecuteArgs.h"
#include "shell/StudyDownloads.h"

/// Reads the contents and what is known of the learner's work on it, one answer after the other, and makes the learning
/// manager of the run. What must be done before the study may start is a task of the start gate.
class ContentsLoading : public QObject
{
    Q_OBJECT

public:
    ContentsLoading(const ExecuteArgs &arguments, StudyDownloads &downloads, LastNotice &lastNotice);

    void getContents();

Q_SIGNALS:
    /// The contents' row is here.
    void titlesKnown(const QString &bookTitle, const QString &unitTitle);
    void saveComplete(bool isSuccess);

private:
    using Step = void (ContentsLoading::*)(const QueryResultEntity &);
    QueryCallback then(Step step);
    void getContentsHandler(const QueryResultEntity &result);
    void makeLearningManager(std::unique_ptr<KXContents> contents);
    void getWordListHandler(const QueryResultEntity &result);
    void getKXStudyUnit();
    void scriptSettingCompleted();
    void contentsSettingCompleted();
    void getHomeworkInfoHandler(const QueryResultEntity &result);
    void getEssayInfoHandler(const QueryResultEntity &result);
    void getClassLearningOptionHandler(const QueryResultEntity &result);

    const ExecuteArgs &m_arguments;
    StudyDownloads &m_downloads;
    LastNotice &m_lastNotice;
    std::unique_ptr<KXStudyUnit> m_studyUnit; ///< while it loads
};
