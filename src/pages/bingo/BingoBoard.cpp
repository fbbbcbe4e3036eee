/*
 * Keeps the nine cards and finds the complete lines on them. deal() gives the cards new labels and
 * forgets the lines reported so far, so it comes before draw() and word(). After that the marks on
 * the cards decide what completeLines() finds.
 */
#include "pages/bingo/BingoBoard.h"

#include "foundation/Chance.h"

#include <algorithm>

namespace bingo
{

BingoBoard::BingoBoard()
{
    for (int card = 0; card < CardCount; ++card)
        m_cards.append(new VocaBingoButton(&m_owner));
}

void BingoBoard::deal(QList<WordEntity> words, VocaGameEnum side)
{
    // The words added here are empty, so their cards become jokers: four words leave five of them.
    words.resize(std::max<qsizetype>(words.size(), CardCount));
    m_words = Chance::shuffled(std::move(words)).first(CardCount);
    for (int card = 0; card < CardCount; ++card)
        m_cards.at(card)->setLabel(side == VocaGameEnum::ENG ? word(card).englishWord : word(card).koreaWord);
    m_taken.clear();
}

QList<int> BingoBoard::draw(int count) const
{
    QList<int> cards;
    for (int card = 0; card < CardCount; ++card) {
        if (!m_cards.at(card)->isJoker())
            cards.append(card);
    }
    // first() needs at least count cards with a text on the board.
    return Chance::shuffled(cards).first(count);
}

QList<BingoBoard::Line> BingoBoard::completeLines() const
{
    static const QList<Line> lines{
        {0, 1, 2}, {3, 4, 5}, {6, 7, 8}, {0, 3, 6}, {1, 4, 7}, {2, 5, 8}, {0, 4, 8}, {2, 4, 6}};
    QList<Line> complete;
    std::ranges::copy_if(lines, std::back_inserter(complete), [this](const Line &line) {
        return std::ranges::all_of(line, [this](int card) { return m_cards.at(card)->isMarked(); });
    });
    return complete;
}

QList<BingoBoard::Line> BingoBoard::takeNewLines()
{
    QList<Line> lines = completeLines();
    // A line that unmark() broke and a later find completed again is still in m_taken, so it isn't
    // reported twice.
    lines.removeIf([this](const Line &line) { return m_taken.contains(line); });
    for (const Line &line : lines)
        m_taken.insert(line);
    return lines;
}

} // namespace bingo
