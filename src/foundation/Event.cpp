/*
 * Keeps the listeners of a dispatcher and calls those whose type text matches an event.
 */
#include "foundation/Event.h"

#include "foundation/LinkedHashMap.h"

QString CustomEvent::toString() const
{
    const auto flag = [](bool value) { return value ? QStringLiteral("true") : QStringLiteral("false"); };
    return QStringLiteral("[CustomEvent type=%1 data=%2 bubbles=%3 cancelable=%4]")
        .arg(type, textForm(data), flag(bubbles), flag(cancelable));
}

EventDispatcher::Listener EventDispatcher::add(const QString &type, QObject *owner, std::function<void(Event &)> call)
{
    // Entries of dead owners are cleared out here; until then dispatchEvent() skips them. Names
    // start at 1, so 0 is never a listener.
    m_entries.removeIf([](const Entry &entry) { return !entry.owner; });
    m_entries.append({++m_lastName, type, owner, std::move(call)});
    return m_lastName;
}

void EventDispatcher::stopListening(Listener listener)
{
    m_entries.removeIf([listener](const Entry &entry) { return entry.name == listener; });
}

void EventDispatcher::dispatchEvent(Event &event)
{
    // A listener may delete this dispatcher; the guard then keeps the remaining ones from being
    // called.
    const QPointer<EventDispatcher> self(this);
    // The loop runs over a copy, because listeners may add or remove entries while it lasts.
    const QList<Entry> listeners = m_entries;
    for (const Entry &listener : listeners) {
        if (self && listener.owner && listener.type == event.type)
            listener.call(event);
    }
}
