/*
 * Fades a picture with two StudyClock timers: one sets the opacity frame by frame, the other ends
 * the fade.
 */
#include "popups/PicturePopup.h"

void PicturePopup::setPicture(const QString &picture)
{
    m_picture = picture;
    Q_EMIT changed();
}

void PicturePopup::fade(double from, double to, int ms, const Clock::Call &ended)
{
    stopFade();
    setOpacity(from);
    m_frames =
        StudyClock::instance().everyFrame(this, [this, from, to, ms, start = StudyClock::instance().milliseconds()] {
            // From 1 to 0 in 400 ms, after 100 ms: 1 + (0 - 1) * 100 / 400 = 0.75.
            setOpacity(from + (to - from) * double(StudyClock::instance().milliseconds() - start) / ms);
        });
    m_end = StudyClock::instance().later(ms, this, [this, to, ended] {
        StudyClock::instance().cancel(m_frames);
        setOpacity(to);
        // Comes last, because the call may start the next fade.
        if (ended)
            ended();
    });
}

void PicturePopup::stopFade()
{
    StudyClock::instance().cancel(m_frames);
    StudyClock::instance().cancel(m_end);
    setOpacity(1);
}

void PicturePopup::setOpacity(double opacity)
{
    m_opacity = opacity;
    Q_EMIT changed();
}
