#pragma once

#include "foundation/Event.h"

#include <optional>
#include <typeindex>

/// Names an effect: a constant of any enumeration of effects.
class EffectId
{
public:
    template <typename E>
    requires std::is_enum_v<E> EffectId(E constant)
        : m_enumClass(typeid(E))
        , m_constant(int(constant))
    {
    }

    std::type_index enumClass() const { return m_enumClass; }
    /// The constant if it is one of this enumeration.
    template <typename E> std::optional<E> as() const
    {
        return m_enumClass == typeid(E) ? std::optional(E(m_constant)) : std::nullopt;
    }
    bool operator==(const EffectId &) const = default;

private:
    std::type_index m_enumClass;
    int m_constant;
};

/// An effect sound has ended, was stopped or cannot be played.
class EffectSoundEndedEvent : public Event
{
public:
    static inline const EventType<EffectSoundEndedEvent> EFFECT_SOUND_ENDED{QStringLiteral("EffectSoundEnded")};

    explicit EffectSoundEndedEvent(const EventType<EffectSoundEndedEvent> &type, EffectId effectEnum,
        bool bubbles = false, bool cancelable = false)
        : Event(type.text, bubbles, cancelable)
        , effectEnum(effectEnum)
    {
    }

    const EffectId effectEnum;
};
