/*
 * Spreads double and triple points over the sentences ahead. begin() sets how many bonuses there
 * are, draw() places them anew, and take() spends the one it meets, so a bonus that was drawn but
 * not taken is there for the next draw.
 */
#include "pages/dictation/BonusPlan.h"

#include "foundation/Chance.h"

#include <numeric>

namespace dictation
{

BonusPlan::Counts BonusPlan::countsOf(int sentences)
{
    if (sentences <= 0)
        return {};
    if (sentences <= 5)
        return {0, 1};
    if (sentences <= 10)
        return {1, 1};
    return {2, sentences <= 15 ? 1 : 2};
}

int BonusPlan::maximum(int sentences, int bonusPoints)
{
    const Counts bonus = sentences > 1 ? countsOf(sentences) : Counts();
    // Six sentences and 30 bonus points have one double and one triple: 20 * 4 + 30 * 5 = 230.
    return PlainPoints * (sentences - bonus.doubles - bonus.triples)
        + bonusPoints * (2 * bonus.doubles + 3 * bonus.triples);
}

void BonusPlan::draw(int first, int last)
{
    m_drawn.clear();
    QList<int> sentences(last - first + 1);
    std::iota(sentences.begin(), sentences.end(), first);
    sentences = Chance::shuffled(sentences);
    const auto give = [&](int count, int multiplier) {
        // Doubles are placed first; with one sentence left, a triple has to wait.
        for (; count > 0 && !sentences.isEmpty(); --count)
            m_drawn.insert(sentences.takeLast(), multiplier);
    };
    give(m_left.doubles, 2);
    give(m_left.triples, 3);
}

int BonusPlan::take(int sentence)
{
    const int multiplier = m_drawn.value(sentence, 1);
    if (multiplier == 2)
        --m_left.doubles;
    else if (multiplier == 3)
        --m_left.triples;
    return multiplier;
}

} // namespace dictation
