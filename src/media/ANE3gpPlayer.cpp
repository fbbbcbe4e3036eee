#include "media/ANE3gpPlayer.h"

void ANE3gpPlayer::onStatusHandler(const QString &code, const QString &)
{
    if (code == QLatin1String("COMPLETION"))
        raise(Event(code, true));
}
