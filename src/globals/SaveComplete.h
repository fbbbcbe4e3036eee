#pragma once

#include "foundation/Event.h"

/// The end of a save of the learning history.
class SaveComplete : public Event
{
public:
    static inline const QString SAVE_Complete = QStringLiteral("saveComplete");

    SaveComplete(QString type, bool success, bool bubbles = false, bool cancelable = false)
        : Event(std::move(type), bubbles, cancelable)
        , isSuccess(success)
    {
    }

    const bool isSuccess;
};
