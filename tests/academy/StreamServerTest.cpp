/*
 * Serves a temporary folder with a StreamServer and checks its answers over plain TCP sockets,
 * down to the exact bytes. The fixture puts a film inside the served folder and a file named
 * secret beside it, so a path that climbs out has something real to hit. A test sends its request
 * through answer, or holds its own socket where the server must still be busy sending.
 */
#include "server/StreamServer.h"

#include "support/MovedClock.h"

#include <QFile>
#include <QTcpSocket>
#include <QTemporaryDir>

#include <gtest/gtest.h>

namespace
{

struct Streams : testing::Test {
    Streams()
    {
        // The files are written after the server member exists, so it has to look at the disk when
        // a request comes. In their ten bytes each digit equals its offset, which makes a body
        // show the stretch it was cut from.
        const QDir root(folder.path());
        root.mkpath("films/SUN");
        for (const char *name : {"films/SUN/a film.flv", "secret"}) {
            QFile file(root.filePath(name));
            EXPECT_TRUE(file.open(QIODevice::WriteOnly));
            file.write("0123456789");
        }
    }

    /// The whole answer, until the server hangs up.
    QByteArray answer(const QByteArray &request)
    {
        QTcpSocket socket;
        socket.connectToHost(server.serverAddress(), server.serverPort());
        socket.write(request + "\r\n\r\n");
        // The end of the answer is known by the hang-up alone, so the server has to close the
        // connection after each one.
        EXPECT_TRUE(waitUntil([&] { return socket.state() == QAbstractSocket::UnconnectedState; }));
        return socket.readAll();
    }

    QTemporaryDir folder;
    // Port 0 lets the system pick a free port, which serverPort() then tells. The folder must be
    // declared first, as its path is needed here.
    StreamServer server{folder.filePath("films"), QHostAddress::LocalHost, 0};
};

} // namespace

TEST_F(Streams, GiveTheStretchThatAPlayerJumpsTo)
{
    struct Case {
        QByteArray range;
        QByteArray status;
        QByteArray place;
        QByteArray body;
    };
    // The film has offsets 0 to 9. A range of -3 means the last three bytes, 7 to 9; 8-99 is cut
    // back to 8-9; 10- begins behind the last byte and gets 416 with an empty body.
    for (const auto &[range, status, place, body] : std::initializer_list<Case>{
             {"", "200", "", "0123456789"},
             {"\r\nRange: bytes=4-", "206", "bytes 4-9/10", "456789"},
             {"\r\nrange: bytes=2-5\r\nHost: a", "206", "bytes 2-5/10", "2345"},
             {"\r\nRange: bytes=-3", "206", "bytes 7-9/10", "789"},
             {"\r\nRange: bytes=8-99", "206", "bytes 8-9/10", "89"},
             {"\r\nRange: bytes=10-", "416", "bytes */10", ""},
         }) {
        const QByteArray whole = answer("GET /SUN/a%20film.flv HTTP/1.1" + range);
        EXPECT_EQ(whole.mid(9, 3), status) << range.constData();
        EXPECT_TRUE(whole.endsWith("\r\n\r\n" + body)) << whole.constData();
        EXPECT_TRUE(whole.contains("Content-Length: " + QByteArray::number(body.size()) + "\r\n")) << whole.constData();
        EXPECT_EQ(whole.contains("Content-Range: " + place + "\r\n"), !place.isEmpty()) << whole.constData();
    }
}

TEST_F(Streams, KeepNothingOfWhatAPlayerSendsBehindItsRequest)
{
    // A film this large cannot fit into the buffers on the way, so the server is still sending
    // while the player, which holds back at 1024 bytes, writes its 20 MB.
    QFile::resize(folder.filePath("films/SUN/a film.flv"), 100'000'000);
    QTcpSocket player;
    player.setReadBufferSize(1024);
    player.connectToHost(server.serverAddress(), server.serverPort());
    player.write("GET /SUN/a%20film.flv HTTP/1.1\r\n\r\n");
    ASSERT_TRUE(waitUntil([&] { return player.bytesAvailable() > 0; }));
    player.write(QByteArray(20'000'000, 'x'));
    ASSERT_TRUE(waitUntil([&] { return player.bytesToWrite() == 0; }));
    for (const QTcpSocket *socket : server.findChildren<QTcpSocket *>())
        EXPECT_LT(socket->bytesAvailable(), 1'000'000);
}

TEST_F(Streams, GiveNothingElse)
{
    // Decoded, the third path is /SUN/../../secret, which leads from the served folder to the file
    // beside it. The last two name folders, not files.
    for (const char *path : {"/SUN/none.flv", "/../secret", "/SUN/%2e%2e/..%2fsecret", "/SUN", "/"})
        EXPECT_TRUE(answer("GET " + QByteArray(path) + " HTTP/1.1").startsWith("HTTP/1.1 404 ")) << path;
    // Without a request line there is not even a 404: the server hangs up silently.
    EXPECT_EQ(answer(QByteArray(20'000, 'x')), "");
}
