#include "pages/dictation/BlankSentence.h"
#include "pages/dictation/BonusPlan.h"
#include "pages/dictation/SelectExample.h"

#include "foundation/Chance.h"

#include <gtest/gtest.h>

using namespace dictation;

TEST(BlankSentence, BlanksAShareOfTheWordsOrTheKeyWords)
{
    struct Case {
        const char *sentence;
        int percent;
        int blanks;
    };
    for (const Case &one : {Case{"I see a cat", 20, 1}, Case{"I see a big cat", 50, 3}, Case{"Run!", 20, 1},
             Case{"I see a cat", 10, 4}, Case{"“Run home”", 100, 1}, Case{"“Run home now”", 99, 3},
             Case{"Go - now", 100, 2}, Case{"- !", 60, 0}, Case{"", 60, 0}}) {
        for (int seed = 0; seed < 20; ++seed) {
            Chance::seed(seed);
            BlankSentence sentence;
            sentence.makeBlankSentence(one.sentence, one.percent);
            EXPECT_EQ(sentence.blankWords().size(), one.blanks) << one.sentence << one.percent;
            EXPECT_FALSE(sentence.blankWords().contains("-"));
        }
    }
    BlankSentence sentence;
    sentence.makeSpecificBlank("Mom saw a red kite today", "Mom ___ a ___ ____ today");
    EXPECT_EQ(sentence.blankWords(), QStringList({"saw", "red", "kite"}));
    sentence.makeSpecificBlank("Go home", "Go ____");
    EXPECT_EQ(sentence.blankWords(), QStringList("Go")) << "too short for its key words";
    sentence.makeSpecificBlank("Go home now", "Go home now");
    EXPECT_TRUE(sentence.blankWords().isEmpty());
}

TEST(BlankSentence, JudgesAnswersForTheSelectedBlank)
{
    using enum BlankSentence::Verdict;
    BlankSentence sentence;
    sentence.makeBlankSentence("Don't wake the dog.", 100);
    EXPECT_EQ(sentence.inputAnswer("dog"), Wrong);
    EXPECT_TRUE(sentence.select(3));
    EXPECT_FALSE(sentence.select(3));
    EXPECT_EQ(sentence.inputAnswer("Dog"), Wrong);
    EXPECT_EQ(sentence.inputAnswer("dog"), Answer);
    EXPECT_EQ(sentence.selectedIndex(), 0);
    EXPECT_FALSE(sentence.select(3)) << "it is filled";
    EXPECT_EQ(sentence.inputAnswer("Don't"), Answer);
    EXPECT_EQ(sentence.inputAnswer("wake"), Answer);
    EXPECT_EQ(sentence.inputAnswer("the"), Finish);
    EXPECT_EQ(sentence.answers(), QStringList({"Don't", "wake", "the", "dog"}));
}

TEST(SelectExample, OffersTheAnswerAmongFourWordsThatDiffer)
{
    const auto linesOf = [](const QStringList &sentences) {
        QList<StudyLine> lines;
        for (const QString &sentence : sentences) {
            const auto text = std::make_shared<KXText>();
            text->setTextEN(sentence);
            lines.append({.text = text});
        }
        return lines;
    };
    for (const QStringList &sentences : {QStringList{"The dog, the DOG and \"it\" ran.", "Where is my big brown cat?"},
             QStringList{"Dog dog dog."}, QStringList{"Go!"}, QStringList{}}) {
        SelectExample examples;
        examples.setLines(linesOf(sentences));
        for (int seed = 0; seed < 200; ++seed) {
            Chance::seed(seed);
            for (const char *answer : {"dog.", "a", "extraordinarily-long"}) {
                examples.makeExample(answer);
                const int picked = seed % 4;
                examples.pick(picked);
                examples.resetExample(answer);
                ASSERT_EQ(examples.acExample().count(answer), 1);
                ASSERT_NE(examples.acExample().at(picked), answer) << "he would only press again";
                QStringList words;
                for (const QString &label : examples.labels())
                    words.append(label.toLower());
                ASSERT_EQ(words.removeDuplicates(), 0) << words.join(' ').toStdString();
                ASSERT_EQ(words.size(), 4);
            }
        }
    }
}

TEST(SelectExample, NoSignTellsWhereAWordStands)
{
    SelectExample examples;
    const auto text = std::make_shared<KXText>();
    text->setTextEN("“Wait, teacher! It’s 7:00, a well-known time?” said Zoë. Don’t (ever) run;");
    examples.setLines({{.text = text}});
    const QStringList words{
        "Wait", "teacher", "It's", "7:00", "a", "well-known", "time", "said", "Zoë", "Don't", "ever"};
    for (int seed = 0; seed < 100; ++seed) {
        Chance::seed(seed);
        for (const char *answer : {"7:00,", "Don’t", "run;"}) {
            examples.makeExample(answer);
            for (const QString &label : examples.labels())
                ASSERT_TRUE(words.contains(label) || label == "run" || !text->textEN().contains(label))
                    << qPrintable(label);
        }
    }
}

TEST(BonusPlan, GivesWhatItOwesAmongTheSentencesAhead)
{
    struct Case {
        int sentences, maximum;
    };
    for (const Case &one : {Case{0, 0}, Case{1, 20}, Case{4, 120}, Case{12, 320}, Case{16, 440}})
        EXPECT_EQ(BonusPlan::maximum(one.sentences, 20), one.maximum);
    for (int seed = 0; seed < 100; ++seed) {
        Chance::seed(seed);
        BonusPlan plan;
        plan.begin(16);
        int doubles = 0;
        int triples = 0;
        for (int sentence = 1; sentence < 16; ++sentence) {
            plan.draw(sentence - 1, 16);
            const int bonus = plan.take(sentence);
            doubles += bonus == 2;
            triples += bonus == 3;
        }
        ASSERT_LE(doubles, 2);
        ASSERT_LE(triples, 2);
    }
}
