#pragma once

#include "content/CurrentStudy.h"
#include "content/KXContents.h"
#include "globals/ILearningManager.h"
#include "records/CacheLearningWord.h"
#include "records/IStoreHistory.h"
#include "records/LearningOptions.h"
#include "records/LearningStatisticsInfo.h"
#include "records/MenuStepInfo.h"
#include "records/RecogUse.h"
#include "records/UserStudyHomeworkInfo.h"

/// The study in progress: the contents, the tree of its steps with all that the learner did, and the learner's record.
/// It says which step comes next and has the study saved. A run has one, with one contents.
class LearningManager : public ILearningManager, public CurrentStudy
{
public:
    /// The run's; none until the contents has been read.
    static LearningManager *current();

    /// Its learner is the user who is logged in by now.
    LearningManager();
    bool isOfStudent() const { return m_isOfStudent; }

    /// A second contents is refused.
    void addContents(std::unique_ptr<KXContents> contents);
    KXContents *currentContents() const { return m_contents.get(); }
    void addUserStudyHomeworkInfo(std::unique_ptr<UserStudyHomeworkInfo> record) { m_record = std::move(record); }
    UserStudyHomeworkInfo *currentUserStudyInfo() const { return m_record.get(); }
    /// What a quiz page has found out for the homework's report. Without it the report goes by the quiz's history.
    void addCurrentQuizResultDataInfo(std::shared_ptr<QuizReportEntity> report) { m_quizReport = std::move(report); }
    const std::shared_ptr<QuizReportEntity> &currentQuizResultData() const { return m_quizReport; }
    LearningStatisticsInfo &currentLearningStatistics() { return m_statistics; }

    /// The root of the tree; the first call builds it from the saved history, or else from the contents' template. The
    /// contents and the record must be there by then. None when neither can be read.
    MenuStepInfo::Node currentMenuStep();
    /// Known once the tree is.
    LearningOptions &learningOptions() { return m_options; }
    const LearningOptions &learningOptions() const { return m_options; }
    std::shared_ptr<LearningStepHistory> getCurrentLearningHistory(StudyStepCodeEnum stepCode);

    /// In percent, with fractions.
    double progressRate() const { return m_menu ? m_menu->progressRate() : 0; }
    /// All points, with the bonus.
    qint32 kxPoint() const;
    /// The bonus for a study that is complete, and not later than a day after it was due.
    qint32 getBonusPointAtCompleteLearing() const;

    /// The step to open when the one with this menu has ended; without a menu the first. None when all is done. The
    /// menus that are passed over are never the answer, and what waits for them does not wait. This moves the study on,
    /// to the next script where that is its turn: ask once for each step that has ended.
    MenuStepInfo::Node getNextMenuInCurrentContents(const QString &menuCode, const QStringList &passedOver = {});
    /// Looks further when that answer will not do. The study stays where it is.
    MenuStepInfo::Node lookForNextMenu(const QString &menuCode, const QStringList &passedOver) const;
    /// Whether the study moved on to the next script.
    bool isNextMenuBGroupFirst() const { return m_isNextMenuBGroupFirst; }
    /// What follows the listening quiz or the grammar quiz of a homework depends on the answers.
    void listeningMenuFlowChange();
    void listeningMenuFlowChangeMiddle();
    void grammarMenuFlowChange();

    /// How many sentences a step of a listening contents has.
    qint32 studyTextCount(const QString &menuCode) const;

    void setStoreLearingHistory(std::unique_ptr<IStoreHistory> store);
    IStoreHistory *storeLearingHistory() const { return m_store.get(); }
    /// Has the study saved, when its learner is a student.
    void saveLearingHistory(bool complete);
    /// After a crash between the last answer and the report, a homework is done but not reported. Called at the start
    /// of the study; false when there is nothing to make up for.
    bool saveUnreportedHomework();
    /// Brings the record up to date with the tree.
    UserStudyHomeworkInfo &getUserLearingHistoryInfoForSave();

    StudyTypeEnum studyType() const override;
    /// Contents that are studied script by script.
    bool isListening() const;
    LCStudyCodeEnum lcStudyCode() const override;
    /// The homework passes over scripts whose quizzes were all answered right.
    bool isOnlyWrongScripts() const { return m_options.isHomework() && lcStudyCode() == LCStudyCodeEnum::ZD; }

    qint32 bonusPointAtCompleteLearing = 0;
    double myStar = 0;
    QString myComment;
    QString classOptions; ///< how the academy wants the contents studied; no step reads it yet
    CacheLearningWord cacheLearningWord;
    RecogUse recogUseData;

private:
    void makeStepStudyInfo();
    void makeLearingOption();
    void leaveOutWithoutQuestions(const QString &menuCode) const;

    const bool m_isOfStudent;
    std::unique_ptr<KXContents> m_contents;
    std::unique_ptr<UserStudyHomeworkInfo> m_record;
    std::shared_ptr<QuizReportEntity> m_quizReport;
    LearningStatisticsInfo m_statistics;
    LearningOptions m_options;
    MenuStepInfo::Node m_menu;
    bool m_isNextMenuBGroupFirst = false;
    std::unique_ptr<IStoreHistory> m_store;
};
