#include "content/ContentsEntity.h"

#include "content/CodeConvert.h"
#include "foundation/UtilApi.h"
#include "globals/AppGlobalInfos.h"

void ContentsEntity::setData(const LinkedHashMap<> &row)
{
    const auto stored = [&row](const QString &label) { return row.get(label).toString(); };
    const auto readable = [&stored](const QString &label) { return UtilApi::ConvertForGetting(stored(label)); };

    rawId = stored("contents_rawid");
    classRawId = stored("class_rawid");
    categoryCode = stored("category_cd");
    subCategoryCode = stored("sub_category_cd");
    unitLevel = stored("unit_level");
    unitCode = stored("unit_order");
    seriesCode = stored("series_cd");
    bookCode = stored("book_cd");
    bookRawID = stored("book_rawid");
    bookName = stored("book_name");
    bookLevel = CodeConvert::ConvertToBookLevel(stored("cw_level_cd"));
    bookLevelGroup = CodeConvert::ConvertToLevelGroup(bookLevel);
    title = readable("title");
    studyTypeCode = CodeConvert::ConvertToTitleStudyTypeCode(stored("study_type"));
    studyType = CodeConvert::ConvertToStudyType(studyTypeCode);

    templeteRawid = stored("templete_rawid");
    templeteXml = readable("templete_xml");
    contentsBodyRawid = stored("contents_body_rawid");
    contentsBodyXml = UtilApi::Base64Decoding(stored("contents_body_xml"));
    textKR = readable("text_kr");
    textTIME = stored("text_time");
    // English text without Korean text beside it is an XML document, which is stored packed
    studyXML = stored("text_kr").isEmpty() ? UtilApi::Base64Decoding(stored("text_en")) : readable("text_en");

    if (const QString sound = stored("url"); !sound.isEmpty()) {
        mp3URL.append(sound);
        acMp3Version.append(stored("version"));
    }
    imgURL.append("/data/contents/picture/" + categoryCode + u'/'
        + QStringList{categoryCode, seriesCode, bookCode, unitCode}.join(u'_') + ".jpg");
    streamURL = stored("stream_url");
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
