#include "popups/LoadingPopup.h"

LoadingPopup::LoadingPopup(QObject *parent)
    : Popup(parent)
{
    setLoading(std::make_unique<Loading>());
    connect(this, &Popup::closed, this, &LoadingPopup::ProgressPopupClose);
}

LoadingPopup &LoadingPopup::getInstance()
{
    static LoadingPopup popup;
    return popup;
}

void LoadingPopup::setLoading(std::unique_ptr<LoadingComponent> loading)
{
    // its view goes first
    if (m_loading)
        m_loading->deleteLater();
    m_loading = loading.release();
    m_loading->setParent(this);
    connect(m_loading, &LoadingComponent::Click, this, [this] { close(true); });
    Q_EMIT loadingChanged();
}
