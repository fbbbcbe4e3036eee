/*
 * Forwards calls to the native extension, each with the soundID of this object, and raises
 * COMPLETION when the extension reports it.
 */
#include "media/ANESoundPlayer.h"

#include "foundation/Clock.h"

#include <QStringEncoder>

namespace
{

QString encoded(const QString &text)
{
    const QByteArray bytes = QStringEncoder("EUC-KR")(text);
    return QString::fromLatin1(bytes.toBase64());
}

} // namespace

// The format without an exponent keeps all digits of the time; by default 1700000000000 would
// become 1.7e+12.
ANESoundPlayer::ANESoundPlayer(EventDispatcher *target)
    : NativeExtension(EXTENSION_ID, target)
    , soundID(encoded(QStringLiteral("sound") + QString::number(currentTimeMillis(), 'f', 0)))
{
}

// Here the identity comes second, unlike in ask.
bool ANESoundPlayer::open(const QString &filep)
{
    return call(QStringLiteral("Open"), {encoded(filep), soundID}).toBool();
}

double ANESoundPlayer::currentTimeMillis()
{
    const QDateTime now = Clock::instance().now();
    // The offset is in seconds; at UTC+9 this takes off 32,400,000 ms.
    return double(now.toMSecsSinceEpoch() - now.offsetFromUtc() * 1000LL);
}

QVariant ANESoundPlayer::ask(const QString &function, const QVariantList &arguments) const
{
    return call(function, QVariantList{soundID} + arguments);
}

void ANESoundPlayer::onStatusHandler(const QString &code, const QString &)
{
    if (code == COMPLETION.text)
        raise(Event(COMPLETION, true));
}
