/*
 * Picks which sentences get a blank and the two words offered for it. The constructor splits the
 * texts once; `ask` then draws the answer from the sentence at hand and the wrong word from all
 * sentences. Sentences must be asked in order, since the answered flag is cleared only at the
 * first of each three.
 */
#include "pages/sentencelistening/WordQuestions.h"

#include "foundation/Chance.h"
#include "study/StudyPageGroup.h"

namespace sentencelistening
{

namespace
{

constexpr int Cycle = 3;
constexpr int PoorWords = 21; ///< so many are passed over before one is taken as it is
constexpr int MostDraws = 1000;

} // namespace

WordQuestions::WordQuestions(const QStringList &texts)
{
    for (const QString &text : texts) {
        QStringList words;
        // Empty words are kept, so that an index stays the word's place in the text split at
        // blanks.
        for (const QString &word : text.split(' '))
            words.append(StudyPageGroup::withoutMarks(word));
        m_sentences.append(words);
    }
}

std::optional<WordQuestion> WordQuestions::ask(int sentence, bool isEnglishShown)
{
    const int place = sentence % Cycle;
    if (place == 0)
        m_isAnswered = false;
    if (sentence < m_stopIndex || m_isAnswered || !isEnglishShown)
        return {};
    // Of sentences 3, 4 and 5, the first two pass here one time in three, and 5 (5 % 3 = 2) every
    // time.
    if (place < Cycle - 1 && Chance::below(Cycle) > 0)
        return {};
    const QStringList &words = m_sentences.at(sentence);
    const int word = generateCorrect(words);
    const QString &answer = words.at(word);
    const QString wrong = generateWrong(answer);
    if (answer.isEmpty() || wrong.isEmpty())
        return {};
    return WordQuestion{.word = word, .answer = answer, .choices = Chance::shuffled(QStringList{answer, wrong})};
}

bool WordQuestions::getWordFilter(const QString &word)
{
    static const QStringList tooCommon{"am", "are", "is", "were", "was", "at", "with", "in", "to", "by", "of", "on",
        "within", "from", "for", "into", "a", "an", "the", "I", "you", "she", "he", "it", "we", "they"};
    const auto isSmall = [](QChar letter) { return letter >= 'a' && letter <= 'z'; };
    // "don't" passes, as only its ends are looked at; "Tom" does not.
    return !word.isEmpty() && isSmall(word.front()) && isSmall(word.back()) && !tooCommon.contains(word);
}

int WordQuestions::generateCorrect(const QStringList &words)
{
    int word = Chance::below(int(words.size()));
    for (int poor = 0; poor < PoorWords && !getWordFilter(words.at(word)); ++poor)
        word = Chance::below(int(words.size()));
    return word;
}

QString WordQuestions::generateWrong(const QString &answer) const
{
    int poor = 0;
    // Ends the search where no other word exists.
    for (int draw = 0; draw < MostDraws; ++draw) {
        const QStringList &words = m_sentences.at(Chance::below(int(m_sentences.size())));
        const QString &word = words.at(Chance::below(int(words.size())));
        if (word.isEmpty() || word == answer)
            continue;
        // 21 poor words are skipped, and the 22nd is returned.
        if (getWordFilter(word) || poor++ == PoorWords)
            return word;
    }
    return {};
}

} // namespace sentencelistening
