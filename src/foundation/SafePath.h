#pragma once

#include <QString>

/// The path of a file below a folder. Names come from rows, lists and replies: one that would leave the folder gives
/// the empty text and a log line.
QString pathBelow(const QString &folder, const QString &relativePath);

/// The same test for a whole path.
bool isBelow(const QString &folder, const QString &path);

/// One file name made of free text such as a word: "and/or" is one file, not a file in a folder.
QString safeFileName(const QString &text);
