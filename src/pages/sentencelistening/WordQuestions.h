#pragma once

#include <QStringList>

#include <optional>

namespace sentencelistening
{

/// A word of a sentence is blank, and the learner has two to choose from.
struct WordQuestion {
    int word; ///< its place in the sentence
    QString answer;
    QStringList choices; ///< a wrong one that was chosen is empty
    bool isAnswered = false;
};

/// Which sentences ask for a word, and which word that is: one sentence in three, and each three until one was answered
/// right.
class WordQuestions
{
public:
    /// The English texts of all sentences.
    explicit WordQuestions(const QStringList &texts = {});

    /// The question of a sentence that is about to be shown, if it has one. In order, as the learner comes to them.
    /// Where the English text is not shown, nothing is asked.
    std::optional<WordQuestion> ask(int sentence, bool isEnglishShown);
    /// The last one was answered right.
    void answered() { m_isAnswered = true; }
    /// The learner went back to the start. Up to there he is asked no more.
    void stoppedAt(int sentence) { m_stopIndex = std::max(m_stopIndex, sentence); }

private:
    /// Whether a word is worth asking for, or a good wrong choice.
    static bool getWordFilter(const QString &word);
    /// A place in the sentence.
    static int generateCorrect(const QStringList &words);
    /// Empty when the sentences have no other word.
    QString generateWrong(const QString &answer) const;

    QList<QStringList> m_sentences; ///< word by word
    int m_stopIndex = 0;
    bool m_isAnswered = false; ///< in the three sentences at hand
};

} // namespace sentencelistening
