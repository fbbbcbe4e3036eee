/*
 * Ties the polling to a login: loginChecker sets up the checker and its timer, handle stops the
 * timer on "0" and tells the shell, and onRemove stops it and has the status deleted.
 */
#include "link/LoginStatusManager.h"

void LoginStatusManager::loginChecker(EventDispatcher *shell, const QString &userId, const QString &userType,
    const QString &macAddress, const QString &appType)
{
    m_shell = shell;
    m_dispatcher.listen(
        LoginStatusChecker::RECV_STATUS, this, [this](CustomEvent &event) { handle(event.data.toString()); });
    m_checker = std::make_unique<LoginStatusChecker>(&m_dispatcher, statusServerHost(),
        static_cast<quint16>(statusServerPort()), LoginStatusChecker::User{userId, userType, macAddress, appType});
    Clock::instance().later(FIRST_DELAY, m_checker.get(), [this] { m_checker->execute(); });
    m_timer = Clock::instance().every(STATUS_DELAY, this, [this] { m_checker->execute(); });
}

void LoginStatusManager::onRemove()
{
    if (!m_checker)
        return;
    Clock::instance().cancel(m_timer);
    // The checker is kept after this call, because its connection has yet to carry the request.
    m_checker->release();
}

void LoginStatusManager::handle(const QString &status)
{
    // "1" and "-1" leave the timer running.
    if (status != "0")
        return;
    Clock::instance().cancel(m_timer);
    if (m_shell)
        m_shell->dispatchEvent(CustomEvent(LOGIN_STATUS, status, true));
}
