#pragma once

#include "popups/NoticePopup.h"

/// Who hears the answer to a question, as long as the owner lives.
struct PopupAnswerHandler {
    QObject *owner = nullptr;
    std::function<void(bool isConfirmed)> call;
};

/// Asks the learner to confirm or refuse, or tells something that is only acknowledged. It closes with the answer.
class InfomationPopup : public Popup
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("opened by code")
    Q_PROPERTY(QString infoTitle MEMBER _infoTitle NOTIFY opened FINAL)
    Q_PROPERTY(QString infoText MEMBER _infoText NOTIFY opened FINAL)
    Q_PROPERTY(bool hasOk READ hasOk NOTIFY buttonsChanged FINAL)
    Q_PROPERTY(bool hasCancel READ hasCancel NOTIFY buttonsChanged FINAL)

public:
    using Popup::Popup;

    /// Shows a question that is gone when it is answered.
    static void asks(Owner owner, const QString &title, const QString &text, PopupAnswerHandler answerHandler);

    QUrl view() const override { return viewIn("popups", "InfomationPopupView"); }
    /// Always modal.
    void open(Owner owner, bool isModal = true) override;
    bool stopsStudy() const override { return true; }

    /// One button always stays.
    bool hasOk() const { return m_okBtnVisible || !m_cancelBtnVisible || popupMode == InformationMode; }
    bool hasCancel() const { return popupMode != InformationMode && (m_cancelBtnVisible || !m_okBtnVisible); }
    void setOkBtnVisible(bool isVisible);
    void setCancelBtnVisible(bool isVisible);

    QString _infoTitle;
    QString _infoText;
    /// MODAL_INFOMATION_MODE has only the OK button.
    EnumPopupMode popupMode = EnumPopupMode::MODAL_CONFIRM_MODE;

Q_SIGNALS:
    void buttonsChanged();

private:
    static constexpr auto InformationMode = EnumPopupMode::MODAL_INFOMATION_MODE;

    bool m_okBtnVisible = true;
    bool m_cancelBtnVisible = true;
};
