#pragma once

#include "popups/LoadingComponent.h"
#include "popups/Popup.h"

#include <memory>

/// Covers the screen while something is loaded or saved.
class LoadingPopup : public Popup
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("opened by code")
    Q_PROPERTY(LoadingComponent *loading READ loading NOTIFY loadingChanged FINAL)

public:
    explicit LoadingPopup(QObject *parent = nullptr);

    /// The one for whatever is loaded; others stand for themselves.
    static LoadingPopup &getInstance();

    QUrl view() const override { return viewIn("popups", "LoadingPopupView"); }
    LoadingComponent *loading() const { return m_loading; }
    void setLoading(std::unique_ptr<LoadingComponent> loading);
    void show(Owner owner, bool isModal = true) { open(owner, isModal); }

Q_SIGNALS:
    void loadingChanged();
    void ProgressPopupClose();

private:
    LoadingComponent *m_loading = nullptr;
};
