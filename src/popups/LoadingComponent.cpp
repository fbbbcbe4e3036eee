#include "popups/LoadingComponent.h"

#include "popups/Popup.h"

#include <algorithm>

void LoadingComponent::setMessage(const QString &message)
{
    m_message = message;
    Q_EMIT changed();
}

ProgressLoading::ProgressLoading()
{
    setMessage("로딩 중 입니다.");
}

QUrl ProgressLoading::view() const
{
    return Popup::viewIn("popups", "ProgressLoadingView");
}

void ProgressLoading::setTotalCount(int count)
{
    m_totalCount = count;
    Q_EMIT changed();
}

void ProgressLoading::setReceiveCount(int count)
{
    m_receiveCount = count;
    Q_EMIT changed();
}

void ProgressLoading::setFileStatus(int received, int size)
{
    m_fileReceived = received;
    m_fileSize = size;
    Q_EMIT changed();
}

QString ProgressLoading::count() const
{
    return QStringLiteral("%1/%2").arg(m_receiveCount).arg(m_totalCount);
}

double ProgressLoading::gauge() const
{
    return m_fileSize == 0 ? 0 : std::clamp(100.0 * m_fileReceived / m_fileSize, 0.0, 100.0);
}

QString ProgressLoading::progress() const
{
    if (gauge() <= 15)
        return {};
    return QStringLiteral("%1%2%").arg(gauge() < 40 ? "" : "Processing ").arg(int(gauge()));
}

QUrl Loading::view() const
{
    return Popup::viewIn("popups", "LoadingView");
}

void Loading::resetCloseTimeout()
{
    Clock::instance().cancel(m_closeTimeout);
    m_hasCloseButton = false;
    Q_EMIT changed();
    m_closeTimeout = Clock::instance().later(30'000, this, [this] {
        m_hasCloseButton = true;
        Q_EMIT changed();
    });
}
