#include "foundation/AppDirInfoExtend.h"
#include "journeys/Screen.h"
#include "pages/grammarquiz/GrammarQuizPage.h"

#include <QFile>

#include <gtest/gtest.h>

using grammarquiz::GrammarQuizPage;
using Way = GrammarQuizPage::Way;

namespace
{

const Screen::Call Homework{.contents = "9000", .homework = "9004"};

/// Answers the questions of the page, by marks "O" and "X".
void answer(Screen &screen, const QString &marks)
{
    for (const QChar mark : marks) {
        GrammarQuizPage &page = pageOf<GrammarQuizPage>(screen);
        if (page.way() == Way::NextQuestion)
            ASSERT_TRUE(screen.press("btnNextQuestion"));
        ASSERT_TRUE(screen.waitFor([&] { return page.question() && !page.building()->isRebuilding(); }));
        const KXQuiz &quiz = page.question()->quiz();
        if (page.question()->isTyped())
            page.question()->check(mark == 'O' ? quiz.answerText : "be");
        else
            page.question()->choose(mark == 'O' ? quiz.answerIndex : (quiz.answerIndex + 1) % 3);
        if (mark != marks.back())
            ASSERT_TRUE(screen.waitFor([&] { return page.way() != Way::None; }));
    }
}

void leave(Screen &screen)
{
    ASSERT_TRUE(screen.press("ibeClose"));
    ASSERT_TRUE(screen.press("btnOk"));
    ASSERT_TRUE(screen.waitFor([&] { return screen.hasEnded(); }));
}

/// After the last result.
void handIn(Screen &screen)
{
    ASSERT_TRUE(screen.press("btnStudyEnd"));
    ASSERT_TRUE(screen.press("btn_EndStudy"));
    ASSERT_TRUE(screen.press("btnOk"));
    ASSERT_TRUE(screen.waitFor([&] { return screen.hasEnded(); }));
}

} // namespace

TEST(Grammar, AHomeworkIsHandedInWhenEveryAnswerIsRight)
{
    Screen screen;
    screen.study(Homework);
    ASSERT_TRUE(screen.press("btnConfirm"));
    ASSERT_TRUE(screen.press("btnQuestion"));
    answer(screen, "OX");
    leave(screen);

    screen.study(Homework);
    ASSERT_TRUE(screen.press("btnConfirm"));
    ASSERT_TRUE(screen.press("btnQuestion"));
    answer(screen, "OOX");
    ASSERT_TRUE(screen.press("btnResult"));
    ASSERT_TRUE(screen.press("btnResolove"));
    ASSERT_TRUE(screen.press("btnConfirm"));
    const QString background = QString(screen.shell().pages()->background()).replace("{level}", "ELE");
    EXPECT_TRUE(QFile::exists(AppDirInfoExtend::instance().clientData() + '/' + background)) << qPrintable(background);
    answer(screen, "XO");
    ASSERT_TRUE(screen.press("btnResolove"));
    answer(screen, "O");
    ASSERT_TRUE(screen.press("btnResult"));
    handIn(screen);

    EXPECT_EQ(screen.academy.value("select PROGRESS || ' ' || QUIZ_MARK from USER_HOMEWORK_TRX where RAWID = 9004"),
        "100 60");
    // three first answers for 10 points, one for 5 when solved again, and the bonus
    EXPECT_EQ(screen.academy.value("select TOTAL_POINT from USER_POINT_TRX where HOMEWORK_RAWID = 9004"),
        QString::number(3 * 10 + 5 + 150));
    EXPECT_EQ(screen.academy.value("select LC_ANSWER from USER_STUDY_TRX"), "1. O  2. X  3. O  4. O  5. X  ");
    EXPECT_EQ(screen.academy.value(
                  "select GRAMMA_ANSWER_CNT || ' of ' || GRAMMA_ITEM_CNT || ': ' || QUIZE_BODY from USER_QUIZ_RPT_TRX"),
        "3 of 5: 문제 : I ____ the fastest in my class.\r\n정답 : am\n학생 : O\n\n"
        "문제 : Where ____ my socks?\r\n정답 : are\n학생 : O\n\n"
        "문제 : It ____ raining cats and dogs.\r\n정답 : is\n학생 : X\n\n");
}

TEST(Grammar, WhoLeavesWithHisLastAnswerStillSolvesTheWrongOnesAgain)
{
    Screen screen;
    screen.study(Homework);
    ASSERT_TRUE(screen.press("btnConfirm"));
    ASSERT_TRUE(screen.press("btnQuestion"));
    answer(screen, "OOOOX");
    leave(screen);
    EXPECT_EQ(screen.academy.value("select PROGRESS from USER_HOMEWORK_TRX where RAWID = 9004"), "50");

    screen.study(Homework);
    ASSERT_TRUE(screen.press("btnConfirm"));
    answer(screen, "O");
    ASSERT_TRUE(screen.press("btnResult"));
    handIn(screen);
    EXPECT_EQ(screen.academy.value("select PROGRESS from USER_HOMEWORK_TRX where RAWID = 9004"), "100");
}
