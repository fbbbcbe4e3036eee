/*
 * Steps through the ticked sentences by index. hear starts a sound, and its end comes back through
 * soundEnded, which repeats the sentence or goes on by goOn to sentenceNext until none is left.
 * m_sentence holds the place in the run while m_sounding is what is heard, so a replay can differ
 * from the place and return to it. stop keeps the place and the list; end drops both.
 */
#include "listening/ScriptPlayer.h"

#include "media/DefaultEffectEnum.h"
#include "media/EffectPlayer.h"

namespace
{

constexpr int StartMs = 300;

} // namespace

void ScriptPlayer::start(const QList<SentenceControl *> &sentences, int sentence, bool isText)
{
    end();
    m_sentences = sentences;
    QList<StudyLine> lines;
    for (const SentenceControl *one : sentences)
        lines.append(one->line);
    m_sound.setLines(lines);
    m_isText = isText;
    m_wasHeard = false;
    begin();
    // begin sets m_sentence to -1, so the given one must be stored after it; sentenceNext then
    // looks from the one behind it.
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
    // A replay doesn't count. With m_repeat at 3 the sentence is heard again at counts 1 and 2,
    // and left at 3.
    if (m_replayed < 0 && ++m_heard < m_repeat)
        hear(m_sentence);
    else
        goOn();
}

void ScriptPlayer::goOn()
{
    // Read before m_replayed is cleared. With the place at 4, a replay of 1 leads back to 4, but a
    // replay of 4 itself goes on to the next ticked one.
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
    // leaveFor has set it to count(), which is no valid index.
    m_sentence = count() - 1;
    m_wasHeard = true;
    stop();
}

/// All on the way there are left, too.
void ScriptPlayer::leaveFor(int sentence)
{
    const int former = std::exchange(m_sentence, sentence);
    m_heard = 0;
    // From 2 to 5 it reports 2, 3 and 4; from -1 it starts at 0.
    for (int left = std::max(0, former); left < sentence; ++left)
        Q_EMIT sentenceLeft(left);
}

void ScriptPlayer::hear(int sentence)
{
    m_turn.next();
    m_isPaused = false;
    m_sounding = sentence;
    const auto then = [this] { soundEnded(); };
    // Running on fits only a run in which each sentence is heard once; otherwise soundEnded must
    // be called after each of them.
    if (m_isText && m_repeat == 1 && !m_hasEnded && m_replayed < 0)
        m_sound.playOn(sentence,
            {.isWanted = [this](int next) { return isWanted(next); }, .begins = [this](int next) { runInto(next); }},
            then);
    else
        m_sound.play(sentence, then);
    Q_EMIT changed();
}

void ScriptPlayer::runInto(int sentence)
{
    leaveFor(sentence);
    m_sounding = sentence;
    Q_EMIT changed();
}

bool ScriptPlayer::isWanted(int sentence) const
{
    return m_sentences.at(sentence)->isTicked;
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
    // After a stop only this sentence is heard, as m_hasEnded stays true and goOn stops.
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
    click();
    m_speed = speed;
    m_sound.player().setPlaySpeed(speed);
    Q_EMIT changed();
}

void ScriptPlayer::changeRepeat(int repeat)
{
    m_repeat = repeat;
    Q_EMIT changed();
}
