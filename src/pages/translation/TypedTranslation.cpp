#include "pages/translation/TypedTranslation.h"

#include "foundation/AsTyped.h"

#include <QStringList>

namespace translation
{

namespace
{

constexpr int Excellent = 90;

/// In percent: how much of the shorter word, from its start, is found anywhere in the longer one.
int wordScore(const QString &word, const QString &typed)
{
    const QString &longer = word.size() > typed.size() ? word : typed;
    const QString &shorter = word.size() > typed.size() ? typed : word;
    qsizetype found = shorter.size();
    while (found > 0 && !longer.contains(shorter.left(found)))
        --found;
    return found == 0 ? 0 : int(found * 100 / longer.size());
}

/// Each word of the translation serves the typed word that comes first and fits best.
int getWritingRatio(const QString &translation, const QString &typed)
{
    QStringList words = translation.split(' ');
    const qsizetype count = words.size();
    int total = 0;
    for (const QString &typedWord : typed.split(' ')) {
        int best = 0;
        qsizetype bestWord = -1;
        for (qsizetype i = 0; i < words.size(); ++i) {
            const int score = wordScore(words.at(i), typedWord);
            if (score > best) {
                best = score;
                bestWord = i;
            }
        }
        if (bestWord >= 0)
            words.removeAt(bestWord);
        total += best;
    }
    return int(total / count);
}

} // namespace

TypedTranslation::TypedTranslation(const QString &translation, const QString &typed)
{
    const QString answer = asTyped(translation);
    const QString text = asTyped(typed);
    if (answer.isEmpty())
        return;
    m_match = getWritingRatio(answer, text);
    m_length = int(text.size() * 100 / answer.size());
    m_lengthWidth = int(qMin<qsizetype>(text.size() * GaugeWidth / answer.size(), GaugeWidth));
}

TypedTranslation::Grade TypedTranslation::grade() const
{
    if (m_match < Excellent)
        return {"Good_v2", 10};
    return m_length < Excellent ? Grade{"Great_v1", 20} : Grade{"Excellent_v1", 30};
}

} // namespace translation
