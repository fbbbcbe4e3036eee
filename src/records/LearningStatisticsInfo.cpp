/*
 * Collects the study time and points of a contents per step and maps them to a database row. Keys
 * pass through stepCodeOf first, so rows that are loaded and steps that are asked for meet in the
 * same entry.
 */
#include "records/LearningStatisticsInfo.h"

#include "content/StudyStepCodeEnum.h"
#include "foundation/Numbers.h"

namespace
{

/// An older text of a step names the same entry as its own.
QString stepCodeOf(const QString &text)
{
    const auto step = Convert<StudyStepCodeEnum>(text);
    // A text that is no known step stays its own key.
    return step ? value(*step) : text;
}

} // namespace

// Leaves userRawid, maxKXPoint and createDate as they were, since it takes nothing for them from
// the row.
void LearningStatisticsEntity::setData(const LinkedHashMap<> &row)
{
    rawid = row.text("rawid");
    userStudyRawid = row.text("user_study_rawid");
    learningMinuteTime = wholeInteger(row.text("study_time"));
    kxpoint = wholeInteger(row.text("kxpoint"));
}

QList<DMLColumn> LearningStatisticsEntity::columns()
{
    const auto rowId = [](LearningStatisticsEntity *entity) { return entity->rawidTemp.value_or(entity->rawid); };
    // A new ID goes to rawidTemp alone, so recoverChange can drop it and rawid keeps its old value
    // until applyChange takes the new one over.
    const auto setRowId = [](LearningStatisticsEntity *entity, const QString &id) { entity->rawidTemp = id; };
    return {{"rawid", this, rowId, setRowId}, {"user_rawid", userRawid}, {"user_study_rawid", userStudyRawid},
        {"study_step_cd", stepCode}, {"study_time", learningMinuteTime}, {"kxpoint", kxpoint},
        {"kxpoint_pf", maxKXPoint}, {"create_dt", createDate, {.nullVal = "sysdate"}}};
}

void LearningStatisticsEntity::applyChange()
{
    rawid = rawidTemp.value_or(rawid);
    rawidTemp.reset();
}

LearningStatisticsEntity &LearningStatisticsInfo::getStatistics(const QString &text)
{
    const QString stepCode = stepCodeOf(text);
    if (const auto entry = m_entries.get(stepCode))
        return *entry;
    const auto entry = std::make_shared<LearningStatisticsEntity>(stepCode);
    m_entries.put(stepCode, entry);
    return *entry;
}

void LearningStatisticsInfo::setDataValue(const QList<LinkedHashMap<>> &rows)
{
    for (const LinkedHashMap<> &row : rows) {
        const QString stepCode = stepCodeOf(row.text("study_step_cd"));
        const auto entry = std::make_shared<LearningStatisticsEntity>(stepCode);
        entry->setData(row);
        m_entries.put(stepCode, entry);
    }
}
