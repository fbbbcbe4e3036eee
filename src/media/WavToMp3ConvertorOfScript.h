#pragma once

#include "media/WavToMp3Convertor.h"

#include <QStringList>

/// Encodes the script sounds of a study unit again at 44.1 kHz where their rate is lower, one after the other.
/// Not used by the application.
class WavToMp3ConvertorOfScript
{
public:
    /// Takes the local MP3 path of each script, in order.
    explicit WavToMp3ConvertorOfScript(QStringList scriptSounds)
        : m_scriptSounds(std::move(scriptSounds))
    {
    }

    /// The first script's sound alone, or all the others.
    void sampleRateCheckAndChange(bool isFirstScript);

private:
    void changeNext();

    const QStringList m_scriptSounds;
    QStringList m_waiting;
    WavToMp3Convertor m_convertor;
};
