#pragma once

#include "content/BookLevelEnum.h"
#include "foundation/FoundationEnums.h"
#include "foundation/LinkedHashMap.h"

/// The book that holds the contents.
struct BookEntity {
    /// From the row of the contents.
    void setData(const LinkedHashMap<> &row);

    QString bookRawid;
    QString bookName;
    QString bookCode;
    QString seriesCode;
    QString cwLevelCode;
    BookLevelEnum bookLevel = BookLevelEnum::Elementary;
    LevelCodeEnums bookLevelGroup = LevelCodeEnums::Elementary;
};
