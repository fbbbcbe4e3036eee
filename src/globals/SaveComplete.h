#pragma once

#include "foundation/Event.h"

/// The end of a save of the learning history.
class SaveComplete : public Event
{
public:
    static inline const EventType<SaveComplete> SAVE_Complete{QStringLiteral("saveComplete")};

    SaveComplete(const EventType<SaveComplete> &type, bool success, bool bubbles = false, bool cancelable = false)
        : Event(type.text, bubbles, cancelable)
        , isSuccess(success)
    {
    }

    const bool isSuccess;
};
