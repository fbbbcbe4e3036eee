#include "panels/BugReportQuery.h"
#include "panels/DictionaryQuery.h"
#include "panels/QuestionQuery.h"
#include "support/MovedClock.h"
#include "support/TestAcademy.h"

#include <gtest/gtest.h>

namespace
{

struct SidePanelQueriesTest : testing::Test {
    /// The rows of a request as "first|second|…" and its count.
    QueryCallback note()
    {
        answered = false;
        rows.clear();
        return {&owner, [this](const QueryResultEntity &result) {
                    answered = true;
                    count = result.count;
                    for (const LinkedHashMap<> &row : result.rowset) {
                        QStringList texts;
                        for (const QVariant &value : row.values())
                            texts.append(value.toString());
                        rows.append(texts.join('|'));
                    }
                }};
    }
    void wait()
    {
        ASSERT_TRUE(waitUntil([this] { return answered; }));
    }

    TestAcademy academy;
    QObject owner;
    bool answered = false;
    double count = 0;
    QStringList rows;
};

} // namespace

TEST_F(SidePanelQueriesTest, AWordHasItsMeaningsInTheOrderOfItsPartsOfSpeech)
{
    academy.change("update dic_ek_word_mst set en_word = 'Light' where en_word = 'light'");
    academy.change("update dic_ek_mean_mst set main_mean = '<빛>' where main_mean = '빛'");
    const QStringList light{
        "명사|##lt;##빛##gt;##|", "명사|전등|", "동사|불을 켜다|", "형용사|가벼운|", "형용사|밝은|"};
    DictionaryQuery::getWord(note(), "light");
    wait();
    EXPECT_EQ(rows, light);
    DictionaryQuery::getEnWordDetailInfo(note(), "light");
    wait();
    EXPECT_EQ(rows, QStringList());
    DictionaryQuery::getEnWordDetailInfo(note(), "Light");
    wait();
    EXPECT_EQ(rows, light);
}

TEST_F(SidePanelQueriesTest, TypedSignsAreLettersWhenAMeaningIsLookedUp)
{
    academy.change("update dic_ek_mean_mst set main_mean = '50% 할인' where main_mean = '할인'");
    const struct {
        const char *typed;
        QStringList found;
    } cases[]{{"밝", {"밝은|light|형용사", "밝은|bright|형용사"}}, {"50%", {"50% 할인|discount|명사"}}, {"%", {}},
        {"_", {}}, {"\\", {}}};
    for (const auto &example : cases) {
        DictionaryQuery::getEnglishWord(note(), example.typed);
        wait();
        EXPECT_EQ(QSet<QString>(rows.begin(), rows.end()), QSet<QString>(example.found.begin(), example.found.end()))
            << example.typed;
    }
}

TEST_F(SidePanelQueriesTest, AQuestionGoesToATutorOfTheLearnersClasses)
{
    academy.change("insert into class_mst (rawid, tutor_rawid, class_kind_cd, del_yn) values (90, 11, 'NC', 'N'),"
                   " (91, 12, 'NC', 'Y'), (92, 12, 'XX', 'N')");
    academy.change("insert into class_user_link_mst (class_rawid, user_rawid) values (90, 101), (91, 101), (92, 101)");
    QuestionQuery::getMyTutorList(note(), "101");
    wait();
    EXPECT_EQ(rows, QStringList("11|김소라|AT"));
    QuestionQuery::InsertQuestion(note(), "101", "S", "11", "AT", "모르겠어요", "왜 'an' 이에요?");
    wait();
    EXPECT_EQ(count, 1);
    EXPECT_EQ(
        academy.value("select note from mail_box_trx where receiver_rawid = 11 and read_yn = 'N'"), "왜 'an' 이에요?");
    BugReportQuery::InsertBugReport(note(), "101", "S", "소리가 안 나요", "1000", "01", " HOMEWORK : false");
    wait();
    EXPECT_EQ(academy.value("select log from bug_rpt where confirm_yn = 'N'"), " HOMEWORK : false");
}
