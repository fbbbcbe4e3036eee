#pragma once

#include "study/ShownSentence.h"

namespace reading
{

/// A sentence that can be heard again.
class ReviewSentence : public ShownSentence
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("the review has them")
    Q_PROPERTY(QString blanks READ blanks CONSTANT FINAL)

public:
    using ShownSentence::ShownSentence;

    /// The English text in which only the length of each word can be seen.
    QString blanks() const
    {
        QString blanks = english();
        for (QChar &character : blanks)
            character = character == ' ' ? ' ' : '_';
        return blanks;
    }
};

} // namespace reading
