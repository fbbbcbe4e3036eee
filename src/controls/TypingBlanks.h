#pragma once

#include <QString>

/// How an answer looks before anything is typed: some of it is blanked, one mark for each character.
namespace TypingBlanks
{

constexpr QChar Mark = u'_';

/// ASCII only: everything else is filled in by the program, never typed.
bool isLetterOrDigit(QChar character);

/// Blanks this share (in percent) of the answer, chosen by chance: of its characters for the unit "C", else of its
/// words. A share that comes to none may still blank the first.
QString byRate(const QString &answer, const QString &unit, double rate, bool atLeastFirst);

/// The pattern is the answer with some letters already blanked. For words the rest of a blanked word follows.
QString byPattern(const QString &pattern, const QString &unit);

} // namespace TypingBlanks
