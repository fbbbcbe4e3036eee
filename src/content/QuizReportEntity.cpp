/*
 * Ties the fields of the report to their column names in one list, which also feeds the text for
 * the log, so a column added there appears in that text too.
 */
#include "content/QuizReportEntity.h"

#include "foundation/Log2File.h"

QList<DMLColumn> QuizReportEntity::columns()
{
    // Names and fields are paired by hand and can differ in spelling: quizBody stands under
    // "quize_body". Only create_dt has an option of its own, "sysdate" as its null value.
    return {
        {"rawid", rawid},
        {"user_rawid", userRawid},
        {"user_study_rawid", userStudyRawid},
        {"voca_item_cnt", vocaItemCnt},
        {"voca_study_time", vocaStudyTime},
        {"voca_answer_cnt", vocaAnswerCnt},
        {"listening_item_cnt", listeningItemCnt},
        {"listening_study_time", listeningStudyTime},
        {"listening_answer_cnt", listeningAnswerCnt},
        {"dictation_item_cnt", dictationItemCnt},
        {"dictation_study_time", dictationStudyTime},
        {"dictation_answer_cnt", dictationAnswerCnt},
        {"gramma_item_cnt", grammaItemCnt},
        {"gramma_study_time", grammaStudyTime},
        {"gramma_answer_cnt", grammaAnswerCnt},
        {"reading_item_cnt", readingItemCnt},
        {"reading_study_time", readingStudyTime},
        {"reading_answer_cnt", readingAnswerCnt},
        {"speaking_item_cnt", speakingItemCnt},
        {"speaking_study_time", speakingStudyTime},
        {"speaking_answer_cnt", speakingAnswerCnt},
        {"quize_body", quizBody},
        {"create_dt", createDT, {.nullVal = "sysdate"}},
    };
}

QString QuizReportEntity::checkData()
{
    QStringList lines;
    // Walks the same list in its order, so an entry shows the column name, not that of the field.
    for (const DMLColumn &column : columns())
        lines.append(column.name + " : " + textForm(column.value()));
    const QString text = lines.join('\n');
    Log2File::getInstance().logging("QuizReportEntity", Log2File::DEBUG, "{0}", text);
    return text;
}
