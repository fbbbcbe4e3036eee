#include "media/native/NativeContext.h"

#include "media/native/Native3gpPlayer.h"
#include "media/native/Native3gpRecorder.h"
#include "media/native/NativeExec.h"
#include "media/native/NativeHWKeyboard.h"
#include "media/native/NativeSoundPlayer.h"
#include "media/native/NativeSystem.h"
#include "media/native/NativeWavRecorder.h"

namespace
{

template <typename Context> std::unique_ptr<NativeContext> make()
{
    return std::make_unique<Context>();
}

std::unique_ptr<NativeContext> makeFor(const QString &extensionId)
{
    static const QHash<QString, std::unique_ptr<NativeContext> (*)()> makers{
        {QStringLiteral("com.pelorn.ane.ANE3gpRecorder"), make<Native3gpRecorder>},
        {QStringLiteral("com.pelorn.ane.ANEWavRecorder"), make<NativeWavRecorder>},
        {QStringLiteral("com.pelorn.ane.ANE3gpPlayer"), make<Native3gpPlayer>},
        {QStringLiteral("com.pelorn.ane.ANESoundPlayer"), make<NativeSoundPlayer>},
        {QStringLiteral("com.pelorn.ane.ANESystem"), make<NativeSystem>},
        {QStringLiteral("com.pelorn.ane.ANEExec"), make<NativeExec>},
        {QStringLiteral("com.pelorn.ane.ANEHWKeyboard"), make<NativeHWKeyboard>},
    };
    const auto maker = makers.value(extensionId);
    return maker ? maker() : nullptr;
}

NativeContext::Factory s_factory = makeFor;

} // namespace

std::unique_ptr<NativeContext> NativeContext::open(const QString &extensionId)
{
    return s_factory(extensionId);
}

void NativeContext::replaceFactory(Factory factory)
{
    s_factory = std::move(factory);
}

QVariant NativeContext::call(const QString &function, const QVariantList &arguments)
{
    const auto found = m_functions.constFind(function);
    return found == m_functions.constEnd() ? QVariant() : (*found)(arguments);
}

void NativeContext::offer(const QString &function, std::function<QVariant(const QVariantList &)> call)
{
    m_functions.insert(function, std::move(call));
}

void NativeContext::report(const QString &code, const QString &level)
{
    QMetaObject::invokeMethod(
        this, [=, this] { Q_EMIT status(code, level); }, Qt::QueuedConnection);
}
