#pragma once

#include <QString>

/// Pieces of statements that several query classes need.
namespace SqlText
{

/// A free text of a select, in the escapes that UtilApi::ConvertForGetting undoes. Some texts escape braces too.
QString escaped(const QString &expression);
QString escapedWithBraces(const QString &expression);

/// A typed text as the pattern of "begins with"; the condition reads `like ? escape '\'`.
QString beginsWith(const QString &typed);

} // namespace SqlText
