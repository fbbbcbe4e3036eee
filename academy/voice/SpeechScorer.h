#pragma once

#include <QStringList>

#include <memory>

struct ps_decoder_s;

/// Hears how well English words were said.
class SpeechScorer
{
public:
    /// Throws Refusal when the recogniser's model isn't installed.
    SpeechScorer();
    ~SpeechScorer();

    /// A number from 0 to 100 for each word that the recording should hold, 0 where it wasn't heard; nothing when there
    /// is no such recording. One call at a time.
    QList<int> score(const QString &path, const QStringList &words);

private:
    QStringList spellingsOf(const QString &word) const;

    using Decoder = std::unique_ptr<ps_decoder_s, int (*)(ps_decoder_s *)>;
    const Decoder m_decoder;
    const Decoder m_decoderForChildren;
};
