#include "content/GetScriptInfoDataQuery.h"
#include "content/GetStudyXMLDataQuery.h"
#include "content/GetWordListDataQuery.h"
#include "content/KXContents.h"
#include "support/MovedClock.h"
#include "support/TestAcademy.h"

#include <gtest/gtest.h>

namespace
{

struct ContentsQueriesTest : testing::Test {
    /// Contents 5 of a book that class 77 studies, with a template and a body of its own.
    ContentsQueriesTest()
    {
        for (const char *row :
            {"BOOK_MST values (41, 'B1', 'S1', 'AC', 'Step One', 'L5')",
                "LEVEL_GROUP_MST values ('TEMPLETE', 'L5', 'low')",
                "TEMPLETE_MST values (61, 'RELEASE', 'X', 'low', '<T/>')",
                "TEMPLETE_MST values (62, 'DEVELOP', 'X', 'low', '<New/>')",
                "CONTENTS_BODY_MST values (34, 'Qk9EWQ==')", "CLASS_BOOK_LINK_MST values (1, 77, 41)",
                "CLASS_USER_LINK_MST values (77, 7)",
                "CONTENTS_MST (RAWID, CATEGORY_CD, SUB_CATEGORY_CD, UNIT_LEVEL, UNIT_ORDER, TITLE, STUDY_TYPE, VERSION,"
                " CONTENTS_BODY_RAWID, TEMPLETE_RAWID) values (5, 'AC', 'S1', 'B1', '3', 'A Day', 'X', 4, 34, 12)",
                "CONTENTS_WORD_MST values (71, 5, 1, 'Ice Cream', '아이스크림')"})
            academy.change(QStringLiteral("insert into ") + row);
    }

    template <typename Query, typename... Arguments> QueryResultEntity ask(Query query, const Arguments &...arguments)
    {
        std::optional<QueryResultEntity> answer;
        query({&owner, [&](const QueryResultEntity &result) { answer = result; }}, arguments...);
        waitUntil([&] { return answer.has_value(); });
        return answer.value_or(QueryResultEntity());
    }

    TestAcademy academy;
    QObject owner;
};

} // namespace

TEST_F(ContentsQueriesTest, AStudentFindsOnlyContentsOfTheBooksOfHisClasses)
{
    const auto contentsFor = [this](const char *user, std::optional<UserTypeEnum> type) {
        return ask(GetStudyXMLDataQuery::GetContentsList, QString("5"), QString(user), type);
    };
    const QueryResultEntity forStudent = contentsFor("7", UserTypeEnum::Student);
    ASSERT_EQ(forStudent.count, 1);
    EXPECT_EQ(forStudent.text("class_rawid"), "77");
    EXPECT_EQ(forStudent.text("templete_xml"), "<T/>");
    EXPECT_EQ(forStudent.text("templete_rawid"), "12"); // the contents' own
    EXPECT_EQ(forStudent.text("contents_body_xml"), "Qk9EWQ==");
    EXPECT_EQ(forStudent.text("book_name"), "Step One");
    EXPECT_EQ(forStudent.text("version"), "4");

    EXPECT_EQ(contentsFor("8", UserTypeEnum::Student).count, 0);
    EXPECT_EQ(contentsFor("8", UserTypeEnum::Tutor).text("class_rawid"), "");
    EXPECT_EQ(contentsFor("", {}).count, 1);
}

TEST_F(ContentsQueriesTest, EveryStoredFormOpensFromItsRow)
{
    const auto packed = [](const QString &text) { return QString::fromLatin1(text.toUtf8().toBase64()); };
    const QString sentences = "<C><SUB_CONTENTS_MST><TEXT_ENGLISH>Hi.</TEXT_ENGLISH></SUB_CONTENTS_MST></C>";
    const QString body = "<B><KX_TEXT><TEXT><ENGLISH>Hi.</ENGLISH></TEXT></KX_TEXT></B>";
    const QString steps = "<S IMAGE_DIR='/p'><G><INPUT CODE='defaultStudy'/></G></S>";
    const struct {
        const char *form;
        QString templeteId, body, english, korean, time;
        bool opens;
    } cases[]{{"lines", "", "", "Hi.\r\nHo.", "안녕.", "0,1", true},
        {"sentences", "", "", packed(sentences), "", "", true},
        {"body", "12", packed(body), packed(steps), "", "", true},
        {"damaged", "12", packed(body.chopped(5)), packed(steps), "", "", false}};
    for (const auto &[form, templeteId, body, english, korean, time, opens] : cases) {
        academy.change("update CONTENTS_MST set TEMPLETE_RAWID = nullif(?, ''), TEXT_EN = ?, TEXT_KR = nullif(?, ''),"
                       " TEXT_TIME = nullif(?, '') where RAWID = 5",
            {templeteId, english, korean, time});
        academy.change("update CONTENTS_BODY_MST set BODY_XML = nullif(?, '') where RAWID = 34", {body});
        const auto contents = std::make_shared<ContentsEntity>();
        contents->setData(
            ask(GetStudyXMLDataQuery::GetContentsList, QString("5"), QString(), std::nullopt).rowset.value(0));
        KXContents loaded({}, {}, contents);
        EXPECT_EQ(loaded.MakeContentsToKXContent(), opens) << form;
        const auto step = loaded.getStudyStepInfo(StudyStepCodeEnum::Translation);
        ASSERT_EQ(step != nullptr, opens) << form;
        EXPECT_TRUE(!step || step->kxTexts.value(0)->textEN() == "Hi.") << form;
    }
}

TEST_F(ContentsQueriesTest, WordsComeWithTheirSounds)
{
    const QueryResultEntity words = ask(GetWordListDataQuery::getWordList, QString("5"), StudyTypeEnum::TextReading);
    ASSERT_EQ(words.count, 1);
    EXPECT_EQ(words.text("mp3_url"), "/data/contents/study/VC/ice_cream.mp3");
    EXPECT_EQ(words.text("mp3"), "Ice_Cream.mp3");

    academy.change("insert into CT_SCRIPT_LINK_MST values (5, 11, 'N')");
    for (int word = 0; word < 30; ++word)
        academy.change("insert into CT_SCRIPT_WORD_MST values (?, 11, 1, ?, '뜻')", {word, "word"});
    EXPECT_EQ(ask(GetWordListDataQuery::getWordList, QString("5"), StudyTypeEnum::LC).count, 25);
    EXPECT_EQ(ask(GetScriptInfoDataQuery::getContentsUnitNameByRawid, QString("5")).text("title"), "A Day");
}
