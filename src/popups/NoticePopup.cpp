/*
 * Opens notices, times their closing and turns button presses into answers. The static opens()
 * fills in a new notice, connects its handlers and opens it; a timer or press() later calls
 * close(true), which runs leave() before closed is emitted. One flag, s_isPopup, is shared by all
 * notices.
 */
#include "popups/NoticePopup.h"

#include "media/DefaultEffectEnum.h"
#include "media/EffectPlayer.h"

#include <QCoreApplication>
#include <QPointer>

namespace
{

/// Empty for a mode that has no look of its own.
QString viewStateOf(EnumPopupMode mode)
{
    switch (mode) {
    case EnumPopupMode::DIRECTION_MODE:
        return "DIRECTION_MODE";
    case EnumPopupMode::NOMAL_MODE:
        return "NOMAL_MODE";
    case EnumPopupMode::WARNING_MODE:
        return "WARNING_MODE";
    case EnumPopupMode::BINGO_PLAY_MODE:
        return "BINGO_PLAY_MODE";
    case EnumPopupMode::APP_UPDATE_MODE:
        return "APP_UPDATE_MODE";
    case EnumPopupMode::MODAL_CONFIRM_MODE:
    case EnumPopupMode::MODAL_INFOMATION_MODE:
        break;
    }
    return {};
}

} // namespace

void NoticePopup::opens(Owner owner, EnumPopupMode mode, const QString &topText, const QString &bottomText,
    PopupCloseHandler closeHandler, bool useConfirmButton, bool autoClose, bool usingCustom, int closeTime)
{
    auto *notice = new NoticePopup(qApp);
    notice->popupMode = mode;
    notice->topText = topText;
    notice->bottomText = bottomText;
    notice->useConfirmButton = useConfirmButton;
    // Without autoClose the 1000 ms of the default become 0, and open() starts no timer.
    notice->closeTime = autoClose ? closeTime : 0;
    notice->usingCustom = usingCustom;
    if (closeHandler.owner)
        connect(notice, &Popup::closed, closeHandler.owner, std::move(closeHandler.call));
    connect(notice, &Popup::closed, notice, &QObject::deleteLater);
    notice->open(owner);
}

void NoticePopup::open(Owner owner, bool isModal)
{
    // Popup::open checks this too, but by then the look would have changed.
    if (isOpen())
        return;
    s_isPopup = true;
    // Set before Popup::open, because viewState is read again on the opened signal.
    if (const QString state = viewStateOf(popupMode); !state.isEmpty())
        m_viewState = state;
    Popup::open(owner, isModal);
    if (closeTime != 0 && !useConfirmButton && !usingCustom)
        m_closeTimer = Clock::instance().later(closeTime, this, [this] { close(true); });
}

bool NoticePopup::stopsStudy() const
{
    return isModal() && (useConfirmButton || usingCustom) && popupMode != EnumPopupMode::DIRECTION_MODE;
}

NoticePopup::~NoticePopup()
{
    // A notice deleted while open doesn't pass through leave(), so the flag is cleared here.
    if (isOpen())
        s_isPopup = false;
}

void NoticePopup::leave()
{
    s_isPopup = false;
    Clock::instance().cancel(m_closeTimer);
    Q_EMIT popupCloseEvent();
}

void NoticePopup::press(void (NoticePopup::*told)())
{
    click();
    // A receiver of the signal may delete the notice, so it is closed only if it still exists.
    const QPointer<NoticePopup> self(this);
    if (told)
        Q_EMIT(this->*told)();
    if (self)
        close(true);
}
