#pragma once

#include "foundation/Event.h"
#include "media/native/NativeContext.h"

/// What all wrappers of native extensions have in common. Where an extension can't be opened every call answers false,
/// 0 or an empty text, so that the caller goes on without it.
class NativeExtension : public QObject
{
protected:
    explicit NativeExtension(const QString &extensionId, EventDispatcher *target = nullptr);

    QVariant call(const QString &function, const QVariantList &arguments = {}) const;
    /// Like a call that answers true or false. Where the extension is missing, its failure is noticed later, as if it
    /// had tried.
    bool request(const QString &function, const QVariantList &arguments, const QString &failure);

    virtual void onStatusHandler(const QString &, const QString &) { }
    void raise(Event &&event) const;

private:
    const std::unique_ptr<NativeContext> m_context;
    const QPointer<EventDispatcher> m_target;
};
