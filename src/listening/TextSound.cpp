/*
 * Plays the lines of a text from their sound files, singly by play or in one piece by playOn.
 * While a piece sounds, follow polls the position and moves m_line on when the next line is due;
 * textEnded takes over when the sound itself ends first. setLines must come before either, as both
 * index m_lines.
 */
#include "listening/TextSound.h"

#include <algorithm>

namespace
{

constexpr int PollMs = 50;
constexpr int AheadMs = 300; ///< the next line is shown before it is heard

} // namespace

void TextSound::play(int line, PageSound::Then then)
{
    m_polling.next();
    m_sound.playLine(fileOf(line), m_lines.at(line).start, m_lines.at(line).end, std::move(then));
}

void TextSound::playOn(int line, Following following, PageSound::Then then)
{
    if (!m_lines.at(line).hasTimes())
        return play(line, std::move(then));
    m_line = line;
    m_following = std::move(following);
    m_then = std::move(then);
    m_polling.next();
    m_polling.every(PollMs, [this] { follow(); });
    m_sound.play(fileOf(line), m_lines.at(line).start, endOfPiece(), [this] { textEnded(); });
}

void TextSound::stop()
{
    m_polling.next();
    m_sound.stop();
}

QString TextSound::fileOf(int line)
{
    const QString &file = m_lines.at(line).sound;
    return file == player().filePath() ? QString() : file;
}

/// It may run on until then.
double TextSound::endOfPiece() const
{
    return std::max_element(m_lines.begin() + m_line, m_lines.end(), [](const StudyLine &one, const StudyLine &other) {
        return one.end < other.end;
    })->end;
}

/// Only into the line that comes next in the sound, too. Some stand elsewhere there, and others nowhere.
bool TextSound::runsOn() const
{
    if (m_line + 1 == m_lines.size())
        return false;
    const StudyLine &line = m_lines.at(m_line), &next = m_lines.at(m_line + 1);
    // In one file, lines starting at 1000, 5000 and 3000 don't run on from the first to the
    // second, as the third is heard between them.
    const auto isBetween = [&](const StudyLine &other) {
        return other.sound == line.sound && other.start > line.start && other.start < next.start;
    };
    return next.hasTimes() && next.sound == line.sound && next.start >= line.start
        && std::ranges::none_of(m_lines, isBetween) && !m_sound.player().isBehindEnd(next.start)
        && m_following.isWanted(m_line + 1);
}

void TextSound::follow()
{
    if (m_line + 1 == m_lines.size())
        return;
    const bool isFollowed = runsOn();
    // A line that ends at 5000 gives way at 4700 when the next one follows, else at 5000.
    if (player().position() < m_lines.at(m_line).end - (isFollowed ? AheadMs : 0))
        return;
    if (isFollowed)
        return m_following.begins(++m_line);
    stop();
    // A copy, since the call may start another piece, which replaces m_then.
    const PageSound::Then then = m_then;
    then();
}

void TextSound::textEnded()
{
    if (m_sound.isMissing())
        return play(m_line, m_then);
    m_polling.next();
    // The sound can end before follow has come to the last lines; they are still announced in
    // order.
    while (runsOn())
        m_following.begins(++m_line);
    const PageSound::Then then = m_then;
    then();
}
