#include "content/KXStudyUnit.h"

#include "content/CurrentStudy.h"
#include "globals/AppGlobalInfos.h"
#include "link/SQLExecutor.h"
#include "support/MovedClock.h"
#include "support/ScriptedServer.h"
#include "support/TestAcademy.h"

#include <gtest/gtest.h>

namespace
{

struct Homework : ILearningManager, CurrentStudy {
    LCStudyCodeEnum lcStudyCode() const override { return LCStudyCodeEnum::ZD; }
};

/// The event that ends loading.
QString load(KXStudyUnit &unit, const char *contentsId)
{
    QStringList events;
    QObject owner;
    for (const auto &type : {KXStudyUnit::SCRIPT_SETTING_COMPLETED, KXStudyUnit::SCRIPT_SETTING_FAILED})
        unit.listen(type, &owner, [&](Event &event) { events.append(event.type); });
    unit.getStudyUnit(contentsId);
    waitUntil([&] { return !events.isEmpty(); });
    return events.join(',');
}

/// Contents 5 with the scripts 11, 12 and 13, which have one, two and no quizzes.
void addScripts(TestAcademy &academy)
{
    for (const int script : {11, 12, 13}) {
        academy.change("insert into CT_SCRIPT_LINK_MST values (5, ?, 'N')", {script});
        academy.change("insert into CT_SCRIPT_MST (RAWID, COMPANY_CD, BOOK_CD, CHAPTER_CD, TEXT_EN, TEXT_KR, TEXT_TIME)"
                       " values (?, 'AC', 'B1', '3', ?, ?, ?)",
            {script, "Tom runs.\r\nAnn too.\r\nhush\r\n@==\r\nWho?\r\n#==\r\nTom\r\nAnn", "톰",
                "0,1\r\n1,2\r\n\r\n\r\n2,3"});
    }
    const std::pair<int, int> quizzes[]{{12, 2}, {12, 1}, {11, 1}};
    for (const auto &[script, number] : quizzes) {
        academy.change("insert into CT_QUIZ_MST (RAWID, CT_SCRIPT_RAWID, QUIZ_NUM, QUIZ_TYPE, ANSWER, PIC_TYPE)"
                       " values (?, ?, ?, 'O', 'Ann', 'E1')",
            {script * 10 + number, script, number});
    }
}

} // namespace

TEST(KXStudyUnit, LoadsTheScriptsWithTheirQuizzesAndFiles)
{
    TestAcademy academy;
    addScripts(academy);
    KXStudyUnit unit;
    ASSERT_EQ(load(unit, "5"), "scriptSettingCompleted");
    ASSERT_EQ(unit.scriptCount(), 3);
    EXPECT_EQ(unit.currentScriptIndex, 0);
    EXPECT_EQ(unit.quizCount(), 3);
    const auto &second = *unit.scriptList().at(1);
    EXPECT_EQ(second.kxTextList.last()->scriptIndex, 1);
    EXPECT_EQ(second.quizList.first()->quizRawid, "121");
    EXPECT_EQ(second.quizList.first()->quizIndex, 1);
    EXPECT_EQ(second.quizList.first()->question, "Who?\r\n");
    EXPECT_EQ(second.quizList.last()->scriptQuizindex, 1);
    EXPECT_EQ(unit.mp3OneList().size(), 1);
    EXPECT_EQ(unit.mp3OtherList().size(), 2);
    EXPECT_EQ(unit.quizDownloadList().size(), 3);

    KXStudyUnit empty;
    EXPECT_EQ(load(empty, "6"), "scriptSettingCompleted");
    EXPECT_EQ(empty.currentScriptIndex, -1);
}

TEST(KXStudyUnit, EndsLoadingWithAFailureWhenAReplyOrAScriptIsDamaged)
{
    {
        TestAcademy academy;
        addScripts(academy);
        academy.change("update CT_SCRIPT_MST set TEXT_EN = 'PFNDUklQVD4=', TEXT_KR = null where RAWID = 12");
        KXStudyUnit unit;
        EXPECT_EQ(load(unit, "5"), "scriptSettingFailed");
    }
    for (int answered = 0; answered < 3; ++answered) {
        int requests = 0;
        ScriptedServer server([&](QTcpSocket &socket, const KXMessage &) {
            KXMessage reply("select");
            reply.put("rowset", QVariantList());
            if (requests++ < answered)
                socket.write(reply.getBytes());
            else
                socket.close();
        });
        SQLExecutor::getInstance().setServerInfo({"127.0.0.1", server.serverPort()});
        KXStudyUnit unit;
        EXPECT_EQ(load(unit, "5"), "scriptSettingFailed") << answered;
    }
}

TEST(KXStudyUnit, FindsTheScriptsThatAreNotAnsweredRight)
{
    TestAcademy academy;
    addScripts(academy);
    KXStudyUnit unit;
    load(unit, "5");
    EXPECT_EQ(unit.getWrongQuizCount(), 2) << "one has no examples, so nobody can answer it";
    unit.scriptList().at(1)->quizList.last()->exampleList = QStringList{"Tom", "Ann"};
    EXPECT_EQ(unit.getWrongQuizCount(), 3);
    EXPECT_EQ(unit.getNextScriptIndex(true), 1);
    EXPECT_EQ(unit.getPreviousScriptIndex(), 0);

    unit.scriptList().at(0)->quizList.first()->correct = "T";
    unit.scriptList().at(1)->quizList.first()->correct = "F";
    unit.scriptList().at(1)->quizList.last()->correct = "T";
    EXPECT_EQ(unit.getWrongQuizCount(), 1);
    EXPECT_FALSE(unit.checkQuizAllCorrectAnswer());
    EXPECT_EQ(unit.getFirstScriptIndex(), 0);
    AppGlobalInfos::getInstance().setLearningManager(std::make_unique<Homework>());
    EXPECT_EQ(unit.getFirstScriptIndex(), 1);

    using enum LCStudyCodeEnum;
    EXPECT_EQ(unit.kxTextAllCount(true, FD), 6);
    EXPECT_EQ(unit.kxTextAllCount(true, ZD), 2);
    EXPECT_EQ(unit.kxTextAllCount(false, FD), 9);
    EXPECT_EQ(unit.kxTextAllCount(false, FD, 0), 3);
    EXPECT_EQ(unit.lastScriptIndex, 1);

    unit.currentScriptIndex = 2;
    EXPECT_EQ(unit.getNextScriptIndex(), 2);
    EXPECT_EQ(unit.getPreviousScriptIndex(true), 1);
    unit.scriptList().at(1)->quizList.first()->correct = "T";
    EXPECT_EQ(unit.getPreviousScriptIndex(true), 2);
    EXPECT_TRUE(unit.checkQuizAllCorrectAnswer());
    unit.userAnswerClear();
    EXPECT_EQ(unit.getWrongQuizCount(), 3);

    EXPECT_FALSE(unit.isClear());
    unit.arrGrammarFinalResult = {"O", "X"};
    EXPECT_FALSE(unit.isClear());
    unit.arrGrammarFinalResult = {"O", "O"};
    EXPECT_TRUE(unit.isClear());
}
