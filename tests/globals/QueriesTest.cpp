#include "globals/CommonQuery.h"
#include "globals/LearningToolLogin.h"
#include "globals/UserEntity.h"
#include "support/MovedClock.h"
#include "support/TestAcademy.h"

#include <gtest/gtest.h>

namespace
{

struct QueriesTest : testing::Test {
    MovedClock clock;
    TestAcademy academy;
    QObject owner;

    /// The result of a query, which is called with a callback.
    QueryResultEntity resultOf(const std::function<void(QueryCallback)> &query)
    {
        std::optional<QueryResultEntity> result;
        query({&owner, [&result](const QueryResultEntity &arrived) { result = arrived; }});
        EXPECT_TRUE(waitUntil([&result] { return result.has_value(); }));
        return result.value_or(QueryResultEntity());
    }
    QueryResultEntity login(const QString &userId, const QString &password, const QString &type)
    {
        return resultOf(
            [&](const QueryCallback &callback) { LearningToolLogin::login(callback, userId, password, type); });
    }
};

QString textOf(const LinkedHashMap<> &row)
{
    return row.toString().replace(u'\n', u' ');
}

} // namespace

TEST_F(QueriesTest, EachKindOfAccountGetsItsRow)
{
    academy.change("insert into CLASS_MST (RAWID, ACADEMY_RAWID, TUTOR_RAWID, CLASS_NAME) values (20, 1, 11, 'A<B')");
    EXPECT_EQ(textOf(login("haeun", "haeun", "S").rowset.value(0)),
        "datetime=2026-03-02 09:00:00 user_rawid=201 user_name=윤하은 class_rawid= class_name= academy_rawid=1 "
        "academy_name=햇살 영어 학원 user_study_trx_rawid= tutor_name= president_name=정하늘 kx_point=3720 "
        "writing_yn=Y "
        "academy_code=SUN01 franchise=KX franchise_name=햇살 가맹점 is_boy=N game_nickname=별똥별 action_yn=Y "
        "debug_yn=N "
        "is_testid=N admin_yn=N text_book_cd=MID academy_type_cd=01 use_torlex_yn=N organization_type_cd=AC "
        "tsmartleveltest=N social_use_yn=Y");
    const QueryResultEntity tutor = login("sora", "sora", "AT");
    EXPECT_EQ(tutor.count, 2);
    EXPECT_EQ(textOf(tutor.rowset.value(0)),
        "datetime=2026-03-02 09:00:00 user_rawid=11 user_name=김소라 class_rawid=20 class_name=A##lt;##B "
        "academy_rawid=1 "
        "academy_name=햇살 영어 학원 user_study_trx_rawid= tutor_name=김소라 president_name=정하늘 kx_point=0 "
        "writing_yn=N "
        "academy_code=SUN01 franchise=KX franchise_name=햇살 가맹점 is_boy=Y game_nickname=소라쌤 action_yn=Y "
        "debug_yn=Y "
        "is_testid=Y admin_yn=Y text_book_cd= academy_type_cd=01 use_torlex_yn=N organization_type_cd=AC "
        "tsmartleveltest=Y social_use_yn=Y");
    EXPECT_EQ(textOf(login("sunshine", "sunshine", "A").rowset.value(0)),
        "datetime=2026-03-02 09:00:00 user_rawid=1 user_name=정하늘 class_rawid= class_name= academy_rawid=1 "
        "academy_name=햇살 영어 학원 user_study_trx_rawid= tutor_name=정하늘 president_name=정하늘 kx_point=0 "
        "writing_yn=N "
        "academy_code=SUN01 franchise=KX franchise_name=햇살 가맹점 is_boy=Y game_nickname=해님 action_yn=Y debug_yn=N "
        "is_testid=N admin_yn=N text_book_cd= academy_type_cd=01 use_torlex_yn=N organization_type_cd=AC "
        "tsmartleveltest=Y social_use_yn=Y");
}

TEST_F(QueriesTest, NobodyElseGetsIn)
{
    academy.change("update USER_MST set USER_STATUS_CD = '03' where USER_ID = 'doyun'");
    for (const auto &[userId, password, type] : {std::tuple("minjun", "wrong", "S"), {"sora", "' or '1' = '1", "T"},
             {"sunshine", "", "A"}, {"minjun", "minjun", "T"}, {"taeo", "taeo", "S"}, {"doyun", "doyun", "S"}})
        EXPECT_EQ(login(userId, password, type).count, 0) << userId << " as " << type;
    EXPECT_EQ(login("minjun", "minjun", "X").count, -1);
}

TEST_F(QueriesTest, TheStartUpFindsTheVersionAndKeepsASecondLogin)
{
    const auto version = [](const QueryCallback &callback) { LearningToolLogin::getVersion(callback, "KX"); };
    EXPECT_EQ(resultOf(version).text("app_version"), "1");
    LearningToolLogin::insertDuplicationLoginLog("1", "101", "minjun", "S", "0a1b", "M");
    clock.advance(1);
    EXPECT_EQ(academy.value("select USER_RAWID || MAC_ADDRESS || APP_TYPE_CD || to_char(CREATE_DT, 'yyyy-mm-dd')"
                            " from DUPLICATION_LOGIN_TRX where RAWID > 0"),
        "1010a1bM2026-03-02");
}

TEST_F(QueriesTest, PointsForTheDayAreFoundUntilMidnight)
{
    const auto pointsOfToday = [this] {
        return resultOf([](const QueryCallback &callback) { CommonQuery::canOfferKXPoint(callback, "101"); }).count;
    };
    EXPECT_EQ(pointsOfToday(), 0);
    resultOf([](const QueryCallback &callback) { CommonQuery::insertUserKxTrx(callback, "LM", "50", "", "101", ""); });
    EXPECT_EQ(pointsOfToday(), 1);
    clock.advance(15 * 60 * 60 * 1000);
    EXPECT_EQ(pointsOfToday(), 0);
}

TEST_F(QueriesTest, SharedStatementsAreUnderstood)
{
    const QueryResultEntity codes =
        resultOf([](const QueryCallback &callback) { CommonQuery::getCodeList(callback, "MENU_CD"); });
    EXPECT_GT(codes.count, 10);
    EXPECT_FALSE(codes.text("code").isEmpty() || codes.text("name").isEmpty() || codes.text("description").isEmpty());
    EXPECT_EQ(resultOf(&CommonQuery::getOracleTime).text("datetime"), "2026-03-02 09:00:00");
    const auto next = [](const QueryCallback &callback) { CommonQuery::getSeqNum(callback, "seq_user_study_trx"); };
    EXPECT_EQ(resultOf(next).text("rawid").toInt() + 1, resultOf(next).text("rawid").toInt());

    resultOf([](const QueryCallback &callback) { CommonQuery::insertAppLogTrx(callback, "minjun", "S", "line\r\n"); });
    EXPECT_EQ(academy.value("select APP_TYPE_CD || LOG from APP_LOG_TRX"), "LTline\r\n");
}

TEST_F(QueriesTest, AStudyActionIsUsedOnceItHasARow)
{
    const auto status = [this] {
        return textOf(resultOf([](const QueryCallback &callback) {
            CommonQuery::selectActionUseStatus(callback, "5", "9");
        }).rowset.value(0));
    };
    EXPECT_EQ(status(), "code=WN use_action_cd=X action_data=- rawid=0");
    resultOf([](const QueryCallback &callback) { CommonQuery::insertUseAction(callback, "5", "9", "one", "WN"); });
    const QString rawid = resultOf([](const QueryCallback &callback) {
        CommonQuery::selectActionUse(callback, "5", "9", "WN");
    }).text("rawid");
    resultOf([&](const QueryCallback &callback) { CommonQuery::updateUseAction(callback, "two", rawid.toInt()); });
    EXPECT_EQ(status(), "code=WN use_action_cd=O action_data=two rawid=" + rawid);
}
