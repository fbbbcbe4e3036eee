/*
 * Offers the right answer among wrong words. setLines() collects the material; makeExample() then
 * takes the answer, adds words from the sentences that fit the room, fills up from word lists and
 * shuffles. pick() remembers the place that was chosen, so that resetExample() can put the answer
 * elsewhere.
 */
#include "pages/dictation/SelectExample.h"

#include "foundation/AsTyped.h"
#include "foundation/Chance.h"
#include "pages/dictation/HasLetters.h"
#include "study/StudyPageGroup.h"

#include <algorithm>

namespace dictation
{

namespace
{

constexpr int Count = 4;
/// So many sentences are looked at for wrong words.
constexpr int MostDraws = 5;
/// So that four buttons find room side by side.
constexpr int MostCharacters = 22;
constexpr int LeastWordsOfList = 5;

const QStringList &tempWords()
{
    static const QStringList words =
        QString("zebra slim violin yogurt wood umpire tube plus roof again angry we do very happy sad hungry tired look"
                " bike watch fix new sing now dance cold glove hat hurry parade lunch school mom eight class sound")
            .split(' ');
    return words;
}

/// A word with a sign at one of its ends would show where it stands.
bool hasSignAtEnd(const QString &word)
{
    // The word must not be empty, since its first and last characters are read.
    static const QString specialWord = "'\",.-!?";
    return specialWord.contains(word.front()) || specialWord.contains(word.back());
}

bool isPlain(const QString &word)
{
    // At least two letters, digits or underscores and nothing else, so "don't" is not plain.
    static const QRegularExpression plain("\\A\\w{2,}\\z");
    return word.contains(plain);
}

} // namespace

void SelectExample::setLines(const QList<StudyLine> &lines)
{
    m_sentences.clear();
    m_exWord.clear();
    for (const StudyLine &line : lines) {
        const QStringList words = line.text->textEN().split(' ');
        // Only lines that can be played give whole sentences, but the words of every line go into
        // the list.
        if (line.text->isCanPlay)
            m_sentences.append(words);
        for (const QString &word : words)
            m_exWord.append(asOffered(word));
    }
    m_exWord.removeDuplicates();
}

void SelectExample::makeExample(const QString &answer)
{
    // The answer has to be first, because addFromSentences() measures the room left by it.
    m_acExample = {answer};
    addFromSentences();
    addFromLists();
    show(Chance::shuffled(m_acExample));
}

void SelectExample::resetExample(const QString &answer)
{
    const int avoided = m_picked;
    makeExample(answer);
    // If the answer is back at the place picked last, all move up by one: with place 1 picked, [a,
    // answer, b, c] becomes [answer, b, c, a]. From place 0 it goes to the end.
    if (m_acExample.value(avoided) != answer)
        return;
    QStringList examples = m_acExample;
    examples.append(examples.takeFirst());
    show(examples);
}

void SelectExample::removeExample()
{
    show({});
}

void SelectExample::show(const QStringList &examples)
{
    m_acExample = examples;
    Q_EMIT changed();
}

/// The second and the third word have a share of the room each, and the fourth what is left.
void SelectExample::addFromSentences()
{
    // An answer of 7 characters leaves 15, so the share is 5 and the reserve 0. Two words of 4
    // save one each, and the fourth may then have up to 6, less than 5 + 2. From 17 characters on,
    // the share is too small for a plain word, and the lists have to do.
    const int rest = MostCharacters - int(m_acExample.first().size());
    const int share = rest / 3;
    int reserve = rest % 3;
    for (int draw = 0; draw < MostDraws && m_acExample.size() < Count && !m_sentences.isEmpty(); ++draw) {
        const bool isLast = m_acExample.size() == Count - 1;
        const auto fits = [=](const QString &word) {
            return isLast ? word.size() < share + reserve : isPlain(word) && word.size() <= share;
        };
        const QStringList words = Chance::shuffled<QString>(m_sentences.at(Chance::below(int(m_sentences.size()))));
        const auto word = std::ranges::find_if(words, fits);
        if (words.size() < 2)
            continue;
        // One sentence without a fitting word ends the search and leaves the rest to the lists; a
        // word refused below only costs a draw.
        if (word == words.end())
            return;
        // isNew() goes first: it refuses words without letters or digits, so hasSignAtEnd() gets
        // no empty one.
        if (!isNew(*word) || hasSignAtEnd(*word))
            continue;
        if (!isLast)
            reserve += share - int(word->size());
        m_acExample.append(*word);
    }
}

void SelectExample::addFromLists()
{
    QStringList words;
    // Words of the contents come before the fixed ones, but only if there are at least five, as
    // fewer would soon repeat themselves.
    if (m_exWord.size() >= LeastWordsOfList)
        words = Chance::shuffled<QString>(m_exWord);
    words.append(Chance::shuffled<QString>(tempWords()));
    for (const QString &word : std::as_const(words)) {
        if (m_acExample.size() == Count)
            return;
        if (isNew(word))
            m_acExample.append(word);
    }
}

/// Not even signs or capitals are all that makes it differ from another one.
bool SelectExample::isNew(const QString &word) const
{
    const auto isSame = [&word](const QString &other) {
        return StudyPageGroup::withoutMarks(word).compare(StudyPageGroup::withoutMarks(other), Qt::CaseInsensitive)
            == 0;
    };
    return hasLetters(word) && std::ranges::none_of(m_acExample, isSame);
}

QString SelectExample::pick(int place)
{
    m_picked = place;
    Q_EMIT pickedChanged();
    // Gives the word itself and not its label; a place outside the list gives an empty string.
    return m_acExample.value(place);
}

QStringList SelectExample::labels() const
{
    QStringList labels;
    // Keeps the order of the examples, so that the place of a label is the one pick() expects.
    for (const QString &example : m_acExample)
        labels.append(asOffered(example));
    return labels;
}

} // namespace dictation
