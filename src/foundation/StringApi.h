#pragma once

#include <QString>

/// Ranges and classes of characters, and local file addresses. Positions count 16-bit units.
class StringApi
{
public:
    /// Both take the characters from `start` to `start + count`, both included.
    static QString deleteString(qsizetype start, qsizetype count, const QString &text);
    static QString replaceString(qsizetype start, qsizetype count, const QString &text, const QString &replacement);

    static bool isKorean(const QString &text);
    static bool isLetter(const QString &text);
    /// Characters above 255 count twice.
    static qsizetype getByte(const QString &text);
    static bool Contains(const QString &text, const QString &part) { return text.contains(part); }
    /// On tablets a path becomes an address.
    static QString getFileURL(const QString &path);
};
