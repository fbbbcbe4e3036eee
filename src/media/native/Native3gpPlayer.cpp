#include "media/native/Native3gpPlayer.h"

Native3gpPlayer::Native3gpPlayer()
{
    connect(&m_deck, &SoundDeck::completed, this, [this] { Q_EMIT status(QStringLiteral("COMPLETION"), {}); });
    offer(QStringLiteral("initPlayer"),
        [this](const QVariantList &arguments) { return m_deck.open(arguments.value(0).toString()); });
    offer(QStringLiteral("releasePlayer"), [this](const QVariantList &) {
        m_deck.close();
        return QVariant();
    });
    offer(QStringLiteral("stopPlayer"), [this](const QVariantList &) { return m_deck.stop(); });
    offer(QStringLiteral("start"), [this](const QVariantList &) { return m_deck.play(); });
    offer(QStringLiteral("pause"), [this](const QVariantList &) { return m_deck.pause(); });
    offer(QStringLiteral("isPlaying"), [this](const QVariantList &) { return m_deck.isPlaying(); });
    offer(QStringLiteral("getDuration"), [this](const QVariantList &) { return m_deck.length(); });
    offer(QStringLiteral("getCurrentPosition"), [this](const QVariantList &) { return m_deck.position(); });
    offer(QStringLiteral("seek"),
        [this](const QVariantList &arguments) { return m_deck.seek(arguments.value(0).toDouble()); });
}
