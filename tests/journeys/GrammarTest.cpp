#include "foundation/AppDirInfoExtend.h"
#include "journeys/Screen.h"
#include "pages/grammarquiz/GrammarQuizPage.h"

#include <QFile>

#include <gtest/gtest.h>

using grammarquiz::GrammarQuizPage;

namespace
{

const Screen::Call Homework{.contents = "9000", .homework = "9004"};

/// Answers the questions of the page, by marks "O" and "X". Each has its floor of the building.
void answer(Screen &screen, const QString &marks)
{
    for (const QChar mark : marks) {
        GrammarQuizPage &page = screen.page<GrammarQuizPage>();
        if (page.question() && page.question()->isAnswered())
            ASSERT_TRUE(screen.press("btnNextQuestion"));
        ASSERT_TRUE(screen.waitFor([&] { return page.question() && !page.building()->isRebuilding(); }));
        const KXQuiz &quiz = page.question()->quiz();
        if (page.question()->isTyped())
            page.question()->check(mark == 'O' ? quiz.answerText : "be");
        else
            page.question()->choose(mark == 'O' ? quiz.answerIndex : (quiz.answerIndex + 1) % quiz.choiceCount());
        EXPECT_TRUE(page.building()->blocks().at(quiz.quizIndex).contains(mark == 'O' ? "correct" : "wrong"));
    }
}

/// After the last result.
void handIn(Screen &screen)
{
    ASSERT_TRUE(screen.press("btnStudyEnd"));
    ASSERT_TRUE(screen.leaveBy("btn_EndStudy"));
}

struct OnServer {
    QString progressAndMark;
    int points; ///< with the bonus
    QString marks; ///< of the first answers
    QString right; ///< in the tutor's report, which also has the answers of an earlier run
    QString lastAnswer;
};

void expectOnServer(Screen &screen, const QString &homework, const OnServer &expected)
{
    const auto value = [&](const QString &sql) { return screen.academy.value(sql, {homework}); };
    EXPECT_EQ(
        value("select PROGRESS || ' ' || QUIZ_MARK from USER_HOMEWORK_TRX where RAWID = ?"), expected.progressAndMark);
    EXPECT_EQ(
        value("select TOTAL_POINT from USER_POINT_TRX where HOMEWORK_RAWID = ?"), QString::number(expected.points));
    EXPECT_EQ(screen.academy.value("select LC_ANSWER from USER_STUDY_TRX"), expected.marks);
    EXPECT_EQ(screen.academy.value("select GRAMMA_ANSWER_CNT || ' of ' || GRAMMA_ITEM_CNT from USER_QUIZ_RPT_TRX"),
        expected.right);
    const QString report = screen.academy.value("select QUIZE_BODY from USER_QUIZ_RPT_TRX");
    EXPECT_EQ(report.count("문제 : "), expected.marks.count('.')) << qPrintable(report);
    EXPECT_TRUE(report.endsWith(expected.lastAnswer)) << qPrintable(report);
}

} // namespace

TEST(Grammar, AHomeworkIsHandedInWhenEveryAnswerIsRight)
{
    Screen screen;
    screen.study(Homework);
    ASSERT_TRUE(screen.press("btnConfirm"));
    ASSERT_TRUE(screen.press("btnQuestion"));
    answer(screen, "OX");
    ASSERT_TRUE(screen.leaveBy("ibeClose"));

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

    // three first answers for 10 points, one for 5 when solved again, and the bonus
    expectOnServer(screen, "9004",
        {"100 60", 3 * 10 + 5 + 150, "1. O  2. X  3. O  4. O  5. X  ", "3 of 5",
            "It ____ raining cats and dogs.\n정답 : is\n학생 : be\n\n"});
}

TEST(Grammar, AHomeworkOfTheMiddleLevelHasEveryKindOfQuestion)
{
    Screen screen;
    screen.study({.user = "haeun", .contents = "30000", .homework = "9013", .level = "MID"});
    ASSERT_TRUE(screen.press("btnConfirm"));
    ASSERT_TRUE(screen.press("btnQuestion"));
    answer(screen, "OOOOOOOOX");
    ASSERT_TRUE(screen.press("btnResult"));
    ASSERT_TRUE(screen.press("btnResolove"));
    ASSERT_TRUE(screen.press("btnConfirm"));
    answer(screen, "O");
    ASSERT_TRUE(screen.press("btnResult"));
    handIn(screen);
    expectOnServer(screen, "9013",
        {"100 89", 8 * 10 + 5 + 150, "1. O  2. O  3. O  4. O  5. O  6. O  7. O  8. O  9. X  ", "8 of 9",
            "The books ____ heavy.\n정답 : are\n학생 : be\n\n"});
}

TEST(Grammar, WhoLeavesWithHisLastAnswerStillSolvesTheWrongOnesAgain)
{
    Screen screen;
    screen.study(Homework);
    ASSERT_TRUE(screen.press("btnConfirm"));
    ASSERT_TRUE(screen.press("btnQuestion"));
    answer(screen, "OOOOX");
    ASSERT_TRUE(screen.leaveBy("ibeClose"));
    EXPECT_EQ(screen.academy.value("select PROGRESS from USER_HOMEWORK_TRX where RAWID = 9004"), "50");

    screen.study(Homework);
    ASSERT_TRUE(screen.press("btnConfirm"));
    answer(screen, "O");
    ASSERT_TRUE(screen.press("btnResult"));
    handIn(screen);
    EXPECT_EQ(screen.academy.value("select PROGRESS from USER_HOMEWORK_TRX where RAWID = 9004"), "100");
}
