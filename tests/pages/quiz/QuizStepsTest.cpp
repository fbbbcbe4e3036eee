#include "pages/quiz/MiddleLevelReadingQuizStep1Page.h"
#include "pages/quiz/MiddleLevelReadingQuizStep2Page.h"
#include "pages/quiz/MiddleLevelReadingQuizStep4Page.h"

#include "pages/quiz/QuizContents.h"
#include "study/PageTest.h"

using namespace quiz;

namespace
{

struct QuizSteps : PageTest {
    void listen(const QuizStep &step)
    {
        QObject::connect(&step, &QuizStep::answered, [this](const QuizAnswer &answer) {
            answers.append(QString::number(answer.number) + (answer.isRight ? " O " : " X ") + answer.correctAnswer
                + '/' + answer.userAnswer);
        });
    }
    /// Puts the words into the blanks, each once.
    static void fill(MiddleLevelReadingQuizStep4Page &order, const QStringList &words)
    {
        for (const QString &word : words)
            order.pick(int(order.buttons().indexOf(word)));
    }

    QStringList answers;
};

const QList<WordEntity> Furniture{{"sofa", "소파", {}, {}}, {"big lamp", "큰 등", {}, {}}, {"naïve", "순진한", {}, {}},
    {"couch", "소파", {}, {}}, {"“o’clock” ", "시", {}, {}}};

} // namespace

TEST_F(QuizSteps, TypedWordsAreJudgedOneByOneWhenAllAreThere)
{
    MiddleLevelReadingQuizStep1Page words(Furniture, Furniture, true);
    listen(words);
    QList<int> rows;
    QObject::connect(&words, &MiddleLevelReadingQuizStep1Page::rowWanted, [&rows](int row) { rows.append(row); });
    const auto &questions = words.questions();
    questions.at(0)->setAnswer(" couch ");
    questions.at(1)->setAnswer("Big lamp");
    questions.at(3)->setAnswer("chair ");
    questions.at(4)->setAnswer("\"o'clock\"");
    words.checkAnswer();
    EXPECT_EQ(notice(), "모든 문제를 풀어야 정답확인이 가능합니다.");
    EXPECT_EQ(rows, QList<int>{2});
    questions.at(2)->setAnswer("naïve");
    words.checkAnswer();
    words.checkAnswer();
    words.next();
    EXPECT_EQ(answers, QStringList{"1 O sofa/ couch "}) << "another word with the same meaning";
    clock.advance(4999);
    EXPECT_EQ(answers.mid(1),
        (QStringList{"2 X big lamp/Big lamp", "3 O naïve/naïve", "4 X couch/chair", "5 O “o’clock” /\"o'clock\""}));
    words.next();
    EXPECT_FALSE(words.isOver());
    clock.advance(1);
    words.next();
    EXPECT_TRUE(words.isOver());

    const auto takes = [&words](
                           const QString &text) { return words.letters().match(text).capturedLength() == text.size(); };
    EXPECT_TRUE(takes("\"o'clock\" e-mail Mr. ï"));
    EXPECT_FALSE(takes("소파"));
    EXPECT_FALSE(takes("a]"));
}

TEST_F(QuizSteps, OnTabletsWordsAreChosenAmongOthers)
{
    const QList<WordEntity> words = quizWords(8);
    MiddleLevelReadingQuizStep1Page step(words, words, false);
    listen(step);
    for (WordQuestion *question : step.questions()) {
        EXPECT_EQ(QSet<QString>(question->options().begin(), question->options().end()).size(), 4);
        ASSERT_TRUE(question->options().contains(question->englishWord()));
        step.choose(question, "wordb");
    }
    step.choose(step.questions().first(), "worda");
    step.checkAnswer();
    clock.advance(2000);
    step.choose(step.questions().first(), "wordc"); // judged already
    EXPECT_EQ(step.questions().first()->answer(), "worda");
    EXPECT_EQ(answers, (QStringList{"1 O worda/worda", "2 O wordb/wordb", "3 X wordc/wordb"}));

    EXPECT_EQ(MiddleLevelReadingQuizStep1Page(quizWords(2), {}, false).questions().first()->options().size(), 2);
}

TEST_F(QuizSteps, OnlyTheFirstChoiceOfAnExampleCounts)
{
    MiddleLevelReadingQuizStep2Page words(
        {{"고양이", "A ____ sleeps.", "cat", {"dog", "cat", "cow"}}, {"개", "A ____ barks.", "dog", {"dog", "cat"}}},
        9);
    listen(words);
    words.choose(3); // there are three
    EXPECT_EQ(words.chosen(), -1);
    words.choose(2);
    words.choose(1);
    EXPECT_EQ(words.solution(), 1);
    clock.advance(1999);
    words.choose(0);
    EXPECT_EQ(words.script(), "9. 고양이");
    clock.advance(1);
    EXPECT_EQ(words.script(), "10. 개");
    EXPECT_EQ(words.mark(), "");
    words.choose(0);
    EXPECT_EQ(words.mark(), "O");
    EXPECT_EQ(answers, (QStringList{"9 X cat/cow", "10 O dog/dog"}));
    EXPECT_FALSE(words.isOver());
    clock.advance(2000);
    EXPECT_TRUE(words.isOver());
}

TEST_F(QuizSteps, WordsFillTheBlanksOfASentenceInTheirOrder)
{
    using Word = quizStep4DataEntity::Word;
    quizStep4DataEntity question{"그날", "He said - \"the cat & the dog.\"", {}, "cow"};
    for (const QString &text : question.textEN.split(' ')) {
        question.words.append(Word(text));
        question.words.last().isBlank = text.contains("the") || text.contains("dog");
        question.words.last().isLoneMark = text == "-";
    }
    MiddleLevelReadingQuizStep4Page order({question, question}, 21);
    listen(order);
    EXPECT_EQ(order.buttons().size(), 4);
    fill(order, {"the", "cow"});
    EXPECT_EQ(order.fills(), (QStringList{"\"the", "cow"}));
    order.compareQuizResult();
    order.decisionNextProcess();
    EXPECT_EQ(answers, QStringList()) << "a blank is open";
    order.reTryCurrentQuiz();
    EXPECT_EQ(order.fills(), QStringList());
    EXPECT_FALSE(order.buttons().contains(""));

    fill(order, {"the", "dog", "cow"});
    EXPECT_TRUE(order.isFilled());
    fill(order, {"the"});
    order.compareQuizResult();
    order.reTryCurrentQuiz();
    EXPECT_FALSE(order.isWrong(0));
    EXPECT_TRUE(order.isWrong(1) && order.isWrong(2));
    EXPECT_EQ(order.solutionWords(), (QStringList{"\"the", "the", "dog.\""}));
    order.decisionNextProcess();
    EXPECT_EQ(order.script(), "22. 그날");
    fill(order, {"the", "the", "dog"});
    order.compareQuizResult();
    EXPECT_EQ(answers,
        (QStringList{"21 X He said - \"the cat & the dog.\"/He said \"the cat & dog cow.\"",
            "22 O He said - \"the cat & the dog.\"/He said \"the cat & the dog.\""}));
    order.decisionNextProcess();
    EXPECT_TRUE(order.isOver());
}
