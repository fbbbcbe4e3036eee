#pragma once

#include "popups/PicturePopup.h"

/// A picture that fades into a second one, or stands for a while, without a sound. The times are milliseconds.
class ReadyPopup : public PicturePopup
{
    Q_OBJECT

public:
    static ReadyPopup &getInstance();

    /// "ready", which goes on to the start picture, "start" or "complete". Without its pictures it is over at once.
    void show(Owner owner, bool isModal = true, const QString &state = "ready");

    QString readyImage;
    QString startImage;
    QString completeImage;
    int readyHeadTime = 500;
    int readyFadeTime = 500;
    int startFadeTime = 500;
    int startRemoveReadyTime = 0; ///< how long the start picture stands

Q_SIGNALS:
    /// However it ends, while it is still on the screen.
    void ReadyPopupEnd();

protected:
    void leave() override;

private:
    ReadyPopup() = default;
    void goOnToStart();

    Clock::Timer m_timer = 0;
};
