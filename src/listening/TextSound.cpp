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
    m_line = line;
    m_following = std::move(following);
    m_then = std::move(then);
    m_polling.next();
    m_polling.every(PollMs, [this] { follow(); });
    m_sound.play(fileOf(line), m_lines.at(line).start, endOfText(), [this] { textEnded(); });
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

/// A last line without an end is heard to that of the file.
double TextSound::endOfText() const
{
    return m_lines.last().end > m_lines.last().start ? std::ranges::max(m_lines, {}, &StudyLine::end).end : -1;
}

void TextSound::follow()
{
    if (m_line + 1 == m_lines.size())
        return;
    const bool isFollowed = runsOn();
    if (player().position() < m_lines.at(m_line).end - (isFollowed ? AheadMs : 0))
        return;
    if (isFollowed)
        return m_following.begins(++m_line);
    stop();
    const PageSound::Then then = m_then;
    then();
}

void TextSound::textEnded()
{
    if (m_sound.isMissing())
        return play(m_line, m_then);
    m_polling.next();
    while (runsOn())
        m_following.begins(++m_line);
    const PageSound::Then then = m_then;
    then();
}
