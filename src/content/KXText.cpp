/*
 * Normalises the texts of a line as they are stored and works out its blank forms, times and
 * chunks. Blanked key words and chunks count words by the single blanks that the setters leave, so
 * the English text has to be set before them. Chunks are kept as the indexes of their last words.
 * A time is picked from one of three sets, by the line's sound source, when it is read.
 */
#include "content/KXText.h"

#include "foundation/Numbers.h"

namespace
{

/// Two passes: a run of up to four blanks becomes one.
QString withSingleBlanks(QString text)
{
    const QString two = QStringLiteral("  "), one = QStringLiteral(" ");
    return text.contains(two) ? text.replace(two, one).replace(two, one) : text;
}

QString withRole(const QString &role, const QString &text)
{
    return role.isEmpty() ? text : role + " : " + text;
}

} // namespace

QString KXText::withoutLetters(const QString &text)
{
    QString result = text;
    for (QChar &character : result) {
        // The bit 0x20 turns a capital into its small letter, "A" (0x41) into "a" (0x61), so one
        // range covers both; digits and Hangul stay.
        const char16_t code = character.unicode() | 0x20;
        if (code >= u'a' && code <= u'z')
            character = u'_';
    }
    return result;
}

void KXText::setTextEN(const QString &text)
{
    m_textEN = withSingleBlanks(text.trimmed());
}

void KXText::setTextKR(const QString &text)
{
    m_textKR = withSingleBlanks(text);
}

void KXText::setExEN(const QString &text)
{
    m_exEN = withSingleBlanks(text);
}

void KXText::setExKR(const QString &text)
{
    m_exKR = withSingleBlanks(text);
}

void KXText::setKoreanTextBlank(const QString &text)
{
    m_koreanTextBlank = withSingleBlanks(text);
}

void KXText::setEnglishTextSpecificBlank()
{
    QStringList words = m_textEN.split(u' ');
    for (int i = 0; i < words.size(); ++i) {
        if (specificBlank.containsKey(i))
            words[i] = withoutLetters(words.at(i));
    }
    m_specificBlank = words.join(u' ').trimmed();
}

KXText::Time KXText::ofSource(Time plain, Time mp3, Time vod) const
{
    switch (studySoundSource) {
    case StudySoundSourcesEnum::MP3:
        return mp3;
    case StudySoundSourcesEnum::VOD:
        return vod;
    case StudySoundSourcesEnum::None:
        break;
    }
    return plain;
}

void KXText::parse(const QString &text, Time &start, Time &end)
{
    const auto timeOf = [](const QString &piece) {
        return piece.trimmed().isEmpty() ? Time() : Time(wholeReal(piece));
    };
    const QStringList pieces = text.split(u',');
    start = timeOf(pieces.first());
    // Without a comma the end is left alone.
    if (pieces.size() > 1)
        end = start ? timeOf(pieces.at(1)) : wholeReal(pieces.at(1)); // "," is a line that nobody hears
}

QString KXText::fullTextEnglish() const
{
    return withRole(roleNameEnglish, m_textEN);
}

QString KXText::fullTextKorean() const
{
    return withRole(roleNameKorean, m_textKR);
}

void KXText::setChunkArray(const QString &text)
{
    m_chunkArray = text;
    m_chunkIndexes.clear();
    for (const QString &piece : text.split(u','))
        m_chunkIndexes.append(wholeInteger(piece));

    // For six words and "1,3" the last word, 5, is added, and the text becomes "1,3,5".
    const int wordCount = int(m_textEN.count(u' ')) + 1;
    if (!m_chunkIndexes.contains(wordCount - 1)) {
        m_chunkIndexes.append(wordCount - 1);
        m_chunkArray += u',' + QString::number(wordCount - 1);
    }

    m_wordChunks.clear();
    qsizetype next = 0;
    int chunk = 0;
    // Moves on by at most one chunk a word, so the indexes have to ascend. With ends 1, 3 and 5
    // the six words get 0, 0, 1, 1, 3, 3.
    for (int word = 0; word < wordCount; ++word) {
        if (next < m_chunkIndexes.size() && word > m_chunkIndexes.at(next))
            chunk = m_chunkIndexes.at(next++);
        m_wordChunks.append(chunk);
    }
}

void KXText::setChunkIndexes(const QList<int> &indexes)
{
    QStringList texts;
    for (const int index : indexes)
        texts.append(QString::number(index));
    m_chunkArray = texts.join(u',');
    m_chunkIndexes = indexes;
}

QStringList KXText::chunkList() const
{
    QStringList chunks;
    QStringList chunk;
    const QStringList words = m_textEN.split(u' ');
    for (int i = 0; i < words.size() && chunks.size() < m_chunkIndexes.size(); ++i) {
        chunk.append(words.at(i));
        // The number of chunks made so far is also the place of the end to reach next; words after
        // the last end are dropped.
        if (i >= m_chunkIndexes.at(chunks.size())) {
            chunks.append(chunk.join(u' ').trimmed());
            chunk.clear();
        }
    }
    return chunks;
}

QList<double> KXText::times(const QString &array)
{
    QList<double> seconds;
    // An empty piece becomes -1 instead of being skipped, so that later times keep their places.
    for (const QString &piece : array.split(u','))
        seconds.append(piece.isEmpty() ? -1 : wholeReal(piece));
    return seconds;
}
