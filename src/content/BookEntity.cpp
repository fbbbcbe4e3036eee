/*
 * Copies the book's columns out of a contents row and derives level and group from the level code:
 * "L15" gives Middle twice.
 */
#include "content/BookEntity.h"

#include "content/CodeConvert.h"

void BookEntity::setData(const LinkedHashMap<> &row)
{
    bookRawid = row.text("book_rawid");
    bookName = row.text("book_name");
    bookCode = row.text("book_cd");
    seriesCode = row.text("series_cd");
    cwLevelCode = row.text("cw_level_cd");
    bookLevel = CodeConvert::ConvertToBookLevel(cwLevelCode);
    bookLevelGroup = CodeConvert::ConvertToLevelGroup(bookLevel);
}
