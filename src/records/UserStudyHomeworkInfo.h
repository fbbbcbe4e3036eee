#pragma once

#include "content/EssayEntity.h"
#include "content/LCStudyCodeEnum.h"
#include "content/QuizReportEntity.h"
#include "foundation/LinkedHashMap.h"

#include <memory>
#include <optional>

/// The learner's record of the run: the homework, if any, and his study row with all that he did. IDs are texts, empty
/// without a row. Every save refills the totals from the learning history.
class UserStudyHomeworkInfo
{
public:
    /// How far the report at the end of the study has come. Only an accepted one makes the homework complete.
    enum class Report { NotSent, Unanswered, Accepted };

    explicit UserStudyHomeworkInfo(QString contentsRawid = {})
        : contentsRawid(std::move(contentsRawid))
    {
    }

    /// Takes the homework's row, which holds the study row too.
    void setData(const LinkedHashMap<> &row);

    bool isHomework() const { return !homeworkRawid.isEmpty(); }
    /// What the homework's row may say: without an accepted report the homework is not complete, and a later start
    /// finds that out. With one it stays complete.
    qint32 homeworkProgress() const { return report == Report::Accepted ? 100 : std::min(progress, 99); }
    /// Whether the study was complete more than a day after it was due, or still isn't.
    bool isLate() const;

    /// The row of the run's essay; empty without one.
    QString writingRawid() const { return essayEntity ? essayEntity->rawid : QString(); }
    void setWritingRawid(const QString &rawid);

    QString contentsRawid;
    QString homeworkRawid;
    QString classRawid;
    QDateTime startDate;
    QDateTime endDate; ///< when the study was first complete
    QDateTime subjectDate; ///< the day on which the homework is due
    QString optionHomework; ///< which steps the homework has
    std::optional<LCStudyCodeEnum> lcStudyCode = LCStudyCodeEnum::ZD;
    Report report = Report::NotSent;

    QString userStudyRawid; ///< once taken, it is kept, unless somebody else has it
    qint64 saveNumber = 0; ///< of the last save; a later one has a higher number, whoever sends it
    qint64 heldSaveNumber = 0; ///< that the row was last known to hold
    /// What the row may hold in its place: the save before it, and others since then that had no reply.
    QList<qint64> formerSaveNumbers;
    QString learningHistoryXML;
    QString detailProcess; ///< the progress of each menu group
    QString lcAnswer; ///< which quizzes were answered right
    qint32 progress = 0;
    qint32 studyTime = 0; ///< in seconds
    qint32 kxPoint = 0; ///< both with the bonus for completion
    qint32 kxLearingPoint = 0;
    qint32 studyTextCount = 0;
    qint32 studyWordCount = 0;
    qint32 quizMark = 0; ///< in percent; 0 = none
    QString recordServerIp; ///< where the learner's recordings are
    QString studyMethodCd; ///< on which kind of machine he studied

    std::shared_ptr<EssayEntity> essayEntity;
    QuizReportEntity quizReportData;
};
