/*
 * Makes up a recipe text from a file name alone, taking the first sign that fits. Pieces of
 * frames, ticks, grounds and gauges are told by patterns in the lower-case stem; then come titles,
 * drawn as text; then the first word for which the stock has an icon; and at last a plain tile
 * that bears the words.
 */
#include "art/PictureGuess.h"

#include "art/Recipe.h"
#include "art/SymbolStock.h"

#include <QRegularExpression>
#include <QStringList>

#include <algorithm>

namespace
{

/// What names call things for which the stock has another word.
const QHash<QString, QString> kSynonyms{
    {"rec", "record"},
    {"recording", "record"},
    {"speak", "speaker"},
    {"sp", "speaker"},
    {"sound", "speaker"},
    {"mic", "microphone"},
    {"prev", "back"},
    {"retry", "again"},
    {"replay", "again"},
    {"re", "again"},
    {"restudy", "again"},
    {"search", "zoom-in"},
    {"del", "clear"},
    {"close", "cross"},
    {"o", "right"},
    {"x", "cross"},
    {"time", "clock"},
    {"timer", "clock"},
    {"arrow", "next"},
    {"print", "printer"},
    {"dic", "dictionary"},
    {"word", "book"},
    {"dictation", "pen"},
    {"typing", "pen"},
    {"ok", "check"},
    {"confirm", "check"},
    {"submit", "send"},
};

/// Frames and strips come in pieces, named by where they go.
QString pieceIn(const QString &stem)
{
    static const QRegularExpression ending(
        "_?(left|center|middle|right|top|loop|bottom|_lf|_md|_rt|_[tmcb][lcr])(_?(off|on|ovr|over|dis|\\d+))*$");
    static const QHash<QString, QString> others{{"middle", "center"}, {"_lf", "left"}, {"_md", "center"},
        {"_rt", "right"}, {"_ml", "cl"}, {"_mc", "cc"}, {"_mr", "cr"}};
    // With no match the captured text is empty, and so is the result. "btn_tl_on" gives "_tl" and
    // then "tl", while "_ml" goes through the table to "cl".
    const QString piece = ending.match(stem).captured(1);
    return others.value(piece, QString(piece).remove(u'_'));
}

QStringList wordsOf(const QString &fileName)
{
    // The two parts with look-arounds match between characters and take none away: "btnPlay2_on"
    // falls into btn, Play, 2 and on, of which only Play is left. The capitals are needed here, so
    // this takes the file name and not the lower-case stem.
    static const QRegularExpression separators("_|-|(?<=[a-z])(?=[A-Z])|(?<=\\D)(?=\\d)");
    static const QRegularExpression uninteresting("^(v|v?\\d+|off|on|ovr|over|dis|up|down|press|click|out|default|bt|"
                                                  "disable|enable|btn|btni|img|icon|ico|txt|tit|title|bg|ani)$",
        QRegularExpression::CaseInsensitiveOption);
    QStringList words = fileName.section(u'.', 0, 0).split(separators, Qt::SkipEmptyParts);
    words.removeIf([](const QString &word) { return uninteresting.match(word).hasMatch(); });
    return words;
}

bool says(const QString &stem, const char *pattern)
{
    return QRegularExpression(pattern).match(stem).hasMatch();
}

/// What is plain by its name's kind alone; empty when it bears an icon or a text.
QString shapeNamed(const QString &stem, bool isButton)
{
    if (const QString piece = pieceIn(stem); !piece.isEmpty())
        return (isButton ? "tile 60x44 cut:" : "sheet 96x96 flat cut:") + piece;
    if (says(stem, "check_(on|off)|chk"))
        return "tick 28x28";
    // Ends here so that "btn_back" is not taken for a background below, but goes on to the search
    // for an icon.
    if (isButton)
        return {};
    const bool isGauge = says(stem, "bar|gauge|gage");
    // Asked before the bare gauge, so that "gauge_bg" becomes the gauge with part:0.
    if (says(stem, "(^|_)(bg|box|area|paper|board|back|card|report|page|pop|popup)|(bg|area|box)\\d*(_|$)"))
        return isGauge ? "gauge 320x20 part:0" : "sheet 480x320 flat";
    if (isGauge)
        return "gauge 320x20";
    if (says(stem, "line(_|$)|^line"))
        return "box 480x2 fill:line";
    return says(stem, "char?acter") ? "symbol 120x120 magpie-sticker" : QString();
}

} // namespace

QString guessedRecipe(const QString &fileName, const SymbolStock &symbols)
{
    const QString stem = fileName.section(u'.', 0, 0).toLower();
    const QStringList words = wordsOf(fileName);
    const bool isButton = says(stem, "btn|button|_bt(_|$)");
    if (const QString shape = shapeNamed(stem, isButton); !shape.isEmpty())
        return shape;

    QString icon;
    for (const QString &word : words) {
        const QString name = kSynonyms.value(word.toLower(), word.toLower());
        if (icon.isEmpty() && symbols.has("icon-" + name))
            icon = name;
    }
    QString label = words.join(u' ').left(24);
    if (!label.isEmpty())
        label[0] = label.at(0).toUpper();
    // Comes before the icon, so a title stays text even if one of its words has a symbol.
    // "title_study" gives "Study", 5 * 18 + 8 = 98 wide; without words the width is that of one
    // letter, 26.
    if (says(stem, "^(tit|txt)|title"))
        return QStringLiteral("text %1x40 \"%2\"").arg(std::max<qsizetype>(label.size(), 1) * 18 + 8).arg(label);
    if (!icon.isEmpty())
        return (isButton ? "tile 44x44 icon:" : "icon 40x40 ") + icon;
    return QStringLiteral("tile %1x44 \"%2\"").arg(label.size() * 13 + 36).arg(label);
}
