#pragma once

#include "content/BookLevelEnum.h"
#include "content/StudyTypeEnum.h"
#include "foundation/FoundationEnums.h"

/// Turns the database's codes of study types and levels into the constants of the application.
class CodeConvert
{
public:
    static StudyTypeEnum ConvertToStudyType(const QString &code);
    /// Older rows have one letter where newer ones have two.
    static QString ConvertToTitleStudyTypeCode(const QString &code);
    static BookLevelEnum ConvertToBookLevel(const QString &levelCode);
    static LevelCodeEnums ConvertToLevelGroup(BookLevelEnum level);
};
