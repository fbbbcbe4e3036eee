#include "study/LineChoices.h"

#include <algorithm>

namespace
{

QString lettersOf(const QString &text)
{
    QString letters = text.toLower();
    letters.removeIf([](QChar character) { return !character.isLetterOrNumber(); });
    return letters;
}

bool isSameLine(const KXText &one, const KXText &other)
{
    const bool isTranslated = one.hasKorean();
    return isSameText(one.textEN(), other.textEN()) || (isTranslated && isSameText(one.textKR(), other.textKR()));
}

} // namespace

bool isSameText(const QString &one, const QString &other)
{
    return lettersOf(one) == lettersOf(other);
}

LineChoices::LineChoices(const KXText &asked, const KXTextList &lines)
{
    KXTextList same;
    std::ranges::copy_if(lines, std::back_inserter(same), [&](const auto &line) { return isSameLine(asked, *line); });
    for (const auto &line : lines) {
        const bool isRight = std::ranges::any_of(same, [&](const auto &other) { return isSameLine(*line, *other); });
        (isRight ? right : wrong).append(line);
    }
}
