/*
 * Fills entities from rows made by hand and checks the fields and paths derived from them. The row
 * helper stands in for a query result, with column labels in lower case. One test follows a full
 * row into ContentsEntity and BookEntity, the other the unpacking of the study text.
 */
#include "content/ContentsEntity.h"
#include "content/BookEntity.h"
#include "globals/AppGlobalInfos.h"

#include <gtest/gtest.h>

namespace
{

LinkedHashMap<> row(const std::initializer_list<std::pair<const char *, QString>> &columns)
{
    LinkedHashMap<> row;
    for (const auto &[label, value] : columns)
        row.put(QString(label), value);
    return row;
}

} // namespace

TEST(ContentsEntity, IsFilledFromItsRow)
{
    // The codes differ from column to column, so a path built from the wrong one shows: the
    // picture uses series S1 and book B2, the grammar image sub-category S9 and unit level B7.
    const auto filled = row({{"contents_rawid", "9001"}, {"category_cd", "AB"}, {"sub_category_cd", "S9"},
        {"series_cd", "S1"}, {"book_cd", "B2"}, {"unit_level", "B7"}, {"unit_order", "3"}, {"cw_level_cd", "L13"},
        {"title", "Cats ##amp;## Dogs"}, {"study_type", "Q"}, {"url", "/data/a.mp3"}, {"version", "4"}});
    ContentsEntity contents;
    contents.setData(filled);
    EXPECT_EQ(contents.rawId, "9001");
    EXPECT_EQ(contents.title.value(), "Cats & Dogs");
    EXPECT_EQ(contents.studyTypeCode, "LQ");
    EXPECT_EQ(contents.studyType, StudyTypeEnum::LC);
    EXPECT_EQ(contents.bookLevelGroup, LevelCodeEnums::Middle);
    EXPECT_EQ(contents.imgURL, QStringList("/data/contents/picture/AB/AB_S1_B2_3.jpg"));
    EXPECT_EQ(contents.mp3URL, QStringList("/data/a.mp3"));
    EXPECT_EQ(contents.acMp3Version, QStringList("4"));
    EXPECT_EQ(contents.makeGrammarImgPath(), "AB_S9_B7_3");
    // The flash address takes its host from this shared object, so it must be set before the call;
    // the 700 does not appear in the address.
    AppGlobalInfos::getInstance().setClassSeverInfo({"academy", 700});
    EXPECT_EQ(contents.makeFlashURL("a.html"), "http://academy/flash_study/AB/S1/B2/a.html");

    BookEntity book;
    book.setData(filled);
    EXPECT_EQ(book.bookLevel, BookLevelEnum::Middle);

    ContentsEntity silent;
    // An empty url adds no sound and no version either, which keeps the two lists in step. The
    // picture path is made all the same.
    silent.setData(row({{"url", ""}, {"version", "4"}}));
    EXPECT_TRUE(silent.mp3URL.isEmpty());
    EXPECT_TRUE(silent.acMp3Version.isEmpty());
    EXPECT_EQ(silent.imgURL.size(), 1);
}

TEST(ContentsEntity, StudyTextIsPackedOnlyWithoutKoreanTextBesideIt)
{
    const QString packed = "PGE+SGk8L2E+"; // <a>Hi</a>
    // With Korean text beside it, the same packed text stays as it is. Text that is not packed
    // passes through, with its ##lt;## turned into the sign.
    const struct {
        QString english, korean, studyXML;
    } cases[]{{packed, "", "<a>Hi</a>"}, {packed, "안녕", packed}, {"Tom ##lt;## Ann", "톰", "Tom < Ann"},
        {"Not packed.", "", "Not packed."}, {"", "안녕", ""}};
    for (const auto &[english, korean, studyXML] : cases) {
        ContentsEntity contents;
        contents.setData(row({{"text_en", english}, {"text_kr", korean}}));
        EXPECT_EQ(contents.studyXML, studyXML) << english.toStdString();
    }
}
