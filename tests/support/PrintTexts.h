#pragma once

#include <QString>

#include <ostream>

/// Lets a failed expectation show texts as texts. Every test includes this by itself.
inline void PrintTo(const QString &text, std::ostream *out)
{
    *out << '"' << text.toStdString() << '"';
}
