#include "pages/quiz/MiddleLevelReadingQuizDataManager.h"

#include "pages/quiz/QuizContents.h"

#include <QSet>

#include <gtest/gtest.h>

using namespace quiz;
using Questions = MiddleLevelReadingQuizDataManager;

TEST(QuizQuestions, AreAsManyAsTheContentsHas)
{
    struct Case {
        int words, lines;
        std::array<int, 4> counts;
        int selfStudy, homework; ///< the most points
    };
    for (const Case &expected : {Case{10, 8, {8, 6, 6, 5}, 41, 290}, {8, 5, {8, 5, 5, 5}, 38, 265},
             {2, 3, {2, 3, 3, 3}, 20, 145}, {3, 6, {8, 6, 6, 5}, 41, 290}, {0, 8, {0, 6, 6, 5}, 33, 250},
             {3, 0, {3, 0, 0, 0}, 3, 15}, {0, 0, {0, 0, 0, 0}, 0, 0}}) {
        SCOPED_TRACE(testing::Message() << expected.words << " words, " << expected.lines << " lines");
        const auto of = [&expected](bool isHomework) {
            return Questions(quizWords(expected.words), quizLines(expected.lines), true, isHomework);
        };
        EXPECT_EQ(of(false).counts(), expected.counts);
        EXPECT_EQ(of(false).maxKXPoint(), expected.selfStudy);
        EXPECT_EQ(of(true).maxKXPoint(), expected.homework);
    }
    // words alone
    EXPECT_EQ(Questions(quizWords(5), quizLines(8), false, true).counts(), (std::array<int, 4>{20, 0, 0, 0}));
    EXPECT_EQ(Questions(quizWords(5), {}, false, true).points(0, false), 0);
    EXPECT_EQ(Questions({}, {}, false, true).counts(), (std::array<int, 4>{}));
}

TEST(QuizQuestions, LeaveOutWhatCannotBeAsked)
{
    KXTextList lines = quizLines(6);
    lines += {quizLine("Not translated.", ""), quizLine("- ... -"), lines.first()};
    const Questions questions({{"cloud", "구름", {}, {}}, {"storm", "", {}, {}}}, lines, true, false);
    for (const WordEntity &word : questions.step1QuizData())
        EXPECT_EQ(word.englishWord, "cloud");
    QSet<QString> asked;
    for (const auto &question : questions.step3QuizData()) {
        asked.insert(question.correctAnswer);
        EXPECT_EQ(QSet<QString>(question.quizExampleList.begin(), question.quizExampleList.end()).size(), 4);
        EXPECT_TRUE(question.quizExampleList.contains(question.correctAnswer));
    }
    EXPECT_EQ(asked.size(), 6);
    EXPECT_EQ(lines.size(), 9) << "the contents keeps its lines";
}

TEST(QuizQuestions, OfferNothingThatIsRightAsWell)
{
    const KXTextList lines =
        quizLines(3) + KXTextList{quizLine("Thanks.", "고마워."), quizLine("Thank you.", "고마워!")};
    const Questions questions({}, lines, true, false);
    int thanks = 0;
    for (const auto &question : questions.step3QuizData()) {
        if (!question.correctAnswer.startsWith("Thank"))
            continue;
        ++thanks;
        EXPECT_EQ(question.quizExampleList.filter("Thank").size(), 1);
    }
    EXPECT_EQ(thanks, 2);
}

TEST(QuizQuestions, BlankAWordWithoutItsMarks)
{
    struct Case {
        QString text, blanked, word, offered;
    };
    for (const Case &expected : {Case{"(hello).", "(____).", "hello", "hello"}, {"don't", "____", "don't", "don't"},
             {"day.\"", "____.\"", "day", "day"}, {"1995,", "____,", "1995", "99"}, {"I", "____", "I", "I"}}) {
        const MarkedWord word(expected.text);
        EXPECT_EQ(word.with("____"), expected.blanked);
        EXPECT_EQ(word.word, expected.word);
        EXPECT_EQ(offeredWord(expected.text), expected.offered);
    }
    const Questions questions({}, quizLines(8), true, false);
    for (const auto &question : questions.step2QuizData()) {
        const QString sentence = QString(question.quizBlankScript).replace("____", question.correctAnswer);
        EXPECT_EQ(sentence, "The old cat sleeps near a " + question.quizScript + '.');
        EXPECT_EQ(question.quizExampleList.count(question.correctAnswer), 1);
        EXPECT_EQ(question.quizExampleList.size(), 4);
    }
}

TEST(QuizQuestions, BlankUpToEightWordsOfASentence)
{
    struct Case {
        QString text;
        int blanks;
    };
    for (const Case &expected : {Case{"Go!", 1}, {"I like it.", 1}, {"Tom - and Ann - like it & us.", 4},
             {"one two three four five six seven eight nine ten eleven twelve thirteen fourteen fifteen sixteen", 8}}) {
        const Questions questions({}, {quizLine(expected.text)}, true, false);
        const quizStep4DataEntity &question = questions.step4QuizData().first();
        EXPECT_EQ(std::ranges::count_if(question.words, &quizStep4DataEntity::Word::isBlank), expected.blanks)
            << qPrintable(expected.text);
        EXPECT_EQ(question.wrongAnswer.isEmpty(), expected.blanks == 8 || expected.text == "Go!");
        for (const auto &word : question.words)
            EXPECT_FALSE(word.isBlank && (word.word == "-" || word.word == "&"));
    }
}
