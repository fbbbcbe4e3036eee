#pragma once

#include "content/KXText.h"
#include "study/WrappedWords.h"

namespace reading
{

/// A sentence that can be heard again.
class ReviewSentence : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("the review has them")
    Q_PROPERTY(WrappedWords *words READ words CONSTANT FINAL)
    Q_PROPERTY(QString korean READ korean CONSTANT FINAL)
    Q_PROPERTY(QString blanks READ blanks CONSTANT FINAL)
    Q_PROPERTY(bool isTicked MEMBER isTicked NOTIFY ticked FINAL)

public:
    ReviewSentence(const std::shared_ptr<const KXText> &text, const QFont &font, const WordFlow &flow, QObject *review)
        : QObject(review)
        , text(text)
        , m_words(text->textEN(), font, flow)
    {
    }

    WrappedWords *words() { return &m_words; }
    QString korean() const { return text->textKR(); }
    /// The English text in which only the length of each word can be seen.
    QString blanks() const
    {
        QString blanks = text->textEN();
        for (QChar &character : blanks)
            character = character == ' ' ? ' ' : '_';
        return blanks;
    }
    Q_INVOKABLE void tick(bool isTicked)
    {
        this->isTicked = isTicked;
        Q_EMIT ticked();
    }

    const std::shared_ptr<const KXText> text;
    bool isTicked = true;

Q_SIGNALS:
    void ticked();

private:
    WrappedWords m_words;
};

} // namespace reading
