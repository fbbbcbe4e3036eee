#pragma once

#include "foundation/LinkedHashMap.h"
#include "link/IDMLEntity.h"

#include <memory>
#include <optional>

/// What the report says about one step.
class LearningStatisticsEntity : public IDMLEntity
{
public:
    explicit LearningStatisticsEntity(QString stepCode)
        : stepCode(std::move(stepCode))
    {
    }

    void setData(const LinkedHashMap<> &row);

    QString tableName() const override { return "USER_STUDY_RPT2_TRX"; }
    QString seqName() const override { return "SEQ_USER_STUDY_RPT2_TRX"; }
    QList<DMLColumn> columns() override;
    void applyChange() override;
    void recoverChange() override { rawidTemp.reset(); }

    const QString stepCode;
    QString rawid; ///< of the server's row, when known
    std::optional<QString> rawidTemp; ///< an ID that is still to prove itself
    QString userRawid;
    QString userStudyRawid;
    qint32 learningMinuteTime = 0; ///< in seconds
    qint32 kxpoint = 0;
    qint32 maxKXPoint = 0;
    QDateTime createDate;
};

/// The statistics of a contents, step by step.
class LearningStatisticsInfo
{
public:
    explicit LearningStatisticsInfo(QString contentsRawid = {})
        : contentsRawid(std::move(contentsRawid))
    {
    }

    /// The entry of a step; a new one when there is none.
    LearningStatisticsEntity &getStatistics(const QString &stepCode);
    /// Adds an entry for each row.
    void setDataValue(const QList<LinkedHashMap<>> &rows);
    /// In the order in which they were asked for.
    const LinkedHashMap<QString, std::shared_ptr<LearningStatisticsEntity>> &statisticsAll() const { return m_entries; }

    QString contentsRawid;

private:
    LinkedHashMap<QString, std::shared_ptr<LearningStatisticsEntity>> m_entries;
};
