#include "popups/LoadingPopup.h"

LoadingPopup::LoadingPopup(QObject *parent)
    : Popup(parent)
{
    setLoading(std::make_unique<Loading>());
}

LoadingPopup::~LoadingPopup() = default;

LoadingPopup &LoadingPopup::getInstance()
{
    static LoadingPopup popup;
    return popup;
}

void LoadingPopup::setLoading(std::unique_ptr<LoadingComponent> loading)
{
    std::swap(m_loading, loading);
    connect(m_loading.get(), &LoadingComponent::Click, this, [this] { close(true); });
    Q_EMIT loadingChanged();
    // its view goes first
    if (loading)
        loading.release()->deleteLater();
}

void LoadingPopup::close(bool commit, const QVariant &data)
{
    if (!isOpen())
        return;
    Popup::close(commit, data);
    Q_EMIT ProgressPopupClose();
}
