#pragma once

#include "content/WordEntity.h"
#include "pages/bingo/VocaBingoButton.h"
#include "pages/bingo/VocaGameEnum.h"

#include <QSet>

namespace bingo
{

/// Three rows of three cards, and the lines that are complete on them.
class BingoBoard
{
public:
    static constexpr int SideLength = 3;
    static constexpr int CardCount = SideLength * SideLength;
    using Line = QList<int>;

    BingoBoard();

    /// Nine of the words, by chance. Where there are fewer, jokers fill the board.
    void deal(QList<WordEntity> words, VocaGameEnum side);

    const QList<VocaBingoButton *> &cards() const { return m_cards; }
    const WordEntity &word(int card) const { return m_words.at(card); }
    /// So many different cards, by chance, but no joker.
    QList<int> draw(int count) const;

    /// Every row, column and diagonal whose cards are all marked.
    QList<Line> completeLines() const;
    /// Those of them that were not complete at an earlier call since the cards were dealt.
    QList<Line> takeNewLines();

private:
    QObject m_owner;
    QList<VocaBingoButton *> m_cards;
    QList<WordEntity> m_words;
    QSet<Line> m_taken;
};

} // namespace bingo
