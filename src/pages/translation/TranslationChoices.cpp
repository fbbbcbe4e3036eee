#include "pages/translation/TranslationChoices.h"

#include "foundation/Chance.h"

#include <algorithm>

namespace translation
{

namespace
{

/// Draws until something suits, but not for ever: a text may have nothing that does.
template <class Draw, class Suits> auto drawUntil(Draw draw, Suits suits)
{
    auto drawn = draw();
    for (int rejected = 0; rejected <= 20 && !suits(drawn); ++rejected)
        drawn = draw();
    return drawn;
}

/// A word without signs at its ends, and no number.
bool getWordFilter(const QString &word)
{
    const auto isSign = [](QChar character) { return character > ' ' && character <= '@'; };
    return !word.isEmpty() && !isSign(word.front()) && !isSign(word.back());
}

/// The right one comes first. It lands a little more often in the lower rows.
QStringList setRandomAnswer(QStringList choices)
{
    QStringList rows;
    while (!choices.isEmpty())
        rows.append(choices.takeAt(qRound(Chance::real() * double(choices.size() - 1))));
    return rows;
}

QStringList translationsOf(const KXTextList &lines)
{
    QStringList translations;
    for (const auto &line : lines)
        translations.append(line->textKR().trimmed());
    return translations;
}

const QString &anyOf(const QStringList &translations)
{
    return translations.at(Chance::below(int(translations.size())));
}

} // namespace

TranslationChoices::TranslationChoices(const KXText &asked, const KXTextList &lines)
    : TranslationChoices(asked.textKR().trimmed(), LineChoices(asked, lines))
{
}

TranslationChoices::TranslationChoices(const QString &answer, const LineChoices &lines)
    : m_answer(answer)
    , m_right(translationsOf(lines.right))
    , m_wrong(translationsOf(lines.wrong))
{
}

QStringList TranslationChoices::deal(bool isQuestion) const
{
    QStringList wrong;
    const int mode = isQuestion ? 0 : Chance::below(3);
    if (mode == 0) {
        const QString other = findWrongSentence();
        wrong = {generateWrongSentence(m_answer), generateWrongSentence(m_answer), other, generateWrongSentence(other)};
    } else {
        const QString first = findWrongSentence();
        const QString second = findWrongSentence(first);
        if (mode == 1)
            wrong = {generateWrongSentence(m_answer), first, second,
                generateWrongSentence(Chance::below(2) == 0 ? first : second)};
        else
            wrong = {first, second, generateWrongSentence(first), generateWrongSentence(second)};
    }
    QStringList choices{m_answer};
    for (const QString &translation : std::as_const(wrong))
        choices.append(checkDuplicateCorrectAnswer(translation));
    return setRandomAnswer(choices);
}

/// The translation of another sentence; the right one when there is no other.
QString TranslationChoices::findWrongSentence(const QString &other) const
{
    if (m_wrong.isEmpty())
        return m_answer;
    return drawUntil(
        [this] { return anyOf(m_wrong); }, [&](const QString &drawn) { return drawn != other && drawn.contains(' '); });
}

/// The translation with a word of another in place of one of its own.
QString TranslationChoices::generateWrongSentence(const QString &translation) const
{
    QStringList words = translation.split(' ');
    struct Drawn {
        QString sentence;
        QString word;
    };
    const Drawn drawn = drawUntil(
        [this]() -> Drawn {
            const QString sentence = anyOf(m_right + m_wrong);
            const QStringList from = sentence.split(' ');
            // neither the first nor the last of several: they would stand out elsewhere
            const int place = Chance::below(int(from.size()) - 1);
            return {sentence, from.at(from.size() > 1 ? qMax(1, place) : 0)};
        },
        [&](const Drawn &one) {
            return !one.sentence.contains(' ')
                || (one.sentence != translation && one.word.size() > 1 && !words.contains(one.word)
                    && getWordFilter(one.word));
        });
    const int place = drawUntil([&] { return Chance::below(int(words.size())); },
        [&](int drawnPlace) { return getWordFilter(words.at(drawnPlace)); });
    words[place] = drawn.word;
    return words.join(' ');
}

/// What has come out right makes way for the translation of another sentence.
QString TranslationChoices::checkDuplicateCorrectAnswer(const QString &wrong) const
{
    const bool isRight = std::ranges::any_of(m_right, [&](const QString &right) { return isSameText(wrong, right); });
    return !isRight ? wrong : m_wrong.isEmpty() ? m_answer : anyOf(m_wrong);
}

} // namespace translation
