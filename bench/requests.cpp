/*
 * Times selects that SQLExecutor sends to a class server on this machine, beside the same exchange
 * over a plain socket. main starts the server as a child process, learns its port from its output,
 * and gives both ways the same statement and argument.
 */
#include "Timing.h"

#include "link/KXMessageUtil.h"
#include "link/SQLExecutor.h"

#include <QCoreApplication>
#include <QProcess>
#include <QTcpSocket>
#include <QTemporaryDir>

namespace
{

/// The same exchange by hand: connect, read the greeting, write a request, read the reply.
void bareSelect(quint16 port, const QByteArray &request)
{
    QTcpSocket socket;
    socket.connectToHost("127.0.0.1", port);
    QByteArray received;
    const auto readFrame = [&] {
        const auto size = [&] { return KXMessageUtil::HEADER_SIZE + KXMessageUtil::bodyLength(received.constData()); };
        // The header must be complete before size() may read the body length from it, so the order
        // of the two tests matters.
        while (received.size() < KXMessageUtil::HEADER_SIZE || received.size() < size()) {
            socket.waitForReadyRead();
            received += socket.readAll();
        }
        received.clear();
    };
    // The greeting comes first; left unread, it would be taken for the reply.
    readFrame();
    socket.write(request);
    readFrame();
}

} // namespace

/// Selects from the class server over loopback, connection included.
int main(int argc, char **argv)
{
    QCoreApplication application(argc, argv);
    const QTemporaryDir folder;
    QProcess server;
    server.start(CLASSSERVER, {"--port", "0", "--data", folder.path()});
    server.waitForReadyRead();
    // Port 0 lets the system choose a free port, so the real one is read from behind the last
    // colon of the server's line.
    const quint16 port = server.readLine().trimmed().split(':').last().toUShort();

    const QString sql = "select ? as n from dual";
    const QByteArray request = KXClassClient::selectMessage("s", sql, QVariantList{"1"}).getBytes();
    const double bare = medianMicroseconds(501, [&] { bareSelect(port, request); });

    SQLExecutor &executor = SQLExecutor::getInstance();
    executor.setServerInfo({"127.0.0.1", port});
    int answered = 0;
    // Sends all requests before it waits, so 1,000 of them are under way together; the time is
    // then divided by 1,000.
    const auto select = [&](int count) {
        answered = 0;
        for (int i = 0; i < count; ++i)
            executor.select({&application, [&](const QueryResultEntity &result) { answered += result.count == 1; }},
                "s", sql, {"1"});
        while (answered < count)
            QCoreApplication::processEvents(QEventLoop::WaitForMoreEvents);
    };
    report("one select", medianMicroseconds(501, [&] { select(1); }), bare);
    report("1,000 selects at once, each", medianMicroseconds(5, [&] { select(1000); }) / 1000, bare);

    server.terminate();
    server.waitForFinished();
}
