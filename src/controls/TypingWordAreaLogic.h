#pragma once

#include "controls/TypingTextAreaLogic.h"

/// Types single words: a wrong letter stays and is told at once, and the next one follows it.
class TypingWordAreaLogic : public TypingTextAreaLogic
{
    Q_OBJECT
    QML_ELEMENT

public:
    using TypingTextAreaLogic::TypingTextAreaLogic;

    void releaseKey(bool isEnter, bool withControl) override;

Q_SIGNALS:
    void spellWrong();

protected:
    bool alwaysBlanksFirst() const override { return false; }
    void takeWrong(int index, QChar typed) override;
};
