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
    Q_PROPERTY(bool isNewest READ isNewest NOTIFY othersChanged FINAL)

public:
    explicit LoadingPopup(QObject *parent = nullptr);
    ~LoadingPopup() override;

    /// The one for whatever is loaded; others stand for themselves.
    static LoadingPopup &getInstance();

    QUrl view() const override { return viewIn("popups", "LoadingPopupView"); }
    LoadingComponent *loading() const { return m_loading; }
    void setLoading(std::unique_ptr<LoadingComponent> loading);
    void show(Owner owner, bool isModal = true) { open(owner, isModal); }
    /// Of several, only the one that was opened last is seen.
    bool isNewest() const;

Q_SIGNALS:
    void loadingChanged();
    void othersChanged();
    void ProgressPopupClose();

private:
    LoadingComponent *m_loading = nullptr;
};
