#include "controls/TypingBlanks.h"

#include "foundation/Chance.h"

#include <QSet>
#include <QStringList>

#include <cmath>

namespace
{

const QString Characters = "C";

QSet<int> chooseIndices(int count, double rate, bool atLeastFirst)
{
    const double share = std::floor(count * (rate / 100) + 0.5);
    if (share == 0 && atLeastFirst && count > 0)
        return {0};
    QSet<int> indices;
    while (indices.size() < qMin<double>(share, count))
        indices.insert(Chance::below(count));
    return indices;
}

QString blankWord(QString word)
{
    for (QChar &character : word) {
        if (TypingBlanks::isLetterOrDigit(character))
            character = TypingBlanks::Mark;
    }
    return word;
}

} // namespace

bool TypingBlanks::isLetterOrDigit(QChar character)
{
    return character.unicode() < 128 && character.isLetterOrNumber();
}

QString TypingBlanks::byRate(const QString &answer, const QString &unit, double rate, bool atLeastFirst)
{
    if (unit == Characters) {
        QString text = answer;
        for (const int index : chooseIndices(text.size(), rate, atLeastFirst))
            text[index] = Mark;
        return text;
    }
    QStringList words = answer.split(' ');
    for (const int index : chooseIndices(words.size(), rate, atLeastFirst))
        words[index] = blankWord(words.at(index));
    return words.join(' ');
}

QString TypingBlanks::byPattern(const QString &pattern, const QString &unit)
{
    if (unit == Characters)
        return pattern;
    QStringList words = pattern.split(' ');
    for (QString &word : words) {
        if (word.startsWith(Mark))
            word = blankWord(word);
    }
    return words.join(' ');
}
