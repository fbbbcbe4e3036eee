#pragma once

#include "foundation/Event.h"
#include "media/native/NativeContext.h"

/// What all wrappers of native extensions have in common. Where an extension can't be opened every call answers false,
/// 0 or an empty text, so that the caller goes on without it.
class NativeExtension : public QObject
{
public:
    // what targets hear, each from the wrappers that say so
    static inline const EventType<Event> COMPLETION{QStringLiteral("COMPLETION")};
    static inline const EventType<CustomEvent> VU_METER{QStringLiteral("VU_METER")};
    static inline const EventType<CustomEvent> UPLOAD_SUCCESS{QStringLiteral("UPLOAD_SUCCESS")};
    static inline const EventType<CustomEvent> UPLOAD_FAIL{QStringLiteral("UPLOAD_FAIL")};
    static inline const EventType<CustomEvent> REQ_RECOGNIZE_SUCCESS{QStringLiteral("REQ_RECOGNIZE_SUCCESS")};
    static inline const EventType<CustomEvent> REQ_RECOGNIZE_FAIL{QStringLiteral("REQ_RECOGNIZE_FAIL")};

protected:
    explicit NativeExtension(const QString &extensionId, EventDispatcher *target = nullptr);

    QVariant call(const QString &function, const QVariantList &arguments = {}) const;
    /// Like a call that answers true or false. Where the extension is missing, its failure is noticed later, as if it
    /// had tried.
    bool request(const QString &function, const QVariantList &arguments, const EventType<CustomEvent> &failure);

    virtual void onStatusHandler(const QString &, const QString &) { }
    void raise(Event &&event) const;

private:
    const std::unique_ptr<NativeContext> m_context;
    const QPointer<EventDispatcher> m_target;
};
