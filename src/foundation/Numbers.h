#pragma once

#include <QString>

/// The three ways in which stored texts are read as numbers.

/// The integer at the start of the text, after white space: an optional sign, "0x" for hexadecimal digits, else decimal
/// digits; 0 without digits. Wraps at 32 bits.
qint32 leadingInteger(QStringView text);
/// The whole text as one decimal number: an empty text gives 0, any other text that is none gives not-a-number.
double wholeReal(QStringView text);
/// The same number with its fraction cut; 0 for a text that is none.
qint32 wholeInteger(QStringView text);
/// The decimal number at the start of the text, after white space; not-a-number without one.
double leadingReal(QStringView text);

/// A number with its fraction cut; 0 for not-a-number and for what no integer holds.
qint32 withoutFraction(double number);
