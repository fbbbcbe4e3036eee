/*
 * Ties the columns of a point record to the entity's fields, so that a row can be read into it by
 * column name. Plain fields are listed directly, while the three flags pass through text
 * accessors, because their columns carry "Y" or "N" and the fields are booleans.
 */
#include "globals/UserPointEntity.h"

#include "foundation/UtilApi.h"
#include "link/DMLEntitySetter.h"

QList<DMLColumn> UserPointEntity::columns()
{
    using Self = UserPointEntity;
    // The flag columns hold a pointer to this entity, so the list must not be used after the
    // entity is gone. A new field needs an entry here, or setData has no column to match it with.
    return {
        {"rawid", rawid},
        {"academy_rawid", academyRawid},
        {"user_rawid", userRawid},
        {"class_rawid", classRawid},
        {"contents_rawid", contentsRawid},
        {"homework_rawid", homeworkRawid},
        {"complete_yn", this, &Self::completeYN, &Self::setCompleteYN},
        {"complete_dt", completeDate, {.nullVal = "sysdate"}},
        {"total_point", totalPoint},
        {"study_point", kxLearningPoint},
        {"exception_rank_yn", this, &Self::exceptionRankYN, &Self::setExceptionRankYN},
        {"detail_point", detailPoint},
        {"my_star", myStar},
        {"my_comment", myComment},
        {"create_dt", createDate, {.nullVal = "sysdate"}},
        {"homework_yn", this, &Self::homeworkYN, &Self::setHomeworkYN},
        {"homework_subject_dt", homeworkSubjectDate},
        {"name", userName, {.isVirtual = true}},
    };
}

void UserPointEntity::setData(const LinkedHashMap<> &row)
{
    DMLEntitySetter::setPropertyValue(*this, row);
}

void UserPointEntity::setCompleteYN(const QString &text)
{
    // Only the truth value is kept, not the text itself: the getter gives back "Y" or "N" whatever
    // spelling came in.
    isComplete = UtilApi::convertBool(text);
}

void UserPointEntity::setExceptionRankYN(const QString &text)
{
    isExceptionRank = UtilApi::convertBool(text);
}

void UserPointEntity::setHomeworkYN(const QString &text)
{
    isHomework = UtilApi::convertBool(text);
}
