#pragma once

#include "content/BookLevelEnum.h"
#include "content/StudyTypeEnum.h"
#include "foundation/FoundationEnums.h"
#include "foundation/LinkedHashMap.h"

#include <QProperty>
#include <QStringList>

/// The contents being studied, as its row describes it. Its study text comes in one of three forms, which the contents
/// parsers read.
class ContentsEntity
{
public:
    void setData(const LinkedHashMap<> &row);

    /// The address of one file of the web animations.
    QString makeFlashURL(const QString &fileName) const;
    /// The unit's grammar picture and grammar sound, without the ends of their names.
    QString makeGrammarImgPath() const;

    /// Its sentences tell which of their words matter most, so these can be the blanks.
    bool hasKeyWords() const { return studyTypeCode == "LQSB" || studyTypeCode == "ELSB"; }

    QString rawId;
    QString classRawId;
    QString categoryCode; ///< the company of the book
    QString subCategoryCode; ///< the series of the book
    QString unitLevel; ///< the book of the unit
    QString unitCode;
    QString seriesCode;
    QString bookCode;
    QString bookRawID;
    QString bookName;
    BookLevelEnum bookLevel = BookLevelEnum::Elementary;
    LevelCodeEnums bookLevelGroup = LevelCodeEnums::Elementary;
    QProperty<QString> title;
    QString studyTypeCode;
    StudyTypeEnum studyType = StudyTypeEnum::TextReading;

    QString templeteRawid;
    QString templeteXml; ///< the steps of the menu
    QString contentsBodyRawid;
    QString contentsBodyXml;
    QString studyXML;
    QString textKR;
    QString textTIME;

    /// Paths on the server. The parsers add those that the study texts name.
    QStringList mp3URL;
    QStringList imgURL; ///< the unit picture comes first
    QStringList acMp3Version; ///< that of the first sound
    QString streamURL; ///< on the streaming server
};
