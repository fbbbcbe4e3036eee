/*
 * Keeps the colours and measures of three looks in constant tables and answers from them.
 * Skin::named() picks the look for a level; the level kept in that look then decides which column
 * colour() reads. The same columns, paired off by fromElementary(), give the swaps that
 * SymbolStock::draw() takes to recolour a drawing.
 */
#include "art/Skin.h"

#include <algorithm>

namespace
{

struct NamedColour {
    QStringView name;
    QRgb elementary;
    QRgb middle;
    QRgb shared;
};

constexpr NamedColour kLevelColours[] = {
    {u"frame", 0x0E7480, 0x2B3068, 0x1F5A86},
    {u"deep", 0x0A5660, 0x1B1F4D, 0x154264},
    {u"go", 0xFFC83D, 0x4ADFC0, 0xFFC83D},
    {u"go-lip", 0xD8920C, 0x1E9F86, 0xD8920C},
    {u"chosen", 0xA5E4E6, 0xC2C8FF, 0xB3DBF7},
    {u"chosen-edge", 0x0E7480, 0x4A51C4, 0x2A69A8},
    {u"line", 0xBFDADD, 0xC6CBE8, 0xC1D2E2},
    {u"tint", 0xE1F5F4, 0xE9EBFD, 0xE5F1FA},
    {u"mist", 0xEFF8F7, 0xF3F4FC, 0xF1F6FA},
    {u"sky", 0xD3EFF1, 0xE4E7F8, 0xDBEBF5},
    {u"slate", 0x133341, 0x1B1F4D, 0x133341},
};

struct CommonColour {
    QStringView name;
    QRgb value;
};

constexpr CommonColour kCommonColours[] = {
    {u"ink", 0x133341},
    {u"soft-ink", 0x4C6672},
    {u"off", 0xE4EAEC},
    {u"off-lip", 0xCFD8DB},
    {u"off-text", 0x596971},
    {u"right", 0x14804F},
    {u"wrong", 0xD23B30},
    {u"recording", 0xCF3F30},
    {u"recording-lip", 0x93281C},
    {u"white", 0xFFFFFF},
    {u"paper", 0xFFFFFF},
    {u"book", 0xFFFDF6},
    {u"gold", 0xFFC83D},
    {u"silver", 0xC9D6DC},
    {u"bronze", 0xE9A06B},
    {u"ribbon", 0xF4694C},
    {u"words", 0xF0923C},
    {u"reading", 0x2E9FB5},
    {u"dictation", 0x7D71D6},
    {u"translation", 0x3DB27C},
    {u"speaking", 0xF4694C},
    {u"quiz", 0x4B86E0},
    {u"essay", 0xC56BAE},
    {u"sum", 0xFFC83D},
};

// The rows stand in the enum's order, because named() uses the enumerator as the index.
constexpr Skin kSkins[] = {
    {Skin::Elementary, 4, 12, 22, 26},
    {Skin::Middle, 3, 8, 14, 18},
    {Skin::Shared, 4, 10, 18, 22},
};

} // namespace

const Skin &Skin::named(QStringView level)
{
    return kSkins[level == u"ELE" ? Elementary : level == u"MID" ? Middle : Shared];
}

QColor Skin::colour(QStringView name) const
{
    if (name.startsWith(u'#'))
        return QColor(name.toString());
    // A level's colour goes before a common one of the same name.
    for (const NamedColour &colour : kLevelColours)
        if (colour.name == name)
            return QColor(level == Elementary ? colour.elementary : level == Middle ? colour.middle : colour.shared);
    for (const CommonColour &colour : kCommonColours)
        if (colour.name == name)
            return QColor(colour.value);
    return {};
}

QMap<QString, QString> Skin::fromElementary() const
{
    QMap<QString, QString> swaps;
    // Keys are upper case and new colours lower case, so no swap picks up the result of an earlier
    // one. Two rows share 0x0E7480 and the later wins: at the middle level "#0E7480" becomes
    // "#4a51c4" from "chosen-edge", not the colour of "frame".
    for (const NamedColour &known : kLevelColours)
        if (known.name != u"slate") // which is the elementary level's ink, too
            swaps.insert(QColor(known.elementary).name().toUpper(), colour(known.name).name());
    return swaps;
}

QColor mixed(const QColor &a, const QColor &b, qreal part)
{
    // Cutting off after adding 0.5 rounds to the nearest: from 0 to 255 with part 0.5 gives 128.
    const auto channel = [part](int from, int to) { return int(from + (to - from) * part + 0.5); };
    return {channel(a.red(), b.red()), channel(a.green(), b.green()), channel(a.blue(), b.blue())};
}
