/*
 * Shows the ready picture, fades it out, fades the start picture in and closes after a wait. The
 * states "start" and "complete" show a single picture instead. Timers drive the steps.
 */
#include "popups/ReadyPopup.h"

ReadyPopup &ReadyPopup::getInstance()
{
    static ReadyPopup popup;
    return popup;
}

void ReadyPopup::show(Owner owner, bool isModal, const QString &state)
{
    if (isOpen())
        return;
    const bool isComplete = state == u"complete";
    if (readyImage.isEmpty() || startImage.isEmpty() || (isComplete && completeImage.isEmpty())) {
        // Nothing opens, but whoever waits for the end is still told.
        Q_EMIT ReadyPopupEnd();
        return;
    }
    const bool isStart = state == u"start";
    setPicture(isComplete ? completeImage : isStart ? startImage : readyImage);
    stopFade();
    open(owner, isModal);
    constexpr int CompleteMs = 2000;
    m_timer = StudyClock::instance().later(isComplete ? CompleteMs : readyHeadTime, this, [this, isComplete, isStart] {
        if (isComplete || isStart)
            close();
        else
            fade(1, 0, readyFadeTime, [this] { goOnToStart(); });
    });
}

void ReadyPopup::goOnToStart()
{
    setPicture(startImage);
    fade(0, 1, startFadeTime,
        [this] { m_timer = StudyClock::instance().later(startRemoveReadyTime, this, [this] { close(); }); });
}

void ReadyPopup::leave()
{
    // Cancels the wait, and stopFade() the fade with its follow-up, so that closing midway doesn't
    // go on to the start picture.
    StudyClock::instance().cancel(m_timer);
    stopFade();
    Q_EMIT ReadyPopupEnd();
}
