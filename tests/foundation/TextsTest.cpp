#include "foundation/Chance.h"
#include "foundation/Const.h"
#include "foundation/Numbers.h"
#include "foundation/StringApi.h"
#include "foundation/UtilApi.h"

#include <gtest/gtest.h>

#include <cmath>

TEST(Texts, StoredNumbersAreReadInTheirThreeWays)
{
    const double none = qQNaN();
    const struct {
        const char *text;
        qint32 integer;
        double whole;
        double leading;
    } cases[]{{"12abc", 12, none, 12}, {" -7 ", -7, -7, -7}, {"abc", 0, none, none}, {"", 0, 0, none},
        {"0x1F", 31, none, 0}, {"3.9", 3, 3.9, 3.9}, {".5s", 0, none, .5}, {"4294967297", 1, 4294967297., 4294967297.}};
    const auto same = [](double left, double right) {
        return left == right || (std::isnan(left) && std::isnan(right));
    };
    for (const auto &example : cases) {
        EXPECT_EQ(leadingInteger(QString(example.text)), example.integer) << example.text;
        EXPECT_TRUE(same(wholeReal(QString(example.text)), example.whole)) << example.text;
        EXPECT_TRUE(same(leadingReal(QString(example.text)), example.leading)) << example.text;
    }
    EXPECT_EQ(UtilApi::parseInteger("", 9), 9);
}

TEST(Texts, EmptinessAndFlags)
{
    EXPECT_FALSE(UtilApi::isNullOrEmpty(" "));
    EXPECT_TRUE(UtilApi::isNullOrEmpty(" \t\r\n", true));
    EXPECT_TRUE(UtilApi::isNullOrEmpty("　", true));
    EXPECT_FALSE(UtilApi::isNullOrEmpty("　　", true));
    for (const char *yes : {"yes", "t", "Y", "TRUE"})
        EXPECT_TRUE(UtilApi::convertBool(yes)) << yes;
    for (const char *no : {"N", "1", "", "yess"})
        EXPECT_FALSE(UtilApi::convertBool(no)) << no;
}

TEST(Texts, EscapedAndEncodedTextsComeBack)
{
    const QString text = "a <b> & {c}";
    EXPECT_EQ(UtilApi::ConvertForSending(text), "a ##lt;##b##gt;## ##amp;## ##lb;##c##rb;##");
    EXPECT_EQ(UtilApi::ConvertForGetting(UtilApi::ConvertForSending(text)), text);
    EXPECT_EQ(UtilApi::ConvertForGetting("##amp;##lt;##"), "##amp;<");

    EXPECT_EQ(UtilApi::Base64Decoding("7IKs 6rO8"), "사과");
    for (const char *unchanged : {"", "what!", "abc", "====", "////"}) // the last is no UTF-8 when decoded
        EXPECT_EQ(UtilApi::Base64Decoding(unchanged), unchanged);
}

TEST(Texts, BlankSpecificationHasThreeReadings)
{
    const QString text = "3|2^apple^ant|bee||5|1^cat||7^dog^100%25||||";
    const auto blanks = UtilApi::getBlankList(text);
    EXPECT_EQ(blanks.keys(), QList<double>({3, 5, 7}));
    EXPECT_EQ(blanks.values(), QList<QStringList>({{"apple", "ant", "bee"}, {"cat", "ant", "bee"}, {"dog", "100%25"}}));
    const auto chunks = UtilApi::getChunkList(text);
    EXPECT_EQ(chunks.keys(), QList<double>({3, 5}));
    EXPECT_EQ(chunks.values(), QList<double>({2, 1}));
    EXPECT_EQ(UtilApi::getExampleList(text), QStringList({"apple", "ant|bee", "cat", "dog", "100%"}));
    EXPECT_EQ(UtilApi::getExampleList("1|1^50% off"), QStringList("50% off"));
}

TEST(Texts, PositionsCountUnitsAndBothEndsAreIncluded)
{
    EXPECT_EQ(StringApi::deleteString(1, 2, "abcdef"), "aef");
    EXPECT_EQ(StringApi::replaceString(1, 2, "abcdef", "X"), "aXef");
    EXPECT_EQ(StringApi::replaceString(3, 0, "abc", "X"), "abcX");
    EXPECT_EQ(StringApi::replaceString(4, 0, "abc", "X"), "abc");
    EXPECT_EQ(StringApi::getByte("a가"), 3);
    EXPECT_TRUE(StringApi::isKorean("ㅏb") && !StringApi::isKorean("b") && !StringApi::isKorean(""));

    Const::machineEnum = MachineEnums::MOBILE;
    EXPECT_EQ(StringApi::getFileURL("/a b.mp3"), "file:///a b.mp3");
    EXPECT_EQ(StringApi::getFileURL("file:///a"), "file:///a");
    EXPECT_EQ(StringApi::getFileURL(""), "");
}

TEST(Texts, RandomNumbersReachBothBoundsAndRepeatWithTheirSeed)
{
    const auto draw = [] {
        Chance::seed(7);
        QList<double> drawn;
        for (int i = 0; i < 200; ++i)
            drawn.append(UtilApi::getRandomNum(3, 1));
        return drawn;
    };
    const auto drawn = draw();
    EXPECT_EQ(draw(), drawn);
    EXPECT_EQ(QSet<double>(drawn.begin(), drawn.end()), QSet<double>({1, 2, 3}));
    EXPECT_LT(UtilApi::getRandomNum(0, 0), 1);
}
