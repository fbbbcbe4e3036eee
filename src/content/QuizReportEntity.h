#pragma once

#include "link/IDMLEntity.h"

/// What the quizzes of a homework tell the tutor: for each area the items given and answered right, and the seconds
/// that they took, and all questions as a text. The quiz pages fill it.
class QuizReportEntity : public IDMLEntity
{
public:
    QString tableName() const override { return "user_quiz_rpt_trx"; }
    QString seqName() const override { return "seq_user_quiz_rpt_trx"; }
    QList<DMLColumn> columns() override;

    /// All fields as lines of text, which it also logs.
    QString checkData();

    QString rawid;
    QString userRawid;
    QString userStudyRawid;
    double vocaItemCnt = 0, vocaStudyTime = 0, vocaAnswerCnt = 0;
    double listeningItemCnt = 0, listeningStudyTime = 0, listeningAnswerCnt = 0;
    double dictationItemCnt = 0, dictationStudyTime = 0, dictationAnswerCnt = 0;
    double grammaItemCnt = 0, grammaStudyTime = 0, grammaAnswerCnt = 0;
    double readingItemCnt = 0, readingStudyTime = 0, readingAnswerCnt = 0;
    double speakingItemCnt = 0, speakingStudyTime = 0, speakingAnswerCnt = 0;
    QString quizBody;
    QDateTime createDT;
};
