#include "study/SpellingQuestion.h"

#include "foundation/Chance.h"

#include <gtest/gtest.h>

namespace
{

QString lettersOf(const SpellingQuestion &question)
{
    QString letters;
    for (const SpellingLetter *letter : question.letters())
        letters += letter->letter;
    return letters;
}

SpellingLetter *find(const SpellingQuestion &question, QChar letter)
{
    for (SpellingLetter *shown : question.letters()) {
        if (shown->letter == letter && !shown->isUsed())
            return shown;
    }
    return nullptr;
}

} // namespace

TEST(SpellingQuestion, EveryWordCanBeSolvedByItsLetters)
{
    for (quint32 seed = 0; seed < 50; ++seed) {
        Chance::seed(seed);
        for (const auto &[word, blanks] :
            {std::pair("cat", 1), {"bird", 3}, {"apple", 3}, {"look at", 3}, {"a b", 1}, {"T-shirt", 3}}) {
            SpellingQuestion question({.blanksOfLong = 3, .lettersOfLong = 6});
            int complete = 0;
            QObject::connect(&question, &SpellingQuestion::AllCorrectComplete, [&] { ++complete; });
            question.ask(word);
            EXPECT_EQ(question.question().count('_'), blanks) << word;
            while (!question.isComplete()) {
                const QChar next = QString(word).at(question.question().indexOf('_'));
                SpellingLetter *letter = find(question, next);
                ASSERT_TRUE(letter) << qPrintable(lettersOf(question));
                question.choose(letter);
            }
            EXPECT_EQ(question.question(), word);
            EXPECT_EQ(complete, 1);
        }
    }
}

TEST(SpellingQuestion, AWrongLetterFillsNothingAndTheRightOneMovesAway)
{
    Chance::seed(7);
    SpellingQuestion question({.blanksOfLong = 3, .lettersOfLong = 6, .usesWrongLetters = true});
    int wrong = 0;
    QObject::connect(&question, &SpellingQuestion::WrongAnswerComplete, [&] { ++wrong; });
    question.ask("word");
    const QString shown = question.question();
    question.type("\b"); // no character
    question.type("");
    EXPECT_EQ(wrong, 0);
    question.setAnswerable(false);
    question.type("W");
    question.choose(question.letters().first());
    EXPECT_EQ(wrong, 0);
    EXPECT_EQ(question.question(), shown);
    question.setAnswerable(true);
    question.type("W");
    EXPECT_EQ(wrong, 1);
    EXPECT_EQ(question.question(), shown);

    for (int i = 0; i < 30; ++i) {
        SpellingLetter *pressed = question.letters().at(i % 6);
        const QChar next = QString("word").at(question.question().indexOf('_'));
        if (pressed->letter == next)
            continue;
        question.choose(pressed);
        question.deal();
        EXPECT_NE(question.letters().at(i % 6)->letter, next);
        question.ask("word");
        EXPECT_NE(question.letters().at(i % 6)->letter, QString("word").at(question.question().indexOf('_')));
    }
}
