#include "media/WavToMp3ConvertorOfScript.h"

void WavToMp3ConvertorOfScript::sampleRateCheckAndChange(bool isFirstScript)
{
    m_waiting = isFirstScript ? m_scriptSounds.mid(0, 1) : m_scriptSounds.mid(1);
    changeNext();
}

void WavToMp3ConvertorOfScript::changeNext()
{
    if (!m_waiting.isEmpty())
        m_convertor.change(m_waiting.takeFirst(), [this] { changeNext(); });
}
