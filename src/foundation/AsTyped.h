#pragma once

#include <QRegularExpression>
#include <QString>

/// A text as a keyboard writes it: without blanks at its ends, and with the plain ones of quotation marks and dots.
inline QString asTyped(const QString &text)
{
    QString plain = text.trimmed();
    for (const QChar mark : QStringLiteral("“”"))
        plain.replace(mark, '"');
    for (const QChar mark : QStringLiteral("‘’"))
        plain.replace(mark, '\'');
    return plain.replace("…", "...");
}

/// A word as it is offered to choose from, whether right or wrong: signs would tell where it stands. What belongs to a
/// word stays: "don't", "well-known", "7:00".
inline QString asOffered(const QString &word)
{
    static const QRegularExpression signs("[^\\p{Latin}0-9': -]");
    return asTyped(word).remove(signs);
}
