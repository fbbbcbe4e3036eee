#include "foundation/Const.h"
#include "globals/AppGlobalInfos.h"
#include "globals/CodeManager.h"
#include "globals/UserPointEntity.h"

#include <gtest/gtest.h>

namespace
{

LinkedHashMap<> row(const QList<std::pair<QString, QString>> &columns)
{
    LinkedHashMap<> row;
    for (const auto &[label, value] : columns)
        row.put(label, value);
    return row;
}

} // namespace

TEST(UserEntity, TheLoginRowFillsTheUserAndTheInvocationGivesHisType)
{
    UserEntity user;
    user.setData(row({{"user_rawid", "31"}, {"user_name", "민수"}, {"kx_point", "350"}, {"admin_yn", "N"},
        {"debug_yn", "Y"}, {"is_testid", "N"}}));
    user.setUserTypeCode("AT");
    EXPECT_EQ(user.userRawid, "31");
    EXPECT_EQ(user.userEName, "민수");
    EXPECT_EQ(user.kxPoint, 350);
    EXPECT_TRUE(user.isDebug && user.isOnline);
    EXPECT_FALSE(user.isAdmin || user.isTestID);
    EXPECT_EQ(user.userType, UserTypeEnum::AdminTutor);
    user.setUserTypeCode("X");
    EXPECT_EQ(user.userType, std::nullopt);
}

TEST(UserPointEntity, ARankingRowKeepsWhatItLacksUnknown)
{
    UserPointEntity point;
    point.setData(row({{"user_rawid", "31"}, {"total_point", "120.5"}, {"exception_rank_yn", "y"},
        {"complete_dt", "2026-03-01 18:20:00"}, {"name", "민수"}}));
    EXPECT_EQ(point.totalPoint, 120.5);
    EXPECT_TRUE(qIsNaN(point.kxLearningPoint));
    EXPECT_EQ(point.exceptionRankYN(), "Y");
    EXPECT_EQ(point.completeYN(), "N");
    EXPECT_EQ(point.completeDate, QDateTime(QDate(2026, 3, 1), QTime(18, 20)));
    EXPECT_EQ(point.userName, "민수");
}

TEST(VirtualClassEntity, TheFirstUserWithAnIdStays)
{
    VirtualClassEntity group;
    UserEntity user;
    user.userId = "kim";
    user.userName = "first";
    group.addUser(user);
    user.userName = "second";
    group.addUser(user);
    EXPECT_EQ(group.getUser("kim")->userName, "first");
    group.delUser("kim");
    EXPECT_FALSE(group.getUser("kim"));
}

TEST(CodeManager, NamesFollowTheLevel)
{
    CodeManager manager;
    const QString menu = CodeManager::CONTENT_MENU_CODE;
    EXPECT_EQ(manager.getCodeInfo(menu), nullptr);
    EXPECT_EQ(manager.getCodeName(menu, "MLIOR"), "MLIOR");
    manager.addCodeInfo(menu,
        {row({{"code", "MLIOR"}, {"name", "전체듣기"}, {"description", "Listen"}}),
            row({{"code", "MVCCU"}, {"name", "단어"}, {"description", ""}}),
            row({{"code", "MLIOR"}, {"name", "again"}, {"description", "again"}})});

    EXPECT_EQ(manager.getCodeName(menu, "MLIOR"), "전체듣기");
    EXPECT_EQ(manager.getCodeInfo(menu)->getName("MLIOR", true), "Listen");
    Const::levelCodeEnum = LevelCodeEnums::Middle;
    EXPECT_EQ(manager.getCodeName(menu, "MLIOR"), "Listen");
    EXPECT_EQ(manager.getCodeName(menu, "MVCCU"), "단어");
    EXPECT_EQ(manager.getCodeName(menu, "none"), "none");
}

TEST(AppGlobalInfos, AChangeIsToldOnceAndTheStreamServerIsSet)
{
    AppGlobalInfos &infos = AppGlobalInfos::getInstance();
    QStringList changes;
    QObject::connect(&infos, &AppGlobalInfos::propertyChanged, [&changes](const QString &name) { changes += name; });
    EXPECT_EQ(infos.currentUser(), nullptr);
    infos.setClassSeverInfo({"academy", 8000});
    infos.setClassSeverInfo({"academy", 8000});
    infos.setCurrentUser(std::make_unique<UserEntity>());
    EXPECT_EQ(changes, QStringList({"classSeverInfo", "currentUser"}));
    EXPECT_EQ(infos.streamSeverInfo().getServerURL(), "rtmp://127.0.0.1:1935/");
}

TEST(AppGlobalInfos, FilmsComeFromTheUsualPortOfTheirProtocol)
{
    streamServer.set("http://films/school");
    EXPECT_EQ(AppGlobalInfos::getInstance().streamSeverInfo().getServerURL(), "http://films:80/school/");
}
