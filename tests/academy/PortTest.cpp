/*
 * Checks over real local sockets that the port drops clients who stay silent, and that it takes
 * waiting ones after it had run out of descriptors. It greets those it accepts, so a greeting
 * shows that a client got in. Time passes by moving the clock.
 */
#include "server/Port.h"

#include "support/MovedClock.h"

#include <QTcpSocket>

#include <gtest/gtest.h>

#include <sys/resource.h>
#include <unistd.h>

namespace
{

struct PortTest : testing::Test {
    std::unique_ptr<QTcpSocket> client()
    {
        auto socket = std::make_unique<QTcpSocket>();
        socket->connectToHost(port.serverAddress(), port.serverPort());
        return socket;
    }

    static bool isGreeted(QTcpSocket &client)
    {
        return waitUntil([&] { return client.bytesAvailable() > 0; });
    }

    // Declared before the port, so it is there first and goes last.
    MovedClock clock;
    Port port{QHostAddress::LocalHost, 0, [](QTcpSocket *socket) {
                  socket->write("hello");
                  return socket;
              }};
};

} // namespace

TEST_F(PortTest, LetsGoOfThoseWhoOnlyStayConnected)
{
    constexpr int Hour = 3'600'000;
    const auto silent = client();
    const auto lively = client();
    ASSERT_TRUE(isGreeted(*silent) && isGreeted(*lively));
    // Eight quarters make two hours of silence for one client, while the other speaks in each.
    for (int i = 0; i < 8; ++i) {
        lively->write("still here");
        lively->flush();
        clock.advance(Hour / 4);
    }
    EXPECT_TRUE(waitUntil([&] { return silent->state() == QTcpSocket::UnconnectedState; }));
    EXPECT_EQ(lively->state(), QTcpSocket::ConnectedState);
}

TEST_F(PortTest, TakesClientsAgainWhenThereIsRoomAgain)
{
    const auto late = client();
    ASSERT_TRUE(late->waitForConnected()); // but not accepted: no event has been handled
    rlimit before{};
    getrlimit(RLIMIT_NOFILE, &before);
    // The hard limit stays, so that the soft one can be raised again.
    const rlimit few{256, before.rlim_max};
    setrlimit(RLIMIT_NOFILE, &few);
    std::vector<int> taken;
    while (taken.empty() || taken.back() >= 0)
        taken.push_back(dup(0));
    bool isRefused = false;
    QObject::connect(&port, &QTcpServer::acceptError, [&] { isRefused = true; });
    waitUntil([&] { return isRefused || late->bytesAvailable() > 0; });
    // Given back before the assertion, which would otherwise leave the test with no descriptors
    // free.
    for (const int descriptor : taken)
        close(descriptor);
    setrlimit(RLIMIT_NOFILE, &before);
    ASSERT_TRUE(isRefused);
    EXPECT_TRUE(isGreeted(*late));
}
