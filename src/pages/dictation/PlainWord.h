#pragma once

#include <QRegularExpression>
#include <QString>

namespace dictation
{

/// A word without the signs around it, by which answers are compared.
inline QString plainWord(const QString &word)
{
    static const QRegularExpression signs("[^A-Za-z0-9 '-]");
    return QString(word).remove(signs);
}

/// What consists of signs only can neither be asked nor offered.
inline bool hasLetters(const QString &word)
{
    static const QRegularExpression letter("[A-Za-z0-9]");
    return word.contains(letter);
}

} // namespace dictation
