/*
 * Draws the questions of a quiz at random when it is constructed; afterwards the lists are just
 * read. Words and lines are first reduced to those that can be asked, and the later steps rely on
 * that. Without translated lines, the first step is filled with words and the other three stay
 * empty. The wrong answers of the sentence steps come from the remaining lines, so a short text
 * offers fewer of them.
 */
#include "pages/quiz/MiddleLevelReadingQuizDataManager.h"

#include "foundation/Chance.h"
#include "records/QuizReport.h"
#include "study/LineChoices.h"

#include <QSet>

#include <algorithm>

namespace quiz
{

namespace
{

constexpr int VocaQuizCount = 20;
constexpr int Step1Count = 8;
constexpr int Step2Count = 6;
constexpr int Step3Count = 6;
constexpr int Step4Count = 5;
constexpr int ExampleCount = 4;
constexpr int MostBlanks = 8;
constexpr int LongestCountedWord = 18;

constexpr std::array<QuizPoints, 4> SelfStudyPoints{{{1, 0}, {1, 0}, {2, 0}, {3, 0}}};

/// So many of them, or all, in any order.
template <typename T> QList<T> drawn(const QList<T> &list, qsizetype count)
{
    return Chance::shuffled(list).first(std::min(count, list.size()));
}

bool canBeAsked(const QString &word)
{
    return MarkedWord(word).canBeAsked();
}

/// Without those that are not translated, that have nothing to ask, or that say the same again.
KXTextList askedLines(const KXTextList &lines)
{
    KXTextList asked;
    QSet<QString> texts;
    for (const auto &line : lines) {
        const QString &text = line->textEN();
        // step2Question() draws until it hits a word that can be asked, so a line without one
        // would keep it in an endless loop.
        if (!line->hasKorean() || !std::ranges::any_of(text.split(' '), canBeAsked) || texts.contains(text))
            continue;
        texts.insert(text);
        asked.append(line);
    }
    return asked;
}

QList<WordEntity> askedWords(QList<WordEntity> words)
{
    words.removeIf([](const WordEntity &word) {
        return word.englishWord.trimmed().isEmpty() || word.koreaWord.trimmed().isEmpty();
    });
    return words;
}

void removeSame(QStringList &texts, const QString &text)
{
    texts.removeIf([&text](const QString &other) { return isSameText(other, text); });
}

/// The answer among others, each once; fewer when there are no more. What stands more often in the list of the others
/// is more likely to come.
QStringList examplesWith(const QString &answer, QStringList others, int count)
{
    QStringList examples{answer};
    removeSame(others, answer);
    // Repeats are left in the list until their text is drawn: of "a", "a", "b", the first draw
    // takes "a" in two of three cases, and then both go. The comparison uses the copy in examples,
    // because an element of the list itself could move while others are removed.
    while (examples.size() < count && !others.isEmpty()) {
        examples.append(others.at(Chance::below(int(others.size()))));
        removeSame(others, examples.last());
    }
    return Chance::shuffled(examples);
}

int getBlankNumber(const QStringList &words)
{
    // Single characters and pieces of more than 18 characters don't count, and marks add to the
    // length. Two counted words give 1 blank, seven give 7 / 2 + 1 = 4, and twenty would give 11
    // but are held at 8.
    const auto counted = std::ranges::count_if(
        words, [](const QString &word) { return word.size() != 1 && word.size() <= LongestCountedWord; });
    return counted < 3 ? 1 : std::min(int(counted) / 2 + 1, MostBlanks);
}

} // namespace

MiddleLevelReadingQuizDataManager::MiddleLevelReadingQuizDataManager(
    const QList<WordEntity> &words, const KXTextList &lines, bool haveaKrText, bool isHomeWork)
    : m_hasSentences(haveaKrText)
    , m_isHomeWork(isHomeWork)
    , m_words(askedWords(words))
    , m_lines(haveaKrText ? askedLines(lines) : KXTextList())
{
    if (!m_hasSentences) {
        makingVocaQuizData();
        return;
    }
    makingStep1QuizData();
    const bool isShort = m_lines.size() < Step2Count;
    // With fewer than six lines, the number of examples follows the vocabulary: three words give
    // 3, ten give 4, and none still gives 1, which is the answer itself.
    const int exampleCount = isShort ? std::clamp(int(m_words.size()), 1, ExampleCount) : ExampleCount;
    for (const auto &line : drawn(m_lines, Step2Count))
        m_step2.append(step2Question(*line, exampleCount));
    for (const auto &line : drawn(m_lines, Step3Count))
        m_step3.append(step3Question(*line));
    for (const auto &line : drawn(m_lines, Step4Count))
        m_step4.append(step4Question(*line));
}

std::array<int, 4> MiddleLevelReadingQuizDataManager::counts() const
{
    return {int(m_step1.size()), int(m_step2.size()), int(m_step3.size()), int(m_step4.size())};
}

int MiddleLevelReadingQuizDataManager::points(int step, bool isRight) const
{
    const QuizPoints &points = (m_isHomeWork ? HomeworkQuizPoints : SelfStudyPoints).at(step);
    if (isRight)
        return points.right;
    return m_hasSentences ? points.wrong : 0; // a quiz of words alone takes nothing
}

int MiddleLevelReadingQuizDataManager::maxKXPoint() const
{
    int sum = 0;
    // The step moves on inside the call of points(), once for each count, so both stay in line.
    for (int step = 0; const int count : counts())
        sum += count * points(step++, true);
    return sum;
}

/// All words once, in their order, before any comes again.
void MiddleLevelReadingQuizDataManager::makingVocaQuizData()
{
    // More than 20 words are cut down to a random 20. Fifteen are all taken in order, and five
    // random repeats follow. Without words the loop must not start, as it could never fill the
    // list.
    m_step1 = m_words.size() > VocaQuizCount ? drawn(m_words, VocaQuizCount) : m_words;
    while (!m_words.isEmpty() && m_step1.size() < VocaQuizCount)
        m_step1.append(m_words.at(Chance::below(int(m_words.size()))));
}

void MiddleLevelReadingQuizDataManager::makingStep1QuizData()
{
    // Here words don't repeat, so fewer than eight of them make a shorter step.
    if (m_lines.size() < Step2Count || m_words.size() > Step1Count) {
        m_step1 = drawn(m_words, Step1Count);
        return;
    }
    // The whole vocabulary is added as often as it fits, and the rest is drawn without repeats:
    // three words are added twice, then two more are drawn to make 8.
    while (!m_words.isEmpty() && m_step1.size() + m_words.size() <= Step1Count)
        m_step1 += m_words;
    m_step1 += drawn(m_words, Step1Count - m_step1.size());
}

quizStep2DataEntity MiddleLevelReadingQuizDataManager::step2Question(const KXText &line, int exampleCount) const
{
    QStringList words = line.textEN().split(' ');
    int place = Chance::below(int(words.size()));
    while (!canBeAsked(words.at(place)))
        place = Chance::below(int(words.size()));
    // The marks stay around the blank, so "dog." is shown as "____." and the answer is "dog".
    const MarkedWord asked(words.at(place));
    words[place] = asked.with(Blank.toString());
    return {line.textKR(), words.join(' '), asked.word, examplesWith(asked.word, offeredWords(), exampleCount)};
}

quizStep2DataEntity MiddleLevelReadingQuizDataManager::step3Question(const KXText &line) const
{
    QStringList sentences;
    for (const auto &other : LineChoices(line, m_lines).wrong)
        sentences.append(other->textEN());
    return {line.textKR(), {}, line.textEN(), examplesWith(line.textEN(), sentences, ExampleCount)};
}

quizStep4DataEntity MiddleLevelReadingQuizDataManager::step4Question(const KXText &line) const
{
    static const QStringList loneMarks{"<", ">", "'", "~", ":", "-"};
    const QStringList texts = line.textEN().split(' ');
    quizStep4DataEntity question{line.textKR(), line.textEN(), {}, {}};
    QList<int> places;
    for (const QString &text : texts) {
        question.words.emplaceBack(text).isLoneMark = loneMarks.contains(text);
        // Places are indexes into question.words, which has one entry for each piece of the text,
        // so they stay right when marks are passed over.
        if (question.words.last().canBeAsked())
            places.append(int(question.words.size()) - 1);
    }
    QStringList others = offeredWords();
    // drawn() gives fewer blanks when the line has fewer words that can be asked than
    // getBlankNumber() wants.
    const QList<int> blanks = drawn(places, getBlankNumber(texts));
    for (const int place : blanks) {
        question.words[place].isBlank = true;
        // Takes the right answers out of the others, so that the wrong answer can't fit one of the
        // blanks.
        removeSame(others, question.words.at(place).word);
    }
    if (blanks.size() < MostBlanks && !others.isEmpty())
        question.wrongAnswer = others.at(Chance::below(int(others.size())));
    return question;
}

/// Of all sentences, as often as they stand there.
QStringList MiddleLevelReadingQuizDataManager::offeredWords() const
{
    QStringList words;
    for (const auto &line : m_lines) {
        for (const QString &text : line->textEN().split(' '))
            words.append(offeredWord(text));
    }
    // In Qt a null string equals an empty one, so this removes the pieces of which offeredWord()
    // left nothing.
    words.removeAll(QString());
    return words;
}

} // namespace quiz
