#pragma once

#include "content/WordEntity.h"

#include <QObject>
#include <QtQml/qqmlregistration.h>

namespace speaking
{

/// A word that has been said, in the list of the page.
class SpokenWord : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("the page has them")
    Q_PROPERTY(QString englishWord READ englishWord CONSTANT FINAL)
    /// The best of its three.
    Q_PROPERTY(int level MEMBER level CONSTANT FINAL)
    Q_PROPERTY(bool isTicked MEMBER isTicked NOTIFY tickedChanged FINAL)

public:
    SpokenWord(const WordEntity &word, int level, QObject *page)
        : QObject(page)
        , word(word)
        , level(level)
    {
    }

    QString englishWord() const { return word.englishWord; }

    const WordEntity word;
    const int level;
    bool isTicked = false; ///< to be said again

Q_SIGNALS:
    void tickedChanged();
};

} // namespace speaking
