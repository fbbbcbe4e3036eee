/*
 * Keeps one loading component at a time and closes with commit when it emits Click. Row changes in
 * PopupLayer are passed on as othersChanged, so that isNewest is read again.
 */
#include "popups/LoadingPopup.h"

#include "popups/PopupLayer.h"

#include <algorithm>

LoadingPopup::LoadingPopup(QObject *parent)
    : Popup(parent)
{
    setLoading(std::make_unique<Loading>());
    connect(this, &Popup::closed, this, &LoadingPopup::ProgressPopupClose);
    for (const auto change : {&PopupLayer::rowsInserted, &PopupLayer::rowsRemoved})
        connect(&PopupLayer::instance(), change, this, &LoadingPopup::othersChanged);
}

LoadingPopup::~LoadingPopup()
{
    // Popup's destructor removes the row, and rowsRemoved would then reach an object whose
    // LoadingPopup part is already gone.
    PopupLayer::instance().disconnect(this); // which it is about to leave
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

bool LoadingPopup::isNewest() const
{
    const QList<Popup *> &popups = PopupLayer::instance().popups();
    // Searched from the end: a notice above a loading pop-up is skipped.
    const auto newest =
        std::find_if(popups.rbegin(), popups.rend(), [](Popup *popup) { return qobject_cast<LoadingPopup *>(popup); });
    return newest != popups.rend() && *newest == this;
}
