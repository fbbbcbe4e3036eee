#pragma once

#include <QRegularExpression>
#include <QString>

namespace dictation
{

/// What consists of signs only can neither be asked nor offered.
inline bool hasLetters(const QString &word)
{
    static const QRegularExpression letter("[A-Za-z0-9]");
    return word.contains(letter);
}

} // namespace dictation
