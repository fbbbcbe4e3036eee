#include "pages/translation/TranslationChoices.h"

#include "foundation/Chance.h"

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

} // namespace

TranslationChoices::TranslationChoices(QStringList translations)
    : m_translations(std::move(translations))
{
}

QStringList TranslationChoices::deal(const QString &right, bool isQuestion) const
{
    QStringList wrong;
    const int mode = isQuestion ? 0 : Chance::below(3);
    if (mode == 0) {
        const QString other = findWrongSentence(right);
        wrong = {generateWrongSentence(right), generateWrongSentence(right), other, generateWrongSentence(other)};
    } else {
        const QString first = findWrongSentence(right);
        const QString second = findWrongSentence(right, first);
        if (mode == 1)
            wrong = {generateWrongSentence(right), first, second,
                generateWrongSentence(Chance::below(2) == 0 ? first : second)};
        else
            wrong = {first, second, generateWrongSentence(first), generateWrongSentence(second)};
    }
    QStringList choices{right};
    for (const QString &translation : std::as_const(wrong))
        choices.append(checkDuplicateCorrectAnswer(translation, right));
    return setRandomAnswer(choices);
}

QString TranslationChoices::anyTranslation() const
{
    return m_translations.at(Chance::below(int(m_translations.size())));
}

/// Another translation of the text.
QString TranslationChoices::findWrongSentence(const QString &right, const QString &other) const
{
    return drawUntil([this] { return anyTranslation(); },
        [&](const QString &drawn) { return drawn != right && drawn != other && drawn.contains(' '); });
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
            const QString sentence = anyTranslation();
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

/// What has come out right makes way for any translation that is not.
QString TranslationChoices::checkDuplicateCorrectAnswer(const QString &wrong, const QString &right) const
{
    if (wrong != right)
        return wrong;
    const QString drawn = anyTranslation();
    if (drawn != right)
        return drawn;
    for (const QString &translation : m_translations) {
        if (translation != right)
            return translation;
    }
    return right;
}

} // namespace translation
