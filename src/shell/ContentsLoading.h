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
    ContentsLoading(const ExecuteArgs &arguments, StudyDownloads &downloads);

    void getContents();

Q_SIGNALS:
    /// The contents' row is here.
    void titlesKnown(const QString &bookTitle, const QString &unitTitle);
    void saveComplete(bool isSuccess);
    void exitWanted();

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
    void fail(const QString &topText, const QString &bottomText = {});
    /// Nothing more is known of it.
    void failUnexplained() { fail("학습 정보를 가지고 올 수 없습니다.", "학습툴을 종료 합니다."); }

    const ExecuteArgs &m_arguments;
    StudyDownloads &m_downloads;
    std::unique_ptr<KXStudyUnit> m_studyUnit; ///< while it loads
};
