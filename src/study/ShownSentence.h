#pragma once

#include "study/StudyLines.h"
#include "study/WrappedWords.h"

/// A sentence in the list of a page, word by word. What else becomes of it there, the page adds.
class ShownSentence : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("pages have them")
    Q_PROPERTY(WrappedWords *words READ words CONSTANT FINAL)
    Q_PROPERTY(QString english READ english CONSTANT FINAL)
    Q_PROPERTY(QString korean READ korean CONSTANT FINAL)
    /// Lists that can be ticked play only what is.
    Q_PROPERTY(bool isTicked MEMBER isTicked NOTIFY ticked FINAL)

public:
    ShownSentence(const StudyLine &line, const QFont &font, const WordFlow &flow, QObject *parent)
        : QObject(parent)
        , line(line)
        , m_words(line.text->textEN(), font, flow)
    {
    }

    WrappedWords *words() { return &m_words; }
    QString english() const { return line.text->textEN(); }
    QString korean() const { return line.text->textKR().trimmed(); }
    Q_INVOKABLE void tick(bool isTicked)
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
