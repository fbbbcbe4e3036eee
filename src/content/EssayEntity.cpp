/*
 * Binds the columns of a writing assignment to the fields of the entity. columns() is the one
 * table of names, and setData has DMLEntitySetter fill the entity from a row.
 */
#include "content/EssayEntity.h"

#include "link/DMLEntitySetter.h"

QList<DMLColumn> EssayEntity::columns()
{
    // "status" and "today" are virtual because the query computes them. "writing" goes through its
    // accessors, so a loaded text gets its brackets too.
    return {
        {"rawid", rawid},
        {"status", status, {.isVirtual = true}},
        {"writing_title", writingTitle},
        {"writing", this, &EssayEntity::writing, &EssayEntity::setWriting},
        {"writing_tutor1_name", writingTutor1Name},
        {"create_dt", createDate},
        {"today", today, {.isVirtual = true}},
        {"subject_dt", subjectDate},
        {"essay_cd", essayCode},
        {"min_text_length", minTextLength},
        {"max_text_length", maxTextLength},
        {"with_homework_yn", withHomeworkYn},
        {"script_picture_yn", scriptPictureYn},
        {"contents_rawid", contentsRawid},
        {"writing_type_code", writingTypeCode},
        {"writing_yn", writingYn},
        {"writing_first_dt", writingFirstDate},
        {"writing_dt", writingDate},
    };
}

void EssayEntity::setData(const LinkedHashMap<> &row)
{
    DMLEntitySetter::setPropertyValue(*this, row);
}

void EssayEntity::setWriting(const QString &text)
{
    m_writing = text;
    // One sign of each kind is replaced: "a <b> <c>" becomes "a [b] <c>".
    if (const auto open = m_writing.indexOf(u'<'); open >= 0)
        m_writing[open] = u'[';
    if (const auto close = m_writing.indexOf(u'>'); close >= 0)
        m_writing[close] = u']';
}
