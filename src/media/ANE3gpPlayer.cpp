/*
 * Passes the extension's COMPLETION status on as an event; other codes are dropped.
 */
#include "media/ANE3gpPlayer.h"

void ANE3gpPlayer::onStatusHandler(const QString &code, const QString &)
{
    if (code == COMPLETION.text)
        raise(Event(COMPLETION, true));
}
