/*
 * Holds what one card shows, its text, its time-over picture and the play it was found in, and
 * emits changed() so that views read it again.
 */
#include "pages/bingo/VocaBingoButton.h"

namespace bingo
{

void VocaBingoButton::setLabel(const QString &label)
{
    m_label = label;
    m_isTimeOver = false;
    m_foundIn = 0;
    Q_EMIT changed();
}

void VocaBingoButton::correctCheck(int play)
{
    // Any other number leaves the card as it was, without a signal.
    if (play < 1 || play > 3)
        return;
    m_foundIn = play;
    Q_EMIT changed();
}

void VocaBingoButton::unmark()
{
    m_foundIn = 0;
    Q_EMIT changed();
}

QString VocaBingoButton::btnWordBg() const
{
    return m_isTimeOver ? "box_ngcard.png" : isJoker() ? "box_jokercard.png" : "box_card.png";
}

QString VocaBingoButton::correctImg() const
{
    return m_foundIn == 0 ? QString() : QStringLiteral("img_circle%1.png").arg(m_foundIn);
}

void VocaBingoButton::setTimeOver(bool isTimeOver)
{
    m_isTimeOver = isTimeOver;
    Q_EMIT changed();
}

} // namespace bingo
