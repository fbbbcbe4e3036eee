#include "pages/scriptdictation/SentenceMobileControl.h"

#include "controls/Look.h"
#include "foundation/AsTyped.h"
#include "foundation/Chance.h"

#include <QRegularExpression>

namespace scriptdictation
{

namespace
{

constexpr int ChoiceCount = 4;

/// By which two words are the same to the ear.
QString soundOf(const QString &word)
{
    static const QRegularExpression signs("[^a-z0-9]");
    return word.toLower().remove(signs);
}

/// The answer among three other words.
QStringList makeRandomText(const QString &answer, const QStringList &allWords)
{
    static const QStringList spares{"school", "happy", "water", "friend"};
    QStringList known{QString(), soundOf(answer)};
    QStringList choices;
    for (const QString &word : Chance::shuffled(allWords) + spares) {
        if (choices.size() == ChoiceCount - 1)
            break;
        if (known.contains(soundOf(word)))
            continue;
        known.append(soundOf(word));
        choices.append(asOffered(word));
    }
    choices.insert(Chance::below(ChoiceCount), answer);
    return choices;
}

} // namespace

SentenceMobileControl::SentenceMobileControl(std::shared_ptr<KXText> text, const QStringList &allWords, QObject *page)
    : QObject(page)
    , text(std::move(text))
    , m_allWords(allWords)
    , m_words(this->text->textEN(), Look::font(20),
          {.width = 860, .gap = 10, .lineGap = 14, .boxWidth = [](double word) { return 1.6 * word + 20; }})
{
}

QStringList SentenceMobileControl::picks() const
{
    QStringList picks;
    for (const Blank &blank : m_blanks)
        picks.append(blank.pick);
    return picks;
}

bool SentenceMobileControl::makeBlanks(int percent)
{
    const QStringList words = text->textEN().split(' ');
    const QStringList keyWords = text->textENSpecificBlank().split(' ');
    QList<int> places;
    for (int i = 0; i < words.size(); ++i) {
        if (percent >= 0 || keyWords.value(i).startsWith('_'))
            places.append(i);
    }
    if (percent >= 0) {
        const int share = words.size() == 2 && percent == 20 ? 35 : percent; // else two words had none
        places = Chance::shuffled(places).first(qRound(double(words.size()) * share / 100));
        std::ranges::sort(places);
    }
    m_blanks.clear();
    for (const int place : std::as_const(places)) {
        const QString &word = words.at(place);
        if (words.size() > 1 && word.size() > 1 && !soundOf(word).isEmpty())
            m_blanks.append({place, asOffered(word), {}});
    }
    showBlanks();
    return !m_blanks.isEmpty();
}

int SentenceMobileControl::checkCorrect() const
{
    return int(std::ranges::count_if(m_blanks, &Blank::isCorrect));
}

void SentenceMobileControl::open(int blank)
{
    m_openBlank = blank;
    m_choices = blank < 0 ? QStringList() : makeRandomText(answer(), m_allWords);
    m_warning.clear();
    Q_EMIT changed();
}

bool SentenceMobileControl::choose(int choice)
{
    Blank &blank = m_blanks[m_openBlank];
    blank.pick = m_choices.at(choice);
    Q_EMIT changed();
    return blank.isCorrect();
}

void SentenceMobileControl::correctUpdate()
{
    m_blanks.removeIf([](const Blank &blank) { return blank.isCorrect(); });
    for (Blank &blank : m_blanks)
        blank.pick.clear();
    showBlanks();
}

void SentenceMobileControl::showWarningText(int seconds)
{
    m_choices.clear();
    m_warning = Look::text("너무 많이 틀렸어요. 잘 풀어보세요. ", "Too many wrong answers Try again! ")
        + QString::number(seconds);
    Q_EMIT changed();
}

void SentenceMobileControl::showBlanks()
{
    QList<int> places;
    for (const Blank &blank : std::as_const(m_blanks))
        places.append(blank.word);
    open(-1);
    m_words.setBoxes(places);
}

} // namespace scriptdictation
