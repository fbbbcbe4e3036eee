/*
 * Shows a reminder with a sound once the learner has been still for the set time; each touch()
 * while watching hides it and starts the wait again.
 */
#include "study/RestReminder.h"

#include "media/DefaultEffectEnum.h"
#include "media/EffectPlayer.h"

void RestReminder::start()
{
    m_isWatching = true;
    touch();
}

void RestReminder::stop()
{
    m_isWatching = false;
    m_rest.next();
    show(false);
}

void RestReminder::touch()
{
    if (!m_isWatching)
        return;
    m_rest.next();
    show(false);
    m_rest.later(m_restMs, [this] {
        playEffect(DefaultEffectEnum::WRONG_NOTICE);
        show(true);
    });
}

void RestReminder::show(bool isShown)
{
    // Most touches find nothing shown, so changed() goes out only on a real switch.
    if (isShown == m_isShown)
        return;
    m_isShown = isShown;
    Q_EMIT changed();
}
