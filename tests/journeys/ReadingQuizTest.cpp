/*
 * Takes the middle level's reading quiz up to its report and checks that the mark and the right
 * answers reach the homework and the quiz report row. giveHomework has to change the homework
 * before the study starts. typeWords passes the word step, takeTest goes on through choices and
 * ordering to the report, and expectOnServer compares once the study is left. The other tests
 * leave half-way, or start again while the report still stands.
 */
#include "journeys/Screen.h"
#include "pages/quiz/MiddleLevelReadingQuizStep1Page.h"
#include "pages/quiz/MiddleLevelReadingQuizStep2Page.h"
#include "pages/quiz/MiddleLevelReadingQuizStep4Page.h"
#include "pages/quiz/ReadingQuizPage.h"
#include "popups/LastPress.h"

#include <gtest/gtest.h>

using namespace quiz;

namespace
{

const Screen::Call Homework{.user = "haeun", .contents = "3000", .homework = "9011", .level = "MID", .machine = "PC"};

/// Just the quiz, as a test.
void giveHomework(Screen &screen)
{
    screen.academy.change("update USER_HOMEWORK_TRX set OPT_HOMEWORK = '<HOMEWORK><FLOW SMODE=\"Normal\">"
                          "<LOGICALSTEP USE_YN=\"Y\"><PHYSICALSTEP USE_YN=\"Y\" STEPCD=\"QUIZ\"><OPTIONS>"
                          "<OPTION id=\"quiz_type\" value=\"test\"/></OPTIONS></PHYSICALSTEP></LOGICALSTEP>"
                          "</FLOW></HOMEWORK>' where RAWID = 9011");
}

// Waits until the quiz shows a step of this type; the lambda stores the pointer and tests it in
// one go. The result is null if no such step comes in time.
template <class Step> Step *stepOf(Screen &screen)
{
    Step *step = nullptr;
    screen.waitFor([&] { return step = dynamic_cast<Step *>(screen.page<ReadingQuizPage>().step()); });
    return step;
}

void typeWords(Screen &screen)
{
    ASSERT_TRUE(screen.press("btnConfirm"));
    auto *words = stepOf<MiddleLevelReadingQuizStep1Page>(screen);
    ASSERT_TRUE(screen.waitFor([&] { return screen.sees("answer0"); }));
    // The word is taken from the question itself, so these answers are right in whatever order the
    // questions come.
    for (const WordQuestion *question : words->questions()) {
        screen.type(question->englishWord());
        screen.key(Qt::Key_Return);
    }
    ASSERT_TRUE(screen.press("btnConfirmAnswer"));
    ASSERT_TRUE(screen.press("btnNext"));
}

/// To the mark, by keys alone wherever there are some.
void takeTest(Screen &screen)
{
    typeWords(screen);
    const ReadingQuizPage &page = screen.page<ReadingQuizPage>();
    // The cast gives null as soon as the quiz has moved on to a step of another type, which ends
    // the loop.
    while (const auto *choice = dynamic_cast<MiddleLevelReadingQuizStep2Page *>(page.step())) {
        screen.clock.advance(LastPress::QuickPressMs); // he reads the question
        screen.key(Qt::Key_2);
        // The next question has come when the step is another object, or when the same object has
        // nothing chosen again; chosen() is negative until an answer is picked.
        ASSERT_TRUE(screen.waitFor([&] { return page.step() != choice || choice->chosen() < 0; }));
    }
    auto *order = stepOf<MiddleLevelReadingQuizStep4Page>(screen);
    screen.clock.advance(LastPress::QuickPressMs);
    while (!order->isOver()) {
        // Goes through the digit keys without looking at the sentence. The answer need not be
        // right, since the server is compared with the report and not with a fixed mark.
        for (int key = Qt::Key_1; key <= Qt::Key_9; ++key)
            screen.key(Qt::Key(key));
        ASSERT_TRUE(screen.press("btnConfirmAnswer"));
        ASSERT_TRUE(screen.press("btnNext"));
    }
    ASSERT_TRUE(screen.waitFor([&] { return page.report(); }));
}

/// What the report on the screen says must stand in the homework and in the tutor's row.
void expectOnServer(Screen &screen, int mark, int right)
{
    EXPECT_EQ(screen.academy.value("select PROGRESS || ' ' || QUIZ_MARK from USER_HOMEWORK_TRX where RAWID = 9011"),
        "100 " + QString::number(mark));
    EXPECT_EQ(screen.academy.value(
                  "select (VOCA_ITEM_CNT + READING_ITEM_CNT) || ' ' || (VOCA_ANSWER_CNT + READING_ANSWER_CNT)"
                  " from USER_QUIZ_RPT_TRX"),
        "25 " + QString::number(right));
    EXPECT_EQ(screen.academy.value("select QUIZE_BODY from USER_QUIZ_RPT_TRX").count("문제 : "), 25);
}

int rightRows(const QuizReportPage &report)
{
    const QVariantList rows = report.rows();
    return int(std::ranges::count_if(rows, [](const QVariant &row) { return row.toMap().value("isRight").toBool(); }));
}

} // namespace

TEST(ReadingQuiz, AHomeworkIsHandedInWithTheMarkOfItsReport)
{
    Screen screen;
    giveHomework(screen);
    screen.study(Homework);
    takeTest(screen);
    const QuizReportPage &report = *screen.page<ReadingQuizPage>().report();
    const int mark = report.score();
    const int right = rightRows(report);
    // Each of the 25 questions is worth 4 points, so 10 right answers make a mark of 40.
    EXPECT_EQ(mark, right * 4);
    // The typed words are right by construction, which gives a lower bound however the choices and
    // the ordering turn out.
    EXPECT_GE(right, 8);
    EXPECT_FALSE(report.className().isEmpty() || report.className() == "-");
    EXPECT_EQ(report.unitName(), "The Thief with Three Hearts");
    ASSERT_TRUE(screen.press("btnFinish"));
    ASSERT_TRUE(screen.leaveBy("btn_EndStudy"));
    expectOnServer(screen, mark, right);
}

TEST(ReadingQuiz, LeftHalfWayItBeginsAnew)
{
    Screen screen;
    giveHomework(screen);
    screen.study(Homework);
    typeWords(screen);
    const auto *choice = stepOf<MiddleLevelReadingQuizStep2Page>(screen);
    ASSERT_TRUE(screen.press("ibeQuestion"));
    screen.key(Qt::Key_1);
    EXPECT_LT(choice->chosen(), 0) << "the side window has the keys";
    // The second press closes the side window. The same key now reaches the quiz and picks the
    // first answer, index 0.
    ASSERT_TRUE(screen.press("ibeQuestion"));
    screen.key(Qt::Key_1);
    EXPECT_EQ(choice->chosen(), 0);
    ASSERT_TRUE(screen.leaveBy("ibeClose"));
    EXPECT_EQ(screen.academy.value("select PROGRESS from USER_HOMEWORK_TRX where RAWID = 9011"), "0");
    screen.study(Homework);
    // The words answered before leaving are not taken over: the progress stayed at 0 and the new
    // history holds no question.
    EXPECT_EQ(screen.page<ReadingQuizPage>().learningStepHistory()->stepQuestions().size(), 0);
}

TEST(ReadingQuiz, AMarkOnTheScreenSurvivesAKill)
{
    Screen screen;
    giveHomework(screen);
    screen.study(Homework);
    takeTest(screen);
    // Both numbers are read before the second start, because the report belongs to the page of the
    // first.
    const int mark = screen.page<ReadingQuizPage>().report()->score();
    const int right = rightRows(*screen.page<ReadingQuizPage>().report());
    screen.start(Homework); // nobody has ended the other
    ASSERT_TRUE(screen.press("btnStart"));
    // No question is answered after the second start, so what the server gets can only come from
    // the first run.
    ASSERT_TRUE(screen.leaveBy("btn_EndStudy"));
    expectOnServer(screen, mark, right);
}
