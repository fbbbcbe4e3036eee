#include "content/KXText.h"

#include <gtest/gtest.h>

#include <cmath>

TEST(KXText, TextsAreStoredWithSingleBlanks)
{
    KXText line;
    line.setTextEN("  one    two  ");
    EXPECT_EQ(line.textEN(), "one two");
    line.setTextEN("one     two"); // five blanks
    EXPECT_EQ(line.textEN(), "one  two");
    line.setTextKR("  하나    둘 ");
    EXPECT_EQ(line.textKR(), " 하나 둘 ");
    EXPECT_EQ(KXText::withoutLetters("It's 3 Äpfel!"), "__'_ 3 Ä____!");

    line.setTextENSpecificBlank("___");
    EXPECT_EQ(line.textENSpecificBlank(), "___");
    line.setTextENSpecificBlank({});
    EXPECT_EQ(line.textENSpecificBlank(), line.textEN());

    line.roleNameEnglish = "Tom";
    EXPECT_EQ(line.fullTextEnglish(), "Tom : one  two");
    EXPECT_EQ(line.fullTextKorean(), line.textKR());
}

TEST(KXText, TimesFollowTheSoundSource)
{
    KXText line;
    EXPECT_EQ(line.startTime(), 0);
    EXPECT_EQ(line.endTime(), 1);
    line.parseTime("2.5");
    EXPECT_EQ(line.startTime(), 2.5);
    EXPECT_EQ(line.endTime(), 1);
    line.parseTime(" ,3, 9");
    EXPECT_EQ(line.startTime(), 0);
    EXPECT_EQ(line.endTime(), 3);
    line.parseTime("soon,4");
    EXPECT_TRUE(std::isnan(line.startTime()));

    line.parseMP3Tiime("7,8");
    line.studySoundSource = StudySoundSourcesEnum::MP3;
    line.setStartTime(5);
    EXPECT_EQ(line.startTime(), 7);
    line.studySoundSource = StudySoundSourcesEnum::None;
    EXPECT_EQ(line.startTime(), 5);
}

TEST(KXText, ChunksEndAtTheGivenWordsAndAtTheLastOne)
{
    KXText line;
    EXPECT_EQ(line.getTextChunkIndex(0), -1);
    line.setTextEN("He flies it by the wide river");
    line.setChunkArray("2,5");
    EXPECT_EQ(line.chunkArray(), "2,5,6");
    EXPECT_EQ(line.chunkList(), QStringList({"He flies it", "by the wide", "river"}));
    EXPECT_EQ(line.getChunkIndex(5), 5);
    EXPECT_EQ(line.getChunkIndex(4), -1);
    QList<int> words;
    for (int word = 0; word <= 7; ++word)
        words.append(line.getTextChunkIndex(word));
    EXPECT_EQ(words, QList<int>({0, 0, 0, 2, 2, 2, 5, -1}));

    line.setChunkIndexes({1, 3});
    EXPECT_EQ(line.chunkArray(), "1,3");
    EXPECT_EQ(line.chunkList(), QStringList({"He flies", "it by"}));
    line.chunkStartTimeArray = "1.5,,3";
    EXPECT_EQ(line.chunkStartTimeList(), QList<double>({1.5, -1, 3}));
    EXPECT_EQ(line.chunkEndTimeList(), QList<double>{-1});
}
