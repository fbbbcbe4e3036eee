#pragma once

#include "study/ShownSentence.h"

/// A sentence of a script, as it is shown and heard there.
class SentenceControl : public ShownSentence
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("belongs to the view of a script")
    /// The English text without its letters.
    Q_PROPERTY(QString blanks READ blanks CONSTANT FINAL)
    Q_PROPERTY(bool hasSound READ hasSound CONSTANT FINAL)

public:
    using ShownSentence::ShownSentence;

    QString blanks() const { return line.text->exEN(); }
    bool hasSound() const { return line.canBeHeard(); }
    /// Instead of the key words only their length is seen.
    void blankKeyWords(bool areBlank)
    {
        words()->setText(areBlank ? line.text->textENSpecificBlank() : line.text->textEN());
    }
};
