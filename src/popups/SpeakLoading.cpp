/*
 * Animates a wait: a repeating timer for each loop writes the next numbered file name into the one
 * shared picture and signals the view.
 */
#include "popups/SpeakLoading.h"

void SpeakLoading::start(Loop &loop, const QString &pictures)
{
    constexpr int FrameMs = 100;
    constexpr int FrameCount = 12;
    loop.pictures = pictures;
    // A start while the timer runs only swaps the pictures, which the next tick picks up.
    if (!loop.timer)
        loop.timer = Clock::instance().every(FrameMs, this, [this, &loop] {
            // Goes from 1 to 12 and round again: 0 and 12 both give 1, written as 01.
            loop.frame = loop.frame % FrameCount + 1;
            m_picture = "images/common/" + loop.pictures.arg(loop.frame, 2, 10, QChar('0'));
            Q_EMIT changed();
        });
    m_isRunning = true;
    Q_EMIT changed();
}

void SpeakLoading::stop(Loop &loop)
{
    Clock::instance().cancel(loop.timer);
    loop.frame = 0;
    m_isRunning = false;
    Q_EMIT changed();
}
