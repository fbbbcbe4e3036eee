#pragma once

#include "content/KXTextTypeEnum.h"
#include "content/StudySoundSourcesEnum.h"
#include "foundation/LinkedHashMap.h"

#include <memory>
#include <optional>

/// One line of a contents or a script: its texts, the forms that show blanks, when it is heard, and what it is used
/// for. Fields are plain values; what has a rule behind it is a call. Times are seconds.
class KXText
{
public:
    /// The text with every letter from a to z replaced by "_".
    static QString withoutLetters(const QString &text);

    /// Stored without white space at its ends, and with single blanks between its words.
    const QString &textEN() const { return m_textEN; }
    void setTextEN(const QString &text);
    /// These four are stored with single blanks.
    const QString &textKR() const { return m_textKR; }
    void setTextKR(const QString &text);
    bool hasKorean() const { return !m_textKR.trimmed().isEmpty(); }
    const QString &exEN() const { return m_exEN; }
    void setExEN(const QString &text);
    const QString &exKR() const { return m_exKR; }
    void setExKR(const QString &text);
    const QString &koreanTextBlank() const { return m_koreanTextBlank; }
    void setKoreanTextBlank(const QString &text);
    /// The English text in which only the key words have lost their letters; the whole text when it has none.
    const QString &textENSpecificBlank() const { return m_specificBlank.isEmpty() ? m_textEN : m_specificBlank; }
    void setTextENSpecificBlank(const QString &text) { m_specificBlank = text; }
    /// Makes it from the English text and `specificBlank`.
    void setEnglishTextSpecificBlank();

    /// The times within the line's sound source; setting them sets those within its own sound. A line that is given
    /// none has the first second.
    double startTime() const { return givenStartTime().value_or(0); }
    std::optional<double> givenStartTime() const { return ofSource(m_startTime, mp3StartTime, vodStartTime); }
    void setStartTime(std::optional<double> seconds) { m_startTime = seconds; }
    double endTime() const { return givenEndTime().value_or(1); }
    std::optional<double> givenEndTime() const { return ofSource(m_endTime, mp3EndTime, vodEndTime); }
    void setEndTime(std::optional<double> seconds) { m_endTime = seconds; }
    /// "start,end"; what is missing stays as it was.
    void parseTime(const QString &text) { parse(text, m_startTime, m_endTime); }
    void parseMP3Tiime(const QString &text) { parse(text, mp3StartTime, mp3EndTime); }
    void parseVODTiime(const QString &text) { parse(text, vodStartTime, vodEndTime); }

    bool displayedRoleName() const { return !roleNameEnglish.isEmpty() && isFirstRoleName; }
    /// "Role : text", or the text alone.
    QString fullTextEnglish() const;
    QString fullTextKorean() const;

    /// The words at which the line's chunks end. The English text must be set already; its last word always ends one.
    const QString &chunkArray() const { return m_chunkArray; }
    void setChunkArray(const QString &text);
    const QList<int> &chunkIndexes() const { return m_chunkIndexes; }
    void setChunkIndexes(const QList<int> &indexes);
    QStringList chunkList() const;
    /// The index itself when a chunk ends there, else -1.
    int getChunkIndex(int index) const { return m_chunkIndexes.contains(index) ? index : -1; }
    /// The end of the chunk before the word's own; -1 for a word that the text lacks.
    int getTextChunkIndex(int wordIndex) const { return m_wordChunks.value(wordIndex, -1); }
    QList<double> chunkStartTimeList() const { return times(chunkStartTimeArray); }
    QList<double> chunkEndTimeList() const { return times(chunkEndTimeArray); }

    QString eDesc, kDesc;
    QString voice = QStringLiteral("0");
    QString mp3Code;
    QString preText; ///< the markers that stood ahead of the line
    QString textPronounce;

    std::optional<double> mp3StartTime, mp3EndTime;
    std::optional<double> vodStartTime, vodEndTime;
    StudySoundSourcesEnum studySoundSource = StudySoundSourcesEnum::None;
    bool isUseBothTimeline = false;

    bool isBookmark = false; ///< the learner's own
    bool isCanPlay = true; ///< the line has a time span
    bool isDictation = true;
    bool isComposition = true;

    KXTextTypeEnum textType = KXTextTypeEnum::Normal;
    int scriptIndex = 0; ///< the line's script in its study unit
    int number = 0; ///< its place among the lines of its script
    int textIndex = -1;
    int paragraphIndex = 0;

    LinkedHashMap<int, QString> srtSentenceEN, srtSentenceKR; ///< the sentences of the line, from 0
    LinkedHashMap<int, int> blankIndexs;
    LinkedHashMap<int, QStringList> specificBlank; ///< word index of a key word to the examples offered for it
    LinkedHashMap<int, int> specificChunk; ///< word index of a key word to its length

    QString chunkStartTimeArray, chunkEndTimeArray; ///< separated by commas
    bool insertedEmptyLine = false;
    QString roleNameEnglish, roleNameKorean;
    bool isFirstRoleName = false; ///< the first of a run spoken by its role

private:
    using Time = std::optional<double>;

    Time ofSource(Time plain, Time mp3, Time vod) const;
    static void parse(const QString &text, Time &start, Time &end);
    static QList<double> times(const QString &array);

    QString m_textEN, m_textKR, m_exEN, m_exKR, m_koreanTextBlank, m_specificBlank;
    Time m_startTime, m_endTime;
    QString m_chunkArray;
    QList<int> m_chunkIndexes;
    QList<int> m_wordChunks;
};

/// Lines in their order; several lists may hold the same line.
using KXTextList = QList<std::shared_ptr<KXText>>;
