/*
 * Talks to a TestAcademy over raw sockets and compares what comes back with bytes put together
 * here. The small builders nest: number and value make up text, list and map, and frame wraps a
 * command with its map of arguments. PlainClient reads an exact number of bytes at a time, so a
 * test can stop in the middle of an answer. Each connection opens with four zero bytes from the
 * server, which a test has to read before it compares replies.
 */
#include "support/MovedClock.h"
#include "support/TestAcademy.h"

#include <QDir>
#include <QTcpSocket>
#include <QtEndian>

#include <gtest/gtest.h>

// A client of its own, written from the layout of the frames and with nothing of the application in it.

namespace
{

// Four bytes, the highest first: 5 becomes 00 00 00 05.
QByteArray number(qint32 value)
{
    QByteArray bytes(4, '\0');
    qToBigEndian(value, bytes.data());
    return bytes;
}

// A tag, the payload's length, then the payload: text("q1") is 01 00 00 00 02 and the two letters.
// The length counts bytes, so a Korean name counts more than its characters.
QByteArray value(char tag, const QByteArray &payload)
{
    return tag + number(static_cast<qint32>(payload.size())) + payload;
}

QByteArray text(const QByteArray &text)
{
    return value(1, text);
}

// The number of items is part of the payload, so an empty list still has a payload of four bytes:
// 03, 00 00 00 04, 00 00 00 00.
QByteArray list(const QByteArrayList &items)
{
    return value(3, number(static_cast<qint32>(items.size())) + items.join());
}

/// Keys and values in turn.
QByteArray map(const QByteArrayList &entries)
{
    // The count is of pairs, hence the half; entries must hold an even number of values.
    return value(4, number(static_cast<qint32>(entries.size() / 2)) + entries.join());
}

// The command's length takes two bytes, the low half of number(), so select begins with 00 06. The
// leading length of the whole frame leaves out its own four bytes.
QByteArray frame(const QByteArray &command, const QByteArrayList &arguments)
{
    const QByteArray body = number(static_cast<qint32>(command.size())).right(2) + command + map(arguments);
    return number(static_cast<qint32>(body.size())) + body;
}

QByteArray select(const QByteArray &sql, const QByteArrayList &values = {})
{
    return frame("select",
        {text("sqlId"), text("q1"), text("dbName"), text("KXD_REAL"), text("sql"), text(sql), text("dataList"),
            list(values)});
}

QByteArray download(const QByteArray &path)
{
    return frame("download", {text("filePath"), text(path), text("downloadPath"), text("/anywhere")});
}

QByteArray downloadReply(const QByteArray &content)
{
    // The content follows the frame raw and is not part of its length; a reader learns from
    // fileLength how many bytes belong to it.
    return frame("download", {text("fileLength"), text(QByteArray::number(content.size()))}) + content;
}

struct PlainClient : QTcpSocket {
    explicit PlainClient(const TestAcademy &academy) { connectToHost("127.0.0.1", academy.serverInfo().port); }

    /// What comes before the connection ends or that many bytes are there.
    QByteArray receive(qsizetype size)
    {
        QByteArray received;
        // Asking just for the bytes still lacking leaves later ones in the socket for the next
        // call. Reading comes before the look at the state, so bytes that arrive together with the
        // hang-up are not lost.
        waitUntil([&] {
            received += read(size - received.size());
            return received.size() == size || state() == UnconnectedState;
        });
        return received;
    }
};

void store(const TestAcademy &academy, const QString &path, const QByteArray &content)
{
    const QFileInfo file(academy.filesFolder() + path);
    QDir().mkpath(file.path());
    QFile stored(file.filePath());
    ASSERT_TRUE(stored.open(QIODevice::WriteOnly));
    stored.write(content);
}

} // namespace

TEST(Wire, AClientWrittenFromTheFrameTablesAloneGetsOnWithIt)
{
    // Set up before the academy and gone after it, so the academy lives under the moved clock from
    // start to end.
    const MovedClock clock(QDateTime(QDate(2026, 3, 2), QTime(9, 5, 7)));
    const TestAcademy academy;
    store(academy, "/data/hello.txt", "hello");
    store(academy, "/data/empty.txt", "");

    PlainClient client(academy);
    EXPECT_EQ(client.receive(4), QByteArray(4, '\0')) << "the greeting";

    // All requests go out without waiting for a reply, and the replies must come in the same
    // order. The empty frame gets none, and the query without rows gets an empty list.
    const QByteArray requests =
        select("select USER_NAME, KX_POINT POINTS, null NONE, END_DT from USER_MST, CALL_PAY_TRX where USER_ID = ?",
            {text("minjun")})
        + number(0) // an empty frame means nothing
        + select("select 1 from DUAL where 1 = 2") + download("/data/hello.txt") + download("/data/empty.txt");
    // Column names come back in lower case, the number 1250 as text, null as an empty text and the
    // date under a tag of its own.
    const QByteArray replies = frame("select",
                                   {text("sqlId"), text("q1"), text("rowset"),
                                       list({map({text("user_name"), text("이민준"), text("points"), text("1250"),
                                           text("none"), text(""), text("end_dt"), value(2, "2026-05-01 00:00:00")})})})
        + frame("select", {text("sqlId"), text("q1"), text("rowset"), list({})}) + downloadReply("hello")
        + downloadReply("");
    // The cut at 100 bytes falls inside the first frame, and the rest is written once that piece
    // has left. The server must keep half a frame until its remainder comes.
    client.write(requests.first(100));
    client.flush();
    waitUntil([&] { return client.bytesToWrite() == 0; });
    client.write(requests.sliced(100));
    EXPECT_EQ(client.receive(replies.size()), replies);
}

TEST(Wire, ABrokenFrameOrARefusedPathEndsThatConnectionOnly)
{
    const TestAcademy academy;
    store(academy, "/data/a.txt", "a");
    // The link lies inside the served folder but leads out of it, so looking at the text of a path
    // is not enough to refuse it.
    QFile::link("/etc", academy.filesFolder() + "/data/outside");
    PlainClient neighbour(academy);
    neighbour.receive(4);

    const QByteArray whole = select("select 1 from DUAL");
    // The second length is 16777213; with its own four bytes such a frame would take one byte more
    // than 16 MiB. Both bare lengths must be refused without a body to read. The third breach
    // keeps a true length, 00 06 and the letters se, and then turns to nonsense.
    const QByteArrayList breaches{
        number(-1),
        number(16 * 1024 * 1024 - 3),
        whole.first(8) + QByteArray(whole.size() - 8, '\x7f'),
        frame("format", {}),
        download("/data/missing.txt"),
        download("/data"),
        download("/data/../../academy.db"),
        download("/data/outside/passwd"),
    };
    for (const QByteArray &breach : breaches) {
        PlainClient client(academy);
        client.receive(4);
        client.write(breach);
        // The wait ends when the server hangs up, and no byte of an error message may come before
        // that.
        EXPECT_EQ(client.receive(1), "") << breach.toHex().constData();
        EXPECT_EQ(client.state(), QTcpSocket::UnconnectedState);
    }

    // This connection was open during all the breaches and must still be served.
    neighbour.write(download("/data/a.txt"));
    EXPECT_EQ(neighbour.receive(downloadReply("a").size()), downloadReply("a"));
}

TEST(Wire, RequestsWaitUntilTheirClientHasTakenTheAnswerAndGoWithIt)
{
    constexpr int Count = 200;
    TestAcademy academy;
    // A name of a million letters makes each answer about 1 MB, so 200 of them cannot vanish into
    // the buffers of the connection.
    academy.change("update USER_MST set USER_NAME = ? where RAWID = 101", {QString(1'000'000, 'x')});
    // Each counted request draws a number from the sequence, so its value less 1'000'000 serves as
    // the number of requests run so far. The twenty turns of a neighbour beforehand give the
    // server time to run more, if it were going to.
    const auto answered = [&] {
        PlainClient neighbour(academy);
        const QByteArray request = select("select 1 from DUAL");
        for (int turn = 0; turn < 20; ++turn) {
            neighbour.write(request);
            neighbour.receive(20);
        }
        return academy.value("select VALUE from sequence where NAME = 'SEQ_BUG_RPT'").toInt() - 1'000'000;
    };

    PlainClient deaf(academy);
    deaf.receive(4);
    deaf.setReadBufferSize(1024);
    deaf.write(select("select SEQ_BUG_RPT.nextval, USER_NAME from USER_MST where RAWID = 101").repeated(Count));
    // Part of the first answer has arrived, so at least one request has run; the client then stops
    // reading.
    deaf.receive(100);
    const int first = answered();
    EXPECT_GT(first, 0);
    EXPECT_LT(first, Count);

    deaf.abort();
    PlainClient hasty(academy);
    hasty.receive(4);
    hasty.write(select("select SEQ_BUG_RPT.nextval from DUAL").repeated(Count));
    hasty.receive(10);
    hasty.abort();
    // Had all 200 requests of the hasty client run, the count would have reached first + 200 at
    // least. Staying below shows that waiting requests go when their client does.
    EXPECT_LT(answered(), first + Count);
}

TEST(Wire, ALargeFileDoesNotHoldOthersUp)
{
    const TestAcademy academy;
    store(academy, "/large", "");
    const qint64 size = 200 * 1024 * 1024;
    // Resizing gives the file its 200 MiB without writing them from here.
    QFile::resize(academy.filesFolder() + "/large", size);

    PlainClient slow(academy);
    slow.receive(4);
    slow.setReadBufferSize(1024);
    slow.write(download("/large"));
    slow.receive(10);

    PlainClient other(academy);
    other.receive(4);
    other.write(select("select 1 from DUAL"));
    EXPECT_FALSE(other.receive(20).isEmpty());

    // Zero lifts the limit, so the rest can flow. The count starts at 10 for the bytes already
    // read above.
    slow.setReadBufferSize(0);
    const QByteArray head = frame("download", {text("fileLength"), text(QByteArray::number(size))});
    qint64 received = 10;
    waitUntil([&] {
        received += slow.readAll().size();
        return received == head.size() + size;
    });
    EXPECT_EQ(received, head.size() + size);
}
