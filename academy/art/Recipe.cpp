/*
 * Turns a line of words into a recipe with its layers. Parsing splits the line, picks the level's
 * alternative of each word and gives the word either to the whole recipe or to the layer begun
 * last. A layer notes which words it is asked for, so that the leftovers can be told at the end.
 * The moment of a film is worked out on the line itself, before it is parsed, and a picture's
 * state can also be read from its file name.
 */
#include "art/Recipe.h"

#include <QRegularExpression>

#include <algorithm>
#include <cmath>

namespace
{

struct Ending {
    QStringView text;
    QStringView state;
};

// The last part of a name must equal one of these as a whole, capitals included, so the order of
// the rows doesn't matter.
constexpr Ending kEndings[] = {
    {u"ovr", u"over"},
    {u"over", u"over"},
    {u"highlight", u"over"},
    {u"on", u"on"},
    {u"down", u"on"},
    {u"overDown", u"on"},
    {u"press", u"on"},
    {u"click", u"on"},
    {u"select", u"on"},
    {u"dis", u"dis"},
    {u"disable", u"dis"},
    {u"disabled", u"dis"},
};

/// Words are separated by blanks; what stands between quotes belongs together.
QStringList wordsOf(const QString &line)
{
    // Quotes may begin within a word, so text:"two words" is one word; the quotes stay in it until
    // unquoted().
    static const QRegularExpression word("(?:[^\\s\"]|\"[^\"]*\")+");
    QStringList words;
    for (auto matches = word.globalMatch(line); matches.hasNext();)
        words += matches.next().captured();
    return words;
}

/// The level's part of a word such as "sky|night" or "radius:12|8".
QString forLevel(const QString &word, bool middle)
{
    if (!word.contains(u'|'))
        return word;
    // What stands before the colon is kept for both levels: "radius:12|8" becomes "radius:12" or
    // "radius:8". In a quoted text a colon is only part of the text.
    const qsizetype value = word.startsWith(u'"') ? 0 : word.indexOf(u':') + 1;
    const QString alternatives = word.mid(value);
    return word.left(value) + alternatives.section(u'|', middle ? 1 : 0, middle ? 1 : 0);
}

// An empty optional is needed because 0 and negative numbers are real coordinates.
std::optional<int> coordinateIn(const QString &text)
{
    bool isNumber = false;
    const int number = text.toInt(&isNumber);
    return isNumber ? std::optional(number) : std::nullopt;
}

QString unquoted(QString text)
{
    return text.remove(u'"').replace("\\n", "\n");
}

std::optional<QSize> sizeIn(const QString &word)
{
    static const QRegularExpression size("^(\\d+)x(\\d+)$");
    const auto match = size.match(word);
    if (!match.hasMatch())
        return {};
    return QSize(match.captured(1).toInt(), match.captured(2).toInt());
}

Recipe::State stateNamed(const QString &name)
{
    return name == "over" ? Recipe::Over : name == "on" ? Recipe::Down : name == "dis" ? Recipe::Disabled : Recipe::Up;
}

} // namespace

void Layer::add(const QString &word)
{
    // A word that begins with a colon has no key and stays a bare word. When a key comes twice,
    // the later value wins.
    const auto colon = word.indexOf(u':');
    if (colon > 0)
        m_values.insert(word.left(colon), unquoted(word.mid(colon + 1)));
    else
        m_words += word;
}

bool Layer::has(const QString &word) const
{
    // The question is noted even when the word is absent, which is why m_used is mutable.
    m_used.insert(word);
    return m_words.contains(word);
}

QString Layer::value(const QString &key, const QString &otherwise) const
{
    m_used.insert(key);
    return m_values.value(key, otherwise);
}

qreal Layer::number(const QString &key, qreal otherwise) const
{
    // A missing or empty value gives the default, but text that is no number gives 0.
    const QString text = value(key);
    return text.isEmpty() ? otherwise : text.toDouble();
}

QString Layer::name() const
{
    // The word is marked as used, so a second call returns the next one. All has() calls of a
    // drawing must come before it.
    for (const QString &word : m_words) {
        if (m_used.contains(word))
            continue;
        m_used.insert(word);
        return word;
    }
    return {};
}

QStringList Layer::unused() const
{
    QStringList words = m_words + m_values.keys();
    words.removeIf([this](const QString &word) { return m_used.contains(word); });
    return words;
}

Recipe Recipe::parse(const QString &line, bool middle)
{
    Recipe recipe;
    recipe.layers.append(Layer());
    for (const QString &alternatives : wordsOf(line)) {
        const QString word = forLevel(alternatives, middle);
        // Fetched anew for each word, since "+" appends a layer and may move the others.
        Layer &layer = recipe.layers.last();
        if (word == "+")
            recipe.layers.append(Layer());
        else if (word.startsWith("state:"))
            recipe.state = stateNamed(word.mid(6));
        else if (word.startsWith("skin:"))
            recipe.skin = word.mid(5);
        else if (word.startsWith("cut:"))
            recipe.cut = word.mid(4);
        else if (word.startsWith("film:")) {
            // "film:12,80,again" means 12 frames of 80 ms, repeated. Missing parts count as 0 or
            // no, and there are at least 2 frames.
            const QStringList particulars = word.mid(5).split(',');
            recipe.frameCount = std::max(particulars.value(0).toInt(), 2);
            recipe.frameMs = particulars.value(1).toInt();
            recipe.repeats = particulars.value(2) == "again";
        } else if (const auto size = sizeIn(word))
            layer.size = *size;
        else if (word.startsWith(u'@')) {
            // "@-2,2" gives -2 and 2; "@,5" leaves x empty. The quote is looked for below in the
            // word as it was, because the second half of "one|two" has lost its opening quote.
            layer.x = coordinateIn(word.mid(1).section(u',', 0, 0));
            layer.y = coordinateIn(word.section(u',', 1, 1));
        } else if (alternatives.startsWith(u'"'))
            layer.text = unquoted(word);
        else if (layer.kind.isEmpty())
            layer.kind = word;
        else
            layer.add(word);
    }
    // The first layer's size is the picture's, and layers without a size take it over.
    recipe.size = recipe.layers.first().size;
    if (recipe.size.isEmpty())
        recipe.problems += "the first thing has no size";
    for (Layer &layer : recipe.layers)
        if (layer.size.isEmpty())
            layer.size = recipe.size;
    return recipe;
}

QString Recipe::atMoment(const QString &line, double share)
{
    static const QRegularExpression change("-?\\d+(?:>-?\\d+)+");
    QString now;
    qsizetype end = 0;
    for (const auto &match : change.globalMatch(line)) {
        const QStringList numbers = match.captured().split('>');
        const double place = share * double(numbers.size() - 1);
        // At a share of 1 there is no further pair, so the last one is used to its end. "0>10>4"
        // at 0.75 stands halfway between 10 and 4, which gives 7.
        const auto passed = std::min<qsizetype>(qsizetype(place), numbers.size() - 2);
        const double from = numbers.at(passed).toDouble();
        const double to = numbers.at(passed + 1).toDouble();
        now += line.mid(end, match.capturedStart() - end)
            + QString::number(std::lround(from + (to - from) * (place - double(passed))));
        end = match.capturedEnd();
    }
    return now + line.mid(end);
}

QString Recipe::stateOf(const QString &fileName)
{
    static const QRegularExpression notState("_(v?\\d+|left|center|middle|right|mobile)(?=_|$)");
    QString stem = fileName.section(u'.', 0, 0);
    // Numbers and positions go first, so "button_on_2.png" ends in "on". Endings not in the table,
    // such as "off", mean "up".
    stem.remove(notState);
    const QString last = stem.section(u'_', -1);
    const auto ending = std::find_if(
        std::begin(kEndings), std::end(kEndings), [&last](const Ending &known) { return known.text == last; });
    return ending == std::end(kEndings) ? QString("up") : ending->state.toString();
}
