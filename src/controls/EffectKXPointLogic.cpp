#include "controls/EffectKXPointLogic.h"

#include <cstdlib>

void EffectKXPointLogic::play(int x, int y, int points, bool wrong, bool markOnly)
{
    if (points > 999 || points < -999)
        return;
    const bool isLoss = !markOnly && (wrong || points < 0);
    const bool isMarkAlone = markOnly || (wrong && points == 0);
    const bool rises = !isLoss && !isMarkAlone;
    const QString kind = isLoss ? "minus" : "plus";

    mark = isLoss ? "images/common/effect_wrong.png" : "images/common/effect_right.png";
    sign.clear();
    digits.clear();
    if (!isMarkAlone) {
        sign = "images/common/pe_" + kind + "_v2.png";
        for (const QChar digit : QString::number(std::abs(points)))
            digits.append("images/common/pe_" + kind + digit + ".png");
    }
    // a single digit leaves room on its right
    constexpr double DigitWidth = 33;
    middle = (digits.size() == 1 ? Width - DigitWidth : Width) / 2;
    place = {x - middle, rises ? y - Height : y + 10.0};
    move = rises ? -30 : 30;
    Q_EMIT played();
}
