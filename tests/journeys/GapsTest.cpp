#include "journeys/Screen.h"
#include "pages/wordchoice/WordChoicePage.h"

#include <gtest/gtest.h>

TEST(Gaps, AHomeworkIsCompleteWithoutTheStepsThatHaveNothingToAsk)
{
    Screen screen;
    const QString steps = QByteArray("<STUDY><GROUP><INPUT CODE=\"QNA\"/></GROUP></STUDY>").toBase64();
    screen.academy.change("update CONTENTS_MST set TEXT_EN = ? where RAWID = 3000", {steps});
    screen.study({.user = "haeun", .contents = "3000", .homework = "9011", .level = "MID"});
    ASSERT_TRUE(screen.press("btnConfirm"));
    auto &words = screen.page<wordchoice::WordChoicePage>();
    ASSERT_TRUE(screen.waitFor([&] { return words.isFinished(); }));
    words.next();
    ASSERT_TRUE(screen.leaveBy("btn_EndStudy"));
    EXPECT_EQ(screen.academy.value("select PROGRESS from USER_HOMEWORK_TRX where RAWID = 9011"), "100");
}

TEST(Gaps, NothingCanBePressedOnAPageThatHasNothingToAsk)
{
    Screen screen;
    screen.academy.change("delete from CT_SCRIPT_LINK_MST");
    screen.study({.contents = "27000"});
    ASSERT_TRUE(screen.press("btnCancel")) << "no other step asks anything, either";
    EXPECT_TRUE(screen.sees("ibeClose"));
    EXPECT_FALSE(screen.sees("gContainer"));
}
