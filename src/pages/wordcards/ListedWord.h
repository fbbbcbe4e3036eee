#pragma once

#include "content/WordEntity.h"

#include <QObject>
#include <QtQml/qqmlregistration.h>

namespace wordcards
{

/// A word of the list at the end, with its tick.
class ListedWord : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("the page has them")
    Q_PROPERTY(QString englishWord READ englishWord CONSTANT FINAL)
    Q_PROPERTY(QString koreaWord READ koreaWord CONSTANT FINAL)
    Q_PROPERTY(bool isTicked READ isTicked NOTIFY ticked FINAL)

public:
    ListedWord(const WordEntity &word, QObject *page)
        : QObject(page)
        , word(word)
    {
    }

    QString englishWord() const { return word.englishWord; }
    QString koreaWord() const { return word.koreaWord; }
    bool isTicked() const { return m_isTicked; }
    void tick(bool isTicked)
    {
        m_isTicked = isTicked;
        Q_EMIT ticked();
    }

    const WordEntity word;

Q_SIGNALS:
    void ticked();

private:
    bool m_isTicked = false;
};

} // namespace wordcards
