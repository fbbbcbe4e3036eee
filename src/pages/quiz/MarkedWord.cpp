/*
 * Separates a word from the marks at its ends: MarkedWord keeps them to rebuild the sentence,
 * while offeredWord() drops them.
 */
#include "pages/quiz/MarkedWord.h"

#include <algorithm>

namespace quiz
{

namespace
{

bool isLetter(QChar character)
{
    return (character >= '@' && character <= 'Z') || (character >= 'a' && character <= 'z');
}

bool isOfWord(QChar character)
{
    return isLetter(character) || (character >= '0' && character <= '9');
}

} // namespace

MarkedWord::MarkedWord(const QString &text)
    : word(text)
{
    // One character is left in any case, so a lone dash stays the word. "(dogs)." becomes "(",
    // "dogs" and ").", with prepend() keeping the order of the marks behind.
    if (word.size() > 1 && !isOfWord(word.front())) {
        before = word.front();
        word.remove(0, 1);
    }
    for (int i = 0; i < 2 && word.size() > 1 && !isOfWord(word.back()); ++i) {
        after.prepend(word.back());
        word.chop(1);
    }
}

bool MarkedWord::canBeAsked() const
{
    return std::ranges::any_of(word, isOfWord);
}

QString offeredWord(const QString &text)
{
    QString word = text;
    if (!word.isEmpty() && !isLetter(word.front()))
        word.remove(0, 1);
    // Unlike above, the word may become empty here.
    for (int i = 0; i < 2 && !word.isEmpty() && !isLetter(word.back()); ++i)
        word.chop(1);
    return word;
}

} // namespace quiz
