/*
 * Turns one row of the contents query into the entity that a study works with, and builds the
 * server paths of its files. Texts are made readable or unpacked on the way, and the codes go
 * through CodeConvert. setData appends to the path lists, so it wants a fresh entity: otherwise
 * the unit picture would not come first.
 */
#include "content/ContentsEntity.h"

#include "content/CodeConvert.h"
#include "foundation/UtilApi.h"
#include "globals/AppGlobalInfos.h"

void ContentsEntity::setData(const LinkedHashMap<> &row)
{
    const auto readable = [&row](const QString &label) { return UtilApi::ConvertForGetting(row.text(label)); };

    rawId = row.text("contents_rawid");
    classRawId = row.text("class_rawid");
    categoryCode = row.text("category_cd");
    subCategoryCode = row.text("sub_category_cd");
    unitLevel = row.text("unit_level");
    unitCode = row.text("unit_order");
    seriesCode = row.text("series_cd");
    bookCode = row.text("book_cd");
    bookRawID = row.text("book_rawid");
    bookName = row.text("book_name");
    bookLevel = CodeConvert::ConvertToBookLevel(row.text("cw_level_cd"));
    bookLevelGroup = CodeConvert::ConvertToLevelGroup(bookLevel);
    title = readable("title");
    studyTypeCode = CodeConvert::ConvertToTitleStudyTypeCode(row.text("study_type"));
    // Uses the widened code from the line above, so "Q" and "LQ" both become LC.
    studyType = CodeConvert::ConvertToStudyType(studyTypeCode);

    templeteRawid = row.text("templete_rawid");
    templeteXml = readable("templete_xml");
    contentsBodyRawid = row.text("contents_body_rawid");
    contentsBodyXml = UtilApi::Base64Decoding(row.text("contents_body_xml"));
    textKR = readable("text_kr");
    textTIME = row.text("text_time");
    // English text without Korean text beside it is an XML document, which is stored packed
    studyXML = row.text("text_kr").isEmpty() ? UtilApi::Base64Decoding(row.text("text_en")) : readable("text_en");

    // Path and version are added together, so the first version belongs to the first sound.
    // Contents without sound add neither.
    if (const QString sound = row.text("url"); !sound.isEmpty()) {
        mp3URL.append(sound);
        acMp3Version.append(row.text("version"));
    }
    // Company KX, series A, book B1 and unit 3 give /data/contents/picture/KX/KX_A_B1_3.jpg.
    imgURL.append("/data/contents/picture/" + categoryCode + u'/'
        + QStringList{categoryCode, seriesCode, bookCode, unitCode}.join(u'_') + ".jpg");
    streamURL = row.text("stream_url");
}

QString ContentsEntity::makeFlashURL(const QString &fileName) const
{
    return "http://" + AppGlobalInfos::getInstance().classSeverInfo().host + "/flash_study/"
        + QStringList{categoryCode, seriesCode, bookCode, fileName}.join(u'/');
}

QString ContentsEntity::makeGrammarImgPath() const
{
    return QStringList{categoryCode, subCategoryCode, unitLevel, unitCode}.join(u'_');
}
