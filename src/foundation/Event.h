#pragma once

#include <QObject>
#include <QPointer>
#include <QVariant>

#include <functional>
#include <type_traits>

/// The text that names a type of event, and the class that its events have.
template <typename E> struct EventType {
    QString text;
};

/// Something that happened, named by its type text.
class Event
{
public:
    explicit Event(const EventType<Event> &type, bool bubbles = false, bool cancelable = false)
        : Event(type.text, bubbles, cancelable)
    {
    }
    virtual ~Event() = default;

    void preventDefault() { m_prevented = m_prevented || cancelable; }
    bool isDefaultPrevented() const { return m_prevented; }

    const QString type;
    const bool bubbles;
    const bool cancelable;

protected:
    explicit Event(QString type, bool bubbles = false, bool cancelable = false)
        : type(std::move(type))
        , bubbles(bubbles)
        , cancelable(cancelable)
    {
    }

private:
    bool m_prevented = false;
};

/// The payload event through which sockets, timers, recorders, players and panels report.
class CustomEvent : public Event
{
public:
    explicit CustomEvent(
        const EventType<CustomEvent> &type, QVariant data = {}, bool bubbles = false, bool cancelable = false)
        : Event(type.text, bubbles, cancelable)
        , data(std::move(data))
    {
    }

    CustomEvent clone() const { return CustomEvent({type}, data, bubbles, cancelable); }
    QString toString() const;

    QVariant data;
};

/// Raises events by their type text where that text is part of a contract. Listeners are called at once, in the order
/// in which they came; one that comes or goes meanwhile counts from the next event on.
class EventDispatcher : public QObject
{
public:
    using QObject::QObject;
    using Listener = quint64;

    /// Hears events of this type until the owner or the dispatcher dies.
    template <typename E>
    Listener listen(const EventType<E> &type, QObject *owner, std::function<void(std::type_identity_t<E> &)> call)
    {
        return add(type.text, owner, [call = std::move(call)](Event &event) {
            if (auto *wanted = dynamic_cast<E *>(&event))
                call(*wanted);
        });
    }
    void stopListening(Listener listener);
    void dispatchEvent(Event &event);
    void dispatchEvent(Event &&event) { dispatchEvent(event); }

private:
    struct Entry {
        Listener name;
        QString type;
        QPointer<QObject> owner;
        std::function<void(Event &)> call;
    };
    Listener add(const QString &type, QObject *owner, std::function<void(Event &)> call);

    QList<Entry> m_entries;
    Listener m_lastName = 0;
};
