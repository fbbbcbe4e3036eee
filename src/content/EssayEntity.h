#pragma once

#include "foundation/LinkedHashMap.h"
#include "link/IDMLEntity.h"

/// The writing assignment that comes with a homework, and the learner's text.
class EssayEntity : public IDMLEntity
{
public:
    QString tableName() const override { return "writing_user_trx"; }
    QList<DMLColumn> columns() override;
    void setData(const LinkedHashMap<> &row);

    const QString &writing() const { return m_writing; }
    /// The first "<" and the first ">" are kept as brackets.
    void setWriting(const QString &text);

    QString rawid;
    QString status; ///< "WRITE", "WAIT" for the tutor, "REWRITE" or "END"
    QString writingTitle;
    QString writingTutor1Name;
    QDateTime createDate;
    double today = qQNaN(); ///< days since the due date
    QDateTime subjectDate; ///< when it is due
    QString essayCode;
    double minTextLength = qQNaN();
    double maxTextLength = qQNaN();
    QString withHomeworkYn; ///< "Y": the contents stands beside the essay
    QString scriptPictureYn; ///< "Y": and its picture in place of its text
    QString contentsRawid;
    QString writingTypeCode;
    QString writingYn; ///< "Y": handed in
    QDateTime writingFirstDate;
    QDateTime writingDate;

private:
    QString m_writing;
};
