#include "study/WrappedWords.h"

#include "controls/Look.h"
#include "controls/SentenceLabelLogic.h"
#include "popups/Shown.h"
#include "support/MovedClock.h"

#include <gtest/gtest.h>

namespace
{

QList<SentenceWord> wordsOf(const WrappedWords &words)
{
    QList<SentenceWord> list;
    for (const QVariant &word : words.words())
        list.append(word.value<SentenceWord>());
    return list;
}

} // namespace

TEST(WrappedWords, StandSideBySideAndWrapBeforeTheWidth)
{
    const QString text = "Under a big tree, a little dog was shaking in the cold.";
    const WordFlow flow{.width = 200, .start = 12, .lineStart = 4, .gap = 7, .lineGap = 3};
    const WrappedWords words(text, Look::font(20), flow);
    const QList<SentenceWord> placed = wordsOf(words);
    QStringList texts;
    int line = 0;
    for (const SentenceWord &word : placed) {
        texts.append(word.text);
        const bool beginsLine = word.place.y() > line * (words.lineHeight() + 3);
        line += beginsLine;
        EXPECT_EQ(word.place.y(), line * (words.lineHeight() + 3));
        EXPECT_EQ(word.place.x() == 4, beginsLine) << qUtf8Printable(word.text);
    }
    EXPECT_EQ(texts.join(' '), text);
    EXPECT_EQ(placed.first().place, QPointF(12, 0));
    EXPECT_EQ(words.lines().size(), line + 1);
    EXPECT_GT(line, 1);
    for (const QVariant &underline : words.lines()) {
        EXPECT_EQ(underline.toRectF().x(), 4);
        EXPECT_LE(underline.toRectF().right(), 200);
    }
    // a word longer than a line stands alone
    EXPECT_EQ(WrappedWords("an incomprehensibility indeed", Look::font(40), flow).lines().size(), 3);
}

TEST(WrappedWords, AreUnderlinedLineByLine)
{
    WrappedWords words("Sora opened her new yellow umbrella", Look::font(20), {.width = 200});
    ASSERT_EQ(words.lines().size(), 2);
    const double first = words.lines().first().toRectF().width();
    words.underline(first - 1);
    words.underline(50);
    EXPECT_EQ(words.underlined(), first) << "not beyond the line";
    EXPECT_FALSE(words.isUnderlined());
    words.underline(1000);
    EXPECT_TRUE(words.isUnderlined());
    words.setFont(Look::font(28));
    EXPECT_EQ(words.underlined(), 0);
    EXPECT_GT(words.lines().size(), 2);
}

TEST(WrappedWords, AreShownWithTheirLinesAndTellWhichOneIsTapped)
{
    WrappedWords words("“Come here,” said Sora.", Look::font(20), {.width = 150});
    Shown shown("id: stage; property QtObject words; property string tapped; "
                "WrappedWordsView { words: stage.words; onWordTapped: word => stage.tapped = word }",
        {{"words", QVariant::fromValue(&words)}}, "study");
    words.setUnderlined(30);
    EXPECT_TRUE(waitUntil([&] { return shown.item("underline")->width() == 30; }));
    words.underline(10);
    EXPECT_TRUE(waitUntil([&] { return shown.item("underline")->width() == 40; }));
    shown.pressIn("word");
    EXPECT_EQ(shown.root().property("tapped").toString(), "“Come");
}

TEST(WrappedWords, HaveColoursOfTheirOwnAndBoxesInTheirPlaces)
{
    const WordFlow flow{.width = 300, .gap = 6, .boxWidth = [](double word) { return std::max(word, 80.0); }};
    WrappedWords words("Sora has a dog.", Look::font(20), flow);
    const double end = wordsOf(words).at(2).place.x();
    words.setBoxes({2});
    EXPECT_EQ(words.boxes(), QVariantList{QRectF(end, 0, 80, words.lineHeight())});
    EXPECT_EQ(wordsOf(words).at(3).place.x(), end + 86);

    Shown shown("id: stage; property QtObject words; WrappedWordsView { words: stage.words; color: \"blue\"; "
                "box: Rectangle { required property rect modelData; objectName: \"box\"; x: modelData.x; "
                "width: modelData.width } }",
        {{"words", QVariant::fromValue(&words)}}, "study");
    EXPECT_EQ(shown.item("box")->x(), end);
    EXPECT_EQ(shown.item("word")->property("color").value<QColor>(), QColor("blue"));
    words.setColors({QColor("red")});
    EXPECT_EQ(shown.item("word")->property("color").value<QColor>(), QColor("red"));
    words.setBoxes({});
    EXPECT_EQ(shown.item("box"), nullptr);
}
