#pragma once

#include "foundation/Clock.h"
#include "popups/Popup.h"

#include <functional>

enum class EnumPopupMode {
    DIRECTION_MODE,
    NOMAL_MODE,
    WARNING_MODE,
    MODAL_CONFIRM_MODE,
    MODAL_INFOMATION_MODE,
    BINGO_PLAY_MODE,
    APP_UPDATE_MODE,
};

/// Who hears that a pop-up has closed, as long as the owner lives.
struct PopupCloseHandler {
    QObject *owner = nullptr;
    std::function<void()> call;
};

/// A message over the screen or the study page, which goes by its button or by itself. It may be opened again; its
/// public values are set before and stay.
class NoticePopup : public Popup
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("opened by code")
    Q_PROPERTY(QString viewState READ viewState NOTIFY opened FINAL)
    Q_PROPERTY(QString topText MEMBER topText NOTIFY opened FINAL)
    Q_PROPERTY(QString bottomText MEMBER bottomText NOTIFY opened FINAL)
    Q_PROPERTY(int topFontSize READ topFontSize NOTIFY opened FINAL)
    Q_PROPERTY(int bottomFontSize READ bottomFontSize NOTIFY opened FINAL)
    Q_PROPERTY(bool centerPopup MEMBER centerPopup NOTIFY opened FINAL)
    Q_PROPERTY(bool hasConfirmButton READ hasConfirmButton NOTIFY opened FINAL)
    Q_PROPERTY(bool usingCustom MEMBER usingCustom NOTIFY opened FINAL)
    Q_PROPERTY(int usingCustomButtonIndex MEMBER usingCustomButtonIndex NOTIFY opened FINAL)
    Q_PROPERTY(QString firstCustomButtonUp MEMBER _firstCustomButtonUp NOTIFY opened FINAL)
    Q_PROPERTY(QString firstCustomButtonOver MEMBER _firstCustomButtonOver NOTIFY opened FINAL)
    Q_PROPERTY(QString firstCustomButtonDown MEMBER _firstCustomButtonDown NOTIFY opened FINAL)
    Q_PROPERTY(QString secondCustomButtonUp MEMBER _secondCustomButtonUp NOTIFY opened FINAL)
    Q_PROPERTY(QString secondCustomButtonOver MEMBER _secondCustomButtonOver NOTIFY opened FINAL)
    Q_PROPERTY(QString secondCustomButtonDown MEMBER _secondCustomButtonDown NOTIFY opened FINAL)

public:
    using Popup::Popup;
    ~NoticePopup() override;

    /// Shows a notice that is gone when it is closed. Only with `autoClose` and without its button it closes by itself.
    static void opens(Owner owner, EnumPopupMode mode, const QString &topText = {}, const QString &bottomText = {},
        PopupCloseHandler closeHandler = {}, bool useConfirmButton = true, bool autoClose = false,
        bool usingCustom = false, int closeTime = 1000);
    /// From the opening of any notice to the closing of any.
    static bool isPopup() { return s_isPopup; }

    QUrl view() const override { return viewIn("popups", "NoticePopupView"); }
    void open(Owner owner, bool isModal = true) override;
    bool covers(QPointF point) const override { return isModal() && point.y() >= coversFrom; }
    /// What the learner can't close may be waiting for the study, and a direction is spoken before a study begins.
    bool stopsStudy() const override;

    /// The look, named after its mode.
    const QString &viewState() const { return m_viewState; }
    bool hasConfirmButton() const { return useConfirmButton && !usingCustom; }
    int topFontSize() const { return isWarning() ? topWarningFontSize : topDirectionFontSize; }
    int bottomFontSize() const { return isWarning() ? bottomWarningFontSize : bottomDirectionFontSize; }

    Q_INVOKABLE void pressConfirm() { press(nullptr); }
    Q_INVOKABLE void pressFirstCustom() { press(&NoticePopup::FirstCustomCase); }
    Q_INVOKABLE void pressSecondCustom() { press(&NoticePopup::SecondCustomCase); }

    /// The two modal modes keep the look of the last opening.
    EnumPopupMode popupMode = EnumPopupMode::NOMAL_MODE;
    QString topText;
    QString bottomText;
    bool useConfirmButton = false;
    int closeTime = 1000; ///< milliseconds; 0 = it stays
    bool centerPopup = true;
    int coversFrom = 0; ///< a height on the stage; what lies above it can be pressed though the notice is modal
    /// Two buttons of the caller's own in place of the one, or only the first or second of them.
    bool usingCustom = false;
    int usingCustomButtonIndex = -1;

    int topDirectionFontSize = 24;
    int bottomDirectionFontSize = 24;
    int topWarningFontSize = 24;
    int bottomWarningFontSize = 24;

    /// As Picture.file; without them the buttons are tiles with a text.
    QString _firstCustomButtonUp;
    QString _firstCustomButtonOver;
    QString _firstCustomButtonDown;
    QString _secondCustomButtonUp;
    QString _secondCustomButtonOver;
    QString _secondCustomButtonDown;

Q_SIGNALS:
    void FirstCustomCase();
    void SecondCustomCase();
    /// However it closes, while it is still on the screen.
    void popupCloseEvent();

protected:
    void leave() override;

private:
    void press(void (NoticePopup::*told)());
    bool isWarning() const { return m_viewState == u"WARNING_MODE"; }

    static inline bool s_isPopup = false;

    QString m_viewState = "NOMAL_MODE";
    Clock::Timer m_closeTimer = 0;
};
