#pragma once

#include <QObject>
#include <QStringList>

/// The words that the learner put into his word note in this run.
class CacheLearningWord : public QObject
{
public:
    /// False for a word that is there already. With `save` it also goes into the note on the server; a word that does
    /// not arrive there leaves this list again.
    bool addCacheLearningWord(const QString &english, const QString &korean, bool save = false);
    /// The note on the server keeps the word.
    void removeCacheLearningWord(const QString &english);
    void clearCacheLearningWord();

    /// Both in the order in which the words came.
    const QStringList &cacheLearningWordEn() const { return m_english; }
    const QStringList &cacheLearningWordKr() const { return m_korean; }

private:
    QStringList m_english;
    QStringList m_korean;
};
