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

QStringList wordsOf(const QString &fileName)
{
    static const QRegularExpression separators("_|-|(?<=[a-z])(?=[A-Z])|(?<=\\D)(?=\\d)");
    static const QRegularExpression uninteresting("^(v?\\d+|off|on|ovr|over|dis|up|down|press|click|out|default|"
                                                  "disable|enable|btn|btni|img|icon|ico|txt|tit|title|bg|ani)$",
        QRegularExpression::CaseInsensitiveOption);
    QStringList words = fileName.section(u'.', 0, 0).split(separators, Qt::SkipEmptyParts);
    words.removeIf([](const QString &word) { return uninteresting.match(word).hasMatch(); });
    return words;
}

} // namespace

QString guessedRecipe(const QString &fileName, const SymbolStock &symbols)
{
    const QString stem = fileName.section(u'.', 0, 0).toLower();
    const QStringList words = wordsOf(fileName);
    const auto says = [&stem](const char *pattern) { return QRegularExpression(pattern).match(stem).hasMatch(); };
    if (says("check_(on|off)|chk"))
        return "tick 28x28";
    if (says("(^|_)(bg|box|area|paper|board|back|card|report|page)") && !says("^btn"))
        return "sheet 480x320 flat";

    QString icon;
    for (const QString &word : words) {
        const QString name = kSynonyms.value(word.toLower(), word.toLower());
        if (icon.isEmpty() && symbols.has("icon-" + name))
            icon = name;
    }
    QString label = words.join(u' ').left(24);
    if (!label.isEmpty())
        label[0] = label.at(0).toUpper();
    if (says("^(tit|txt)|title"))
        return QStringLiteral("text %1x40 \"%2\"").arg(std::max<qsizetype>(label.size(), 1) * 18 + 8).arg(label);
    if (!icon.isEmpty())
        return (says("btn") ? "tile 44x44 icon:" : "icon 40x40 ") + icon;
    return QStringLiteral("tile %1x44 \"%2\"").arg(label.size() * 13 + 36).arg(label);
}
