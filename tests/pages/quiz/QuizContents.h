#pragma once

#include "content/KXText.h"
#include "content/WordEntity.h"

/// Words "worda", "wordb" and so on with their meanings "뜻0", "뜻1".
inline QList<WordEntity> quizWords(int count)
{
    QList<WordEntity> words;
    for (int i = 0; i < count; ++i)
        words.append({"word" + QString(QChar('a' + i)), "뜻" + QString::number(i), {}, {}});
    return words;
}

inline std::shared_ptr<KXText> quizLine(const QString &english, const QString &korean = "문장")
{
    auto line = std::make_shared<KXText>();
    line->setTextEN(english);
    line->setTextKR(korean);
    return line;
}

/// Up to eight sentences that differ in one word.
inline KXTextList quizLines(int count)
{
    static const QStringList places{"garden", "kitchen", "forest", "river", "market", "school", "harbor", "castle"};
    KXTextList lines;
    for (const QString &place : places.first(count))
        lines.append(quizLine("The old cat sleeps near a " + place + ".", place));
    return lines;
}
