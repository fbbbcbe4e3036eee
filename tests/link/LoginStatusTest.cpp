#include "link/LoginStatusManager.h"
#include "server/StatusServer.h"
#include "support/MovedClock.h"

#include <gtest/gtest.h>

namespace
{

/// A device on which somebody is logged in.
struct Device {
    explicit Device(const QString &macAddress)
    {
        shell.listen(
            LoginStatusManager::LOGIN_STATUS, &shell, [this](CustomEvent &event) { heard += event.data.toString(); });
        manager.loginChecker(&shell, "minjun", "S", macAddress, "M");
    }

    EventDispatcher shell;
    LoginStatusManager manager;
    QString heard;
};

} // namespace

TEST(LoginStatus, ASecondLoginOfTheSameLearnerIsNoticedOnce)
{
    MovedClock clock;
    const StatusServer server(QHostAddress::LocalHost, 0);
    statusServerPort.set(server.serverPort());
    const Device first("aa");
    clock.advance(10'000);
    Device second("bb");
    clock.advance(LoginStatusManager::STATUS_DELAY * 3);
    EXPECT_EQ(first.heard, "0");
    EXPECT_EQ(second.heard, "");

    // after a deleted status the next login is the first again
    second.manager.onRemove();
    clock.advance(10'000);
    const Device third("aa");
    clock.advance(LoginStatusManager::STATUS_DELAY * 2);
    EXPECT_EQ(third.heard, "");
}

TEST(LoginStatus, WithoutAStatusServerNothingHappens)
{
    MovedClock clock;
    statusServerPort.set(1);
    Device device("aa");
    clock.advance(LoginStatusManager::STATUS_DELAY * 2);
    device.manager.onRemove();
    clock.advance(10'000);
    EXPECT_EQ(device.heard, "");
    LoginStatusManager().onRemove();
}
