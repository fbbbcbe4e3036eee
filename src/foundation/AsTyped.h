#pragma once

#include <QRegularExpression>
#include <QString>

/// A text as a keyboard writes it: without blanks at its ends, each letter as one character, and with the plain ones of
/// blanks, quotation marks, dots and dashes.
inline QString asTyped(const QString &text)
{
    QString plain = text.trimmed().normalized(QString::NormalizationForm_C);
    const auto write = [&plain](QChar typed, QStringView marks) {
        for (const QChar mark : marks)
            plain.replace(mark, typed);
    };
    write(' ', u"\u00A0\u202F"); // which keep a line from breaking there
    write('"', u"“”");
    write('\'', u"‘’");
    write('.', u"·");
    write('-', u"–");
    return plain.replace("…", "...");
}

/// A word as it is offered to choose from, whether right or wrong: signs would tell where it stands. What belongs to a
/// word stays: "don't", "well-known", "7:00".
inline QString asOffered(const QString &word)
{
    static const QRegularExpression signs("[^\\p{Latin}0-9': -]|-(?![\\p{Latin}0-9])");
    return asTyped(word).remove(signs);
}

/// The characters of a text and those that a keyboard has for them, to stand in a set of a regular expression.
inline QString typedLetters(const QString &text)
{
    return QRegularExpression::escape(text + asTyped(text));
}
