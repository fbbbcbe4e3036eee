#pragma once

#include <QString>

namespace quiz
{

/// A word of a sentence, with the marks that stand right before and behind it.
struct MarkedWord {
    /// One mark before it and two behind it are taken off.
    explicit MarkedWord(const QString &text);

    /// The word's place in a sentence, with something else in it.
    QString with(const QString &other) const { return before + other + after; }
    /// Whether there is anything in it but marks.
    bool canBeAsked() const;

    QString before, word, after;
};

/// The word as it is offered for a blank: without the marks and digits at its ends. Empty when nothing is left.
QString offeredWord(const QString &text);

} // namespace quiz
