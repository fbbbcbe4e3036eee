#pragma once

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
