/*
 * Offers the commands of a sound player by name and passes them to one SoundDeck, which keeps the
 * sound, its position, volume and speed. Each handler only converts arguments and results; a sound
 * that reaches its end is reported as the status COMPLETION.
 */
#include "media/native/NativeSoundPlayer.h"

#include <QStringDecoder>

namespace
{

constexpr double FullVolume = 1000;

} // namespace

NativeSoundPlayer::NativeSoundPlayer()
{
    connect(&m_deck, &SoundDeck::completed, this, [this] { Q_EMIT status(QStringLiteral("COMPLETION"), {}); });
    offer(QStringLiteral("Open"), [this](const QVariantList &arguments) {
        // The path comes as Base64 around EUC-KR bytes, so it is unpacked first and only then
        // decoded to text.
        const QByteArray path = QByteArray::fromBase64(arguments.value(0).toString().toLatin1());
        return m_deck.open(QStringDecoder("EUC-KR")(path));
    });
    // the first argument names the player, of which each context has one
    const auto number = [](const QVariantList &arguments) { return arguments.value(1).toDouble(); };
    offer(QStringLiteral("Close"), [this](const QVariantList &) {
        m_deck.close();
        return true;
    });
    offer(QStringLiteral("Stop"), [this](const QVariantList &) { return m_deck.stop(); });
    offer(QStringLiteral("Play"), [this](const QVariantList &) { return m_deck.play(); });
    offer(QStringLiteral("Pause"), [this](const QVariantList &) { return m_deck.pause(); });
    // Same as Play, since the deck goes on from the position that pause() has kept.
    offer(QStringLiteral("Resume"), [this](const QVariantList &) { return m_deck.play(); });
    offer(QStringLiteral("GetLength"), [this](const QVariantList &) { return m_deck.length(); });
    offer(QStringLiteral("GetPosition"), [this](const QVariantList &) { return m_deck.position(); });
    offer(QStringLiteral("Seek"), [=, this](const QVariantList &arguments) { return m_deck.seek(number(arguments)); });
    offer(QStringLiteral("SetSpeed"), [=, this](const QVariantList &arguments) {
        m_deck.setSpeed(number(arguments));
        return true;
    });
    offer(QStringLiteral("SetVolume"), [=, this](const QVariantList &arguments) {
        // 500 becomes 0.5. The deck limits the result to 0 to 1, so after 1500 GetVolume answers
        // 1000.
        m_deck.setVolume(number(arguments) / FullVolume);
        return true;
    });
    offer(QStringLiteral("GetVolume"), [this](const QVariantList &) { return m_deck.volume() * FullVolume; });
}
