#include "controls/TypingWordAreaLogic.h"

void TypingWordAreaLogic::releaseKey(bool isEnter, bool withControl)
{
    if (withControl)
        return;
    dropSurplus();
    TypingTextAreaLogic::releaseKey(isEnter, withControl);
}

void TypingWordAreaLogic::takeWrong(int index, QChar typed)
{
    Q_EMIT spellWrong();
    put(index, {typed, Mark::Wrong});
}
