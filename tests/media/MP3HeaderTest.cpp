#include "media/MP3Header.h"
#include "media/MP3Parser.h"
#include "support/MovedClock.h"
#include "support/TestSounds.h"

#include <gtest/gtest.h>

#include <QFile>
#include <QTemporaryDir>

namespace
{

const QTemporaryDir &folder()
{
    static const QTemporaryDir folder;
    return folder;
}

QString write(const QByteArray &bytes)
{
    const QString path = folder().filePath(QStringLiteral("made.mp3"));
    QFile file(path);
    file.open(QIODevice::WriteOnly);
    file.write(bytes);
    return path;
}

/// 128 kbit/s, 44.1 kHz, joint stereo
const QByteArray Frame = QByteArray::fromHex("fffb9044") + QByteArray(413, 0);

} // namespace

TEST(MP3Header, TellsLengthAndFormOfRealFiles)
{
    struct Case {
        const char *name;
        int rate;
        int channels;
        QStringList options;
        const char *mode;
    };
    MP3Header header;
    for (const Case &one : {Case{"constant.mp3", 44'100, 2, {"-b", "128"}, "Joint Stereo"},
             Case{"variable.mp3", 44'100, 2, {"-V2"}, "Joint Stereo"},
             Case{"low.mp3", 22'050, 1, {"-V4"}, "Single Channel"},
             Case{"lowest.mp3", 12'000, 1, {"-b", "32"}, "Single Channel"}}) {
        SCOPED_TRACE(one.name);
        ASSERT_TRUE(header.readMP3Information(makeSound(one.name, 10'200, one.rate, one.channels, one.options)));
        EXPECT_EQ(header.intFrequency, one.rate);
        EXPECT_EQ(header.strMode, one.mode);
        EXPECT_EQ(header.intLength, 10);
        EXPECT_EQ(header.strLengthFormatted, "00:10");
    }
    EXPECT_FALSE(header.readMP3Information("/nowhere/word.mp3"));
    EXPECT_EQ(header.intLength, 10) << "what the previous file left";
}

TEST(MP3Header, FindsTheFirstFrameAndRefusesDamagedFiles)
{
    const QByteArray tag = "ID3" + QByteArray::fromHex("03000000000201") + QByteArray(257, 0);
    const QByteArray reserved = QByteArray::fromHex("ffeb9044"); // no version has this number
    // a count of no frames says nothing about the length
    QByteArray uncounted = Frame.repeated(400);
    uncounted.replace(36, 12, "Xing" + QByteArray::fromHex("0000000100000000"));
    struct Case {
        const char *name;
        QByteArray bytes;
        bool found;
    };
    for (const Case &one :
        {Case{"at once", Frame.repeated(400), true}, Case{"after a tag", tag + Frame.repeated(400), true},
            Case{"after silence", QByteArray(1000, 0) + Frame.repeated(400), true},
            Case{"after another", reserved + Frame.repeated(400), true}, Case{"uncounted", uncounted, true},
            Case{"empty", {}, false}, Case{"no frame", QByteArray(5000, 'x'), false}, Case{"tag alone", tag, false},
            Case{"cut tag", "ID3", false}, Case{"cut header", QByteArray::fromHex("00fffb90"), false}}) {
        SCOPED_TRACE(one.name);
        MP3Header header;
        EXPECT_EQ(header.readMP3Information(write(one.bytes)), one.found);
        EXPECT_EQ(header.intLength, one.found ? 10 : 0);
        EXPECT_EQ(header.intBitRate, one.found ? 128 : 0);
    }
}

TEST(MP3Parser, WalksOverTheWholeFramesOfAStream)
{
    MovedClock clock;
    // only looks like a frame, as no other follows where it would end; the search goes on behind that place
    const QByteArray lure = QByteArray::fromHex("fffb9044") + QByteArray(40, 0);
    const QByteArray lowFrame = QByteArray::fromHex("fff380c4") + QByteArray(204, 0);
    struct Case {
        QByteArray bytes;
        uint rate;
        uint channels;
        int frames;
        const char *format;
    };
    for (const Case &one : {Case{lure + Frame.repeated(5) + Frame.left(100), 44'100, 2, 4, "2f"},
             Case{lowFrame.repeated(7), 22'050, 1, 7, "2a"}}) {
        MP3Parser parser;
        int loaded = 0;
        parser.listen(MP3Parser::COMPLETE, &parser, [&](Event &) { ++loaded; });
        parser.load(write(one.bytes));
        clock.advance(1);
        ASSERT_EQ(loaded, 1);
        EXPECT_EQ(parser.sampleRate, one.rate);
        EXPECT_EQ(parser.channels, one.channels);
        int frames = 0;
        while (parser.getNextFrame())
            ++frames;
        EXPECT_EQ(frames, one.frames);
        QByteArray record;
        parser.writeSoundFormat(record);
        EXPECT_EQ(record.toHex(), one.format);
    }
}
