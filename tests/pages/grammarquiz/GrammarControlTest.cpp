/*
 * Drives a single grammar question through its view, by keys and clicks, and checks the mark, the
 * texts that follow and the layout. An answer is judged at once, while the explanation appears a
 * second later. Each case builds its own question and window, so no answer carries over to the
 * next.
 */
#include "pages/grammarquiz/GrammarControl.h"

#include "foundation/Const.h"
#include "popups/Shown.h"
#include "support/MovedClock.h"
#include "support/Pictures.h"

#include <QClipboard>
#include <QGuiApplication>
#include <QTemporaryDir>

#include <gtest/gtest.h>

using grammarquiz::GrammarControl;

namespace
{

// The row makes it a typed question and holds what is accepted, one answer per line; question text
// and solution are set directly.
std::shared_ptr<KXQuiz> typedQuiz(const QString &answer)
{
    auto quiz = std::make_shared<KXQuiz>();
    LinkedHashMap<> row;
    row.put("quiz_type", "S");
    row.put("answer", answer);
    quiz->setQuiz(row);
    quiz->question = "I ____ a student.";
    quiz->questionSolution = "I에는 am을 써요.";
    return quiz;
}

std::shared_ptr<KXQuiz> chosenQuiz()
{
    auto quiz = std::make_shared<KXQuiz>();
    // Indexes start at 0 but the learner reads them from 1: quizIndex 7 shows as "8." and
    // answerIndex 2 as "3 , are".
    quiz->quizIndex = 7;
    quiz->question = "The two frogs ____ on a leaf.";
    quiz->exampleList = QStringList{"am", "is", "are"};
    quiz->answerIndex = 2;
    quiz->answerText = "are";
    quiz->questionSolution = "개구리가 두 마리이니 are를 써요.";
    return quiz;
}

} // namespace

TEST(GrammarControl, TakesOneAnswerAndTellsTheRightOneWhenTheLearnerMayKnowIt)
{
    MovedClock clock;
    struct Case {
        bool isHomework, isResolve;
        int choice;
        QString told;
    };
    // The right answer is told after a right choice, when solving again and outside homework. A
    // wrong choice at the first try of a homework is the case that withholds it.
    for (const Case &it : {Case{true, false, 0, ""}, {true, false, 2, "3 , are"}, {true, true, 0, "3 , are"},
             {false, false, 0, "3 , are"}}) {
        auto quiz = chosenQuiz();
        GrammarControl question(quiz, "Choose the right word.", it.isHomework, it.isResolve);
        EXPECT_EQ(question.scriptLine(), "8. Choose the right word.");
        QStringList answers;
        QObject::connect(&question, &GrammarControl::examClickEvent,
            [&](bool isRight, const QString &text) { answers.append(text + (isRight ? " O" : " X")); });
        Shown shown(
            "id: stage; property QtObject question; GrammarControlView { question: stage.question; width: 754 }",
            {{"question", QVariant::fromValue(&question)}}, "pages.grammarquiz");
        shown.item("gc")->forceActiveFocus();
        shown.key(Qt::Key_4); // there is none
        shown.key(Qt::Key(Qt::Key_1 + it.choice));
        // The key has already answered, so this press must not add a second entry to answers.
        shown.pressIn("btn82");
        EXPECT_EQ(answers, QStringList{it.choice == 2 ? "are O" : "am X"});
        EXPECT_EQ(quiz->correct, question.mark());
        clock.advance(999);
        EXPECT_EQ(question.description(), "");
        clock.advance(1);
        EXPECT_EQ(question.description(), "개구리가 두 마리이니 are를 써요.");
        EXPECT_EQ(question.correctText(), it.told);
    }
}

TEST(GrammarControl, JudgesWhatWasTyped)
{
    // The clipboard needs some content for the check to mean anything: if pasting worked, " am "
    // would land behind "is" and be judged wrong.
    QGuiApplication::clipboard()->setText("is");
    struct Case {
        QString accepted, typed;
        bool isResolve;
        QString mark;
    };
    // Blanks around an answer are dropped, but upper and lower case count. Accepted answers stand
    // on lines of their own, so "am\r\n'm" also takes 'm.
    for (const Case &it : {Case{"am", " am ", false, "O"}, {"am", "Am", false, "X"},
             {"am \r\n'm\r\n", "am", false, "O"}, {"am\r\n'm", "'m", false, "O"}, {"am", "  ", false, "X"},
             {"", "am", false, "X"}, {"", "am", true, "O"}, {"am", "", false, ""}}) {
        GrammarControl question(typedQuiz(it.accepted), "", true, it.isResolve);
        Shown shown(
            "id: stage; property QtObject question; GrammarControlView { question: stage.question; width: 754 }",
            {{"question", QVariant::fromValue(&question)}}, "pages.grammarquiz");
        shown.item("gc")->forceActiveFocus();
        shown.key(Qt::Key_V, {}, Qt::ControlModifier); // nothing is pasted into an answer
        shown.type(it.typed);
        shown.key(Qt::Key_Return);
        EXPECT_EQ(question.mark(), it.mark) << qPrintable(it.accepted + " / " + it.typed);
    }
}

TEST(GrammarControl, OnATabletTheWholeSentenceIsSeenWhileItsMissingWordIsTyped)
{
    // The setting is global, hence the reset at the end. EXPECT_LE does not leave the test when it
    // fails, so the reset is still reached.
    Const::machineEnum = MachineEnums::MOBILE;
    const QTemporaryDir folder;
    paintPicture(folder.filePath("tall.png"), "orange", {300, 500});
    constexpr int Keyboard = 400;
    for (const int lines : {1, 2, 3}) {
        const auto quiz = typedQuiz("am");
        quiz->question = QStringList(lines, "I ____ a student.").join('\n');
        quiz->picList = {folder.filePath("tall.png")};
        GrammarControl question(quiz, "", true, false);
        Shown shown(
            "id: stage; property QtObject question; GrammarControlView { question: stage.question; width: 754 }",
            {{"question", QVariant::fromValue(&question)}}, "pages.grammarquiz");
        shown.picture();
        const QQuickItem *field = shown.item("inputCorrect");
        const double bottom = field->mapToScene({0, field->height()}).y();
        // Measured as a distance, not as a position: title, tall picture and field together have
        // to fit into the height that the keyboard leaves free.
        EXPECT_LE(bottom - shown.item("lblQuizTitle")->mapToScene({}).y(), shown.root().height() - Keyboard) << lines;
    }
    Const::machineEnum = MachineEnums::PC;
}
