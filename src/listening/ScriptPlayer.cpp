#include "listening/ScriptPlayer.h"

#include "media/DefaultEffectEnum.h"
#include "media/EffectPlayer.h"

#include <algorithm>

namespace
{

constexpr int StartMs = 300;
constexpr int PollMs = 50;
constexpr int AheadMs = 300; ///< a text's next sentence is shown before it is heard

} // namespace

ScriptPlayer::ScriptPlayer()
{
    m_sound.player().setSpeed(true);
}

void ScriptPlayer::start(const QList<SentenceControl *> &sentences, int sentence, bool isText)
{
    end();
    m_sentences = sentences;
    m_isText = isText;
    m_wasHeard = false;
    begin();
    m_sentence = sentence;
    m_turn.later(isText ? 0 : StartMs, [this] { sentenceNext(); });
    Q_EMIT changed();
}

void ScriptPlayer::end()
{
    stop();
    m_sentences.clear();
    m_sentence = -1;
    Q_EMIT changed();
}

void ScriptPlayer::begin()
{
    m_hasEnded = false;
    m_sentence = -1;
}

void ScriptPlayer::play()
{
    if (m_hasEnded && m_sounding < 0) {
        begin();
        sentenceNext();
        return;
    }
    m_isPaused = !m_isPaused;
    if (m_sounding < 0) { // before the first sentence
        m_turn.next();
        if (!m_isPaused)
            sentenceNext();
    } else if (m_isPaused) {
        m_sound.pause();
    } else {
        m_sound.resume();
    }
    Q_EMIT changed();
}

void ScriptPlayer::stop()
{
    m_turn.next();
    m_sound.stop();
    m_sounding = -1;
    m_replayed = -1;
    m_isPaused = false;
    m_hasEnded = true;
    Q_EMIT changed();
}

void ScriptPlayer::soundEnded()
{
    if (m_replayed < 0 && ++m_heard < m_repeat)
        hear(m_sentence);
    else
        goOn();
}

void ScriptPlayer::goOn()
{
    const bool wasOther = m_replayed >= 0 && m_replayed != m_sentence;
    m_replayed = -1;
    if (m_hasEnded)
        stop();
    else if (wasOther && m_sentence >= 0)
        hear(m_sentence);
    else
        sentenceNext();
}

void ScriptPlayer::sentenceNext()
{
    leaveFor(neighbour(1));
    if (m_sentence < count())
        return hear(m_sentence);
    m_sentence = count() - 1;
    m_wasHeard = true;
    stop();
}

/// All on the way there are left, too.
void ScriptPlayer::leaveFor(int sentence)
{
    const int former = std::exchange(m_sentence, sentence);
    m_heard = 0;
    for (int left = std::max(0, former); left < sentence; ++left)
        Q_EMIT sentenceLeft(left);
}

void ScriptPlayer::hear(int sentence)
{
    m_turn.next();
    m_isPaused = false;
    m_sounding = sentence;
    const StudyLine &line = m_sentences.at(sentence)->line;
    const QString path = line.sound == m_sound.player().filePath() ? QString() : line.sound; // a file is read once
    if (m_isText && m_repeat == 1 && !m_hasEnded && m_replayed < 0) {
        m_turn.every(PollMs, [this] { followText(); });
        const auto endOf = [](const SentenceControl *one) { return one->line.end; };
        m_sound.playLine(path, line.start, endOf(std::ranges::max(m_sentences, {}, endOf)), [this] {
            leaveFor(count() - 1);
            sentenceNext();
        });
    } else {
        m_sound.playLine(path, line.start, line.end, [this] { soundEnded(); });
    }
    Q_EMIT changed();
}

/// The sound runs on, unless the next sentence is to be passed over.
void ScriptPlayer::followText()
{
    if (m_sound.isMissing()) { // each sentence takes its time
        m_isText = false;
        return hear(m_sentence);
    }
    const int next = m_sentence + 1;
    if (next == count())
        return;
    const bool runsOn = isWanted(next);
    if (m_sound.player().position() < m_sentences.at(m_sentence)->line.end - (runsOn ? AheadMs : 0))
        return;
    if (!runsOn)
        return sentenceNext();
    leaveFor(next);
    m_sounding = next;
    Q_EMIT changed();
}

bool ScriptPlayer::isWanted(int sentence) const
{
    return m_sentences.at(sentence)->isTicked && m_sentences.at(sentence)->hasSound();
}

int ScriptPlayer::neighbour(int direction) const
{
    int sentence = m_sentence + direction;
    while (sentence >= 0 && sentence < count() && !isWanted(sentence))
        sentence += direction;
    return sentence;
}

void ScriptPlayer::moveTo(int sentence)
{
    m_replayed = -1;
    m_heard = 0;
    m_sentence = sentence;
    hear(sentence);
}

void ScriptPlayer::next()
{
    if (!m_hasEnded)
        return goOn();
    if (const int next = neighbour(1); next < count())
        moveTo(next);
    else
        Q_EMIT changed(); // the spin button has moved already
}

void ScriptPlayer::back()
{
    if (const int former = neighbour(-1); former >= 0)
        moveTo(former);
    else
        Q_EMIT changed();
}

void ScriptPlayer::replay(int sentence)
{
    if (!m_sentences.at(sentence)->hasSound())
        return;
    m_replayed = sentence;
    hear(sentence);
}

void ScriptPlayer::changeSpeed(double speed)
{
    EffectPlayer::instance().play(DefaultEffectEnum::CLICK);
    m_speed = speed;
    m_sound.player().setPlaySpeed(speed);
    Q_EMIT changed();
}

void ScriptPlayer::changeRepeat(int repeat)
{
    m_repeat = repeat;
    Q_EMIT changed();
}
