#include "link/KXMessageUtil.h"

#include <gtest/gtest.h>

namespace
{

QVariant roundTrip(const QVariant &value)
{
    KXMessage message("x");
    message.put("v", value);
    KXMessage read;
    return read.setBytes(message.getBytes()) ? read.get("v") : QVariant("unreadable");
}

} // namespace

TEST(KXMessage, FramesAreWrittenByteForByte)
{
    const auto hex = [](const char *text) { return QByteArray(text).toHex(); };
    EXPECT_EQ(KXMessage("leaveGroup").getBytes().toHex(), "00000015000a" + hex("leaveGroup") + "040000000400000000");
    KXMessage kick("kick");
    kick.put("to_id", "u1");
    EXPECT_EQ(kick.getBytes().toHex(),
        "000000200004" + hex("kick") + "040000001500000001" + "0100000005" + hex("to_id") + "0100000002" + hex("u1"));
}

TEST(KXMessage, EveryKindOfValueComesBack)
{
    const QDateTime date(QDate(2014, 3, 5), QTime(17, 8, 9));
    LinkedHashMap<> map;
    map.put("a", "x");
    map.put("b", QByteArray());
    map.put("c", date);
    const Function function{"col", "문장", {"1", QVariantList{"2"}}};
    KXMessage job("insert");
    job.put("columnMap", QVariant::fromValue(map));

    const struct {
        QVariant written;
        QVariant read;
    } cases[]{{QVariant(), ""}, {3, "3"}, {-7.0, "-7"}, {0.5, "0.5"}, {true, "true"}, {"한글", "한글"},
        {QByteArray("\0\xff", 2), QByteArray("\0\xff", 2)}, {date.addMSecs(5), date},
        {QVariant::fromValue(map), QVariant::fromValue(map)}, {QVariant::fromValue(function), {}},
        {QVariantList{"a", QVariant::fromValue(function), QVariant::fromValue(job), "z"}, {}}};
    for (const auto &example : cases)
        EXPECT_EQ(roundTrip(example.written), example.read.isValid() ? example.read : example.written);
}

TEST(KXMessage, ARepeatedKeyTravelsWithItsFirstValue)
{
    KXMessage message("x");
    message.put("a", "x");
    message.put("a", "y");
    KXMessage read;
    ASSERT_TRUE(read.setBytes(message.getBytes()));
    EXPECT_EQ(read.getArgs().values(), QVariantList({"x", "x"}));
}

TEST(KXMessage, NoShortenedFrameAndNoWrongTagIsRead)
{
    KXMessage message("select");
    message.put("list", QVariantList{"a", QByteArray("b"), QVariant::fromValue(Function{"c", "d", {"e"}})});
    const QByteArray frame = message.getBytes();
    KXMessage read("untouched");
    for (qsizetype size = 0; size < frame.size(); ++size)
        EXPECT_FALSE(read.setBytes(frame.left(size))) << size;
    QByteArray wrongTag = frame;
    wrongTag[KXMessageUtil::HEADER_SIZE + 2 + 6 + 5 + 4] = 7;
    EXPECT_FALSE(read.setBytes(wrongTag));
    EXPECT_EQ(read, KXMessage("untouched"));
    EXPECT_TRUE(read.setBytes(frame + "more"));
}

TEST(KXMessage, ValuesThatLieTooDeepAreRefusedWhereverTheyHide)
{
    const auto nested = [](int levels) {
        QVariant value("core");
        for (int i = 0; i < levels; ++i) {
            KXMessage message("m");
            message.put("v", value);
            value = i % 2 ? QVariant(QVariantList{value}) : QVariant::fromValue(message);
        }
        return value;
    };
    EXPECT_NE(roundTrip(nested(30)), "unreadable");
    EXPECT_EQ(roundTrip(nested(100)), "unreadable");
}

TEST(KXMessage, AFunctionDoesNotReadOnInWhatFollowsIt)
{
    QVariantList values(60, QVariant::fromValue(Function()));
    values += {"a", "b"};
    KXMessage message("x");
    message.put("v", values);
    QByteArray frame = message.getBytes();
    KXMessage read;
    EXPECT_TRUE(read.setBytes(frame));
    // each claims the two values behind it, which would then be read once for every way that leads to them
    frame.replace(QByteArray::fromHex("030000000400000000"), QByteArray::fromHex("030000000400000002"));
    EXPECT_FALSE(read.setBytes(frame));
}

TEST(KXMessage, WhatGrowsPastTheLargestFrameIsNotWritten)
{
    QVariant value("core");
    for (int i = 0; i < 60; ++i) {
        LinkedHashMap<> twice;
        twice.put("a", value);
        twice.put("a", "");
        value = QVariant::fromValue(twice);
    }
    KXMessage message("x");
    message.put("v", value);
    EXPECT_EQ(message.getBytes(), QByteArray());
}
