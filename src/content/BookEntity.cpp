#include "content/BookEntity.h"

#include "content/CodeConvert.h"

void BookEntity::setData(const LinkedHashMap<> &row)
{
    const auto text = [&row](const QString &label) { return row.get(label).toString(); };
    bookRawid = text("book_rawid");
    bookName = text("book_name");
    bookCode = text("book_cd");
    seriesCode = text("series_cd");
    cwLevelCode = text("cw_level_cd");
    bookLevel = CodeConvert::ConvertToBookLevel(cwLevelCode);
    bookLevelGroup = CodeConvert::ConvertToLevelGroup(bookLevel);
}
