#include "media/NativeExtension.h"

#include "foundation/Log2File.h"

NativeExtension::NativeExtension(const QString &extensionId, EventDispatcher *target)
    : m_context(NativeContext::open(extensionId))
    , m_target(target)
{
    if (m_context)
        connect(m_context.get(), &NativeContext::status, this, &NativeExtension::onStatusHandler);
    else
        Log2File::getInstance().logging(extensionId, Log2File::WARN, QStringLiteral("can't be opened"));
}

QVariant NativeExtension::call(const QString &function, const QVariantList &arguments) const
{
    return m_context ? m_context->call(function, arguments) : QVariant();
}

bool NativeExtension::request(
    const QString &function, const QVariantList &arguments, const EventType<CustomEvent> &failure)
{
    if (m_context)
        return m_context->call(function, arguments).toBool();
    QMetaObject::invokeMethod(
        this, [this, failure] { onStatusHandler(failure.text, QStringLiteral("no native extension")); },
        Qt::QueuedConnection);
    return false;
}

void NativeExtension::raise(Event &&event) const
{
    if (m_target)
        guarded(event.type, [&] { m_target->dispatchEvent(event); });
}
