#pragma once

#include "study/StudyLines.h"
#include "study/WrappedWords.h"

/// A sentence of a script, as it is shown and heard there.
class SentenceControl : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("belongs to the view of a script")
    Q_PROPERTY(WrappedWords *words READ words CONSTANT FINAL)
    Q_PROPERTY(QString korean READ korean CONSTANT FINAL)
    /// The English text without its letters.
    Q_PROPERTY(QString blanks READ blanks CONSTANT FINAL)
    Q_PROPERTY(bool hasSound READ hasSound CONSTANT FINAL)
    Q_PROPERTY(bool isTicked MEMBER isTicked NOTIFY ticked FINAL)

public:
    SentenceControl(const StudyLine &line, const QFont &font, const WordFlow &flow, QObject *parent)
        : QObject(parent)
        , line(line)
        , m_words(line.text->textEN(), font, flow)
    {
    }

    WrappedWords *words() { return &m_words; }
    QString korean() const { return line.text->textKR(); }
    QString blanks() const { return line.text->exEN(); }
    bool hasSound() const { return line.start >= 0 && line.end > line.start; }
    /// Instead of the key words only their length is seen.
    void blankKeyWords(bool areBlank)
    {
        m_words.setText(areBlank ? line.text->textENSpecificBlank() : line.text->textEN());
    }
    void tick(bool isTicked)
    {
        this->isTicked = isTicked;
        Q_EMIT ticked();
    }

    const StudyLine line;
    bool isTicked = true;

Q_SIGNALS:
    void ticked();

private:
    WrappedWords m_words;
};
