#pragma once

#include "foundation/Setting.h"
#include "link/LoginStatusChecker.h"

inline Setting<QString> statusServerHost{"status_server", "127.0.0.1"};
inline Setting<int> statusServerPort{"status_port", 61002};

/// Polls the status server while a user is logged in. When he logs in elsewhere too, the shell's dispatcher gets one
/// event "LOGIN_STATUS" with "0", and the polling ends.
class LoginStatusManager : public QObject
{
public:
    static inline const EventType<CustomEvent> LOGIN_STATUS{QStringLiteral("LOGIN_STATUS")};
    static constexpr int FIRST_DELAY = 5000;
    static constexpr int STATUS_DELAY = 180'000;

    void loginChecker(EventDispatcher *shell, const QString &userId, const QString &userType, const QString &macAddress,
        const QString &appType);
    /// Deletes the status; without a polling nothing happens.
    void onRemove();

private:
    void handle(const QString &status);

    EventDispatcher m_dispatcher;
    QPointer<EventDispatcher> m_shell;
    std::unique_ptr<LoginStatusChecker> m_checker;
    Clock::Timer m_timer = 0;
};
